/*
 * Holds the parts of the reader that don't depend on a field's type: looking up a key, reading the
 * plain kinds of value, converting numbers and building the error text. The templates in the
 * header call these and add a step to the path for each level they leave.
 */
#include "field_reader.h"

#include "json.h"

#include <QDebug>

void logBad(const QString& why)
{
    qWarning() << "skipped:" << why;
}

bool FieldReader::finish() const
{
    if (!m_error.isEmpty()) m_map.fail(error());
    return m_error.isEmpty();
}

const ServerValue* FieldReader::find(const FieldKey& key)
{
    // After the first error every further field is passed over, so that error is the one reported.
    if (!m_error.isEmpty()) return nullptr;
    const ServerValue* value = m_map.find(key.name);
    // A null counts as a missing key: the field keeps its default, or the record fails if the key
    // is required.
    if (value && !std::holds_alternative<std::nullptr_t>(*value)) return value;
    if (key.required) m_error = '.' + key.name + ": missing";
    return nullptr;
}

bool FieldReader::get(const ServerValue& value, bool& field)
{
    const auto* flag = std::get_if<bool>(&value);
    const std::optional<qint64> number = wholeNumber(value);
    // An empty `number` differs from both 0 and 1, so a text is refused here, as is the number 2.
    if (!flag && number != 0 && number != 1) return refuse(value, "a bool");
    field = flag ? *flag : number == 1;
    return true;
}

bool FieldReader::get(const ServerValue& value, QString& field)
{
    const auto* text = std::get_if<QString>(&value);
    if (!text) return refuse(value, "a text");
    field = *text;
    return true;
}

bool FieldReader::get(const ServerValue& value, ServerObjectMap& field)
{
    const auto* map = std::get_if<ServerObjectMap>(&value);
    if (!map) return refuse(value, "a map");
    field = map->record();
    return true;
}

bool FieldReader::get(const ServerValue& value, ServerObjectArray& field)
{
    const auto* array = std::get_if<ServerObjectArray>(&value);
    if (!array) return refuse(value, "an array");
    field = array->record();
    return true;
}

std::optional<double> FieldReader::anyNumber(const ServerValue& value)
{
    const auto number = [](const auto& from) -> std::optional<double> {
        using From = std::decay_t<decltype(from)>;
        // `bool` is arithmetic in C++ and has to be shut out by name, or true would be read as the
        // number 1.
        if constexpr (std::is_arithmetic_v<From> && !std::same_as<From, bool>)
            return double(from);
        else
            return {};
    };
    return std::visit(number, value);
}

std::optional<qint64> FieldReader::wholeNumber(const ServerValue& value)
{
    // Beyond 2^53 a double skips whole numbers: 9007199254740993 would come out as
    // 9007199254740992.
    if (const auto* number = std::get_if<qint64>(&value)) return *number; // a double can't hold them all
    constexpr double limit = 9223372036854775808.0;
    const std::optional<double> number = anyNumber(value);
    // The limit is 2^63: its negative still fits a qint64, while the limit itself doesn't. The
    // range is tested in the negated form because NaN fails every comparison and so ends up
    // refused. 3.5 falls to the last test.
    if (!number || !(*number >= -limit && *number < limit) || *number != std::trunc(*number)) return {};
    return qint64(*number);
}

std::optional<ServerValue> FieldReader::parseJson(const ServerValue& text)
{
    const auto* json = std::get_if<QString>(&text);
    if (!json) return {};
    // This is a result that holds a null, unlike the empty result above, which the caller reports
    // as an error.
    if (json->isEmpty()) return nullptr;
    return fromJsonText(json->toUtf8());
}

bool FieldReader::isList(const ServerValue& value)
{
    return std::holds_alternative<ServerObjectArray>(value) || std::holds_alternative<std::vector<qint32>>(value);
}

std::optional<ServerValue> FieldReader::elementOf(const ServerValue& list, int index)
{
    if (const auto* numbers = std::get_if<std::vector<qint32>>(&list)) {
        if (index < int(numbers->size())) return (*numbers)[size_t(index)];
        return {};
    }
    // `std::get` throws for anything but an array, so `isList` must have been asked first. An
    // index past the end gives nothing, which ends the caller's loop.
    const ServerValue* element = std::get<ServerObjectArray>(list).find(index);
    return element ? std::optional(*element) : std::nullopt;
}

bool FieldReader::refuse(const ServerValue& value, const char* wanted)
{
    return refuse(typeName(value) + " instead of " + wanted);
}

bool FieldReader::refuse(const QString& why)
{
    m_error = ": " + why;
    return false;
}

bool FieldReader::at(const QString& step)
{
    // Steps come from the innermost outwards, so each goes in front: ": missing" style endings
    // stay last and the outermost key comes first.
    m_error.prepend(step);
    return false;
}
