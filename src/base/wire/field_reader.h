/*
 * Turns the loosely typed values of a map into typed fields. For each field `find` looks up the
 * value, and the `get` overload for the field's type checks and converts it, calling itself again
 * for elements, entries and nested records. The overloads share `m_error`: while it is empty the
 * reading goes on, and once it is set `find` gives nothing more. A record that failed may be
 * partly filled, so its caller has to ask `finish` or `error` before using it.
 */
#pragma once

#include "field_kinds.h"

#include <cmath>

/** Reads one record: `fields` calls it for every field. The first that doesn't fit ends the reading. */
class FieldReader {
public:
    explicit FieldReader(const ServerObjectMap& map)
        : m_map(map)
    {
    }

    template <class T> void operator()(const FieldKey& key, T&& field)
    {
        const ServerValue* value = find(key);
        if (value && !get(*value, field)) at('.' + key.name);
    }

    // Bad elements go to `onBad` with the key put in front, as "prizes[3].rank: …", and the
    // reading goes on. A value that is no list at all still ends it.
    template <class T> void operator()(const FieldKey& key, GoodOnes<T> field)
    {
        const ServerValue* value = find(key);
        const auto onBad = [&](const QString& why) { field.onBad(key.name + why); };
        if (value && !getList(*value, field.list, onBad)) at('.' + key.name);
    }

    template <Record T> void read(T& record)
    {
        // The record's own check comes after its fields, and only if all were read: it would
        // otherwise judge half-filled values.
        record.fields(*this);
        if constexpr (requires { record.makesSense(); })
            if (m_error.isEmpty() && !record.makesSense()) refuse("makes no sense");
    }

    // A path begins with one character to drop, as in ".rank: missing"; an error about the whole
    // record begins with two, as in ": makes no sense".
    QString error() const { return m_error.mid(m_error.startsWith(": ") ? 2 : 1); } ///< "prizes[3].rank: text", or empty
    bool finish() const; ///< true when nothing was wrong; otherwise the error sticks to the map

private:
    /** The value to read into the field; null when there is none or when the reading has ended. */
    const ServerValue* find(const FieldKey& key);

    bool get(const ServerValue& value, bool& field);
    bool get(const ServerValue& value, QString& field);
    bool get(const ServerValue& value, ServerObjectMap& field);
    bool get(const ServerValue& value, ServerObjectArray& field);

    template <std::integral T> bool get(const ServerValue& value, T& field)
    {
        const std::optional<qint64> number = wholeNumber(value);
        if (!number) return refuse(value, "a whole number");
        // Without this check the cast would wrap: 300 is refused for a qint8 instead of becoming
        // 44.
        if (!std::in_range<T>(*number)) return refuse("out of range");
        field = T(*number);
        return true;
    }

    template <std::floating_point T> bool get(const ServerValue& value, T& field)
    {
        const std::optional<double> number = anyNumber(value);
        if (!number) return refuse(value, "a number");
        // Tested after the conversion, since 1e300 is finite as a double but not as a float.
        if (!std::isfinite(T(*number))) return refuse("out of range");
        field = T(*number);
        return true;
    }

    template <Enumeration T> bool get(const ServerValue& value, T& field)
    {
        const auto* text = std::get_if<QString>(&value);
        const std::optional<qint64> number = wholeNumber(value);
        for (const auto& [name, named] : namesOnWire(T())) {
            // A text is compared with names only and never read as digits; anything else has to
            // match by number.
            if (text ? *text != name : number != qint64(named)) continue;
            field = named;
            return true;
        }
        // Cut to 50 characters, so that a long text from a message doesn't swell the error.
        return refuse(text ? "unknown name " + text->left(50) : "unknown number");
    }

    template <Record T> bool get(const ServerValue& value, T& field)
    {
        const auto* map = std::get_if<ServerObjectMap>(&value);
        if (!map) return refuse(value, "a map");
        // The nested record gets a reader of its own, as its keys belong to another map. Its error
        // is taken over unchanged, and the caller puts the outer key in front.
        FieldReader reader(*map);
        reader.read(field);
        m_error = reader.m_error;
        return m_error.isEmpty();
    }

    template <class T> bool get(const ServerValue& value, std::optional<T>& field)
    {
        field.reset();
        // A null leaves the optional empty. This matters for elements and entries, as `find` holds
        // back the null of a whole field.
        return std::holds_alternative<std::nullptr_t>(value) || get(value, field.emplace(T()));
    }

    template <class T> bool get(const ServerValue& value, JsonText<T>& field)
    {
        const std::optional<ServerValue> json = parseJson(value);
        if (!json) return refuse("no JSON");
        // A null in the text, or an empty text, leaves the field as it was.
        return std::holds_alternative<std::nullptr_t>(*json) || get(*json, field.field);
    }

    template <List T> bool get(const ServerValue& value, T& field) { return getList(value, field, nullptr); }

    template <List T> bool getList(const ServerValue& value, T& field, const OnBad& onBad)
    {
        if (!isList(value)) return refuse(value, "a list");
        // The list is replaced, not added to: defaults it held are gone as soon as the value
        // proves to be a list.
        field = T();
        for (int i = 0; const std::optional<ServerValue> element = elementOf(value, i); ++i) {
            typename T::value_type read {};
            if (get(*element, read)) {
                field.push_back(std::move(read));
                continue;
            }
            at(QStringLiteral("[%1]").arg(i));
            if (!onBad) return false;
            // Taking the error out also clears it. Left in place, it would end the reading of the
            // record and mix with the error of the next bad element.
            onBad(std::exchange(m_error, {}));
        }
        return true;
    }

    template <Dictionary T> bool get(const ServerValue& value, T& field)
    {
        const auto* map = std::get_if<ServerObjectMap>(&value);
        if (!map) return refuse(value, "a map");
        field = T();
        for (const QString& key : map->keys())
            if (!get(*map->find(key), field[key])) return at('.' + key.left(50));
        return true;
    }

    static std::optional<qint64> wholeNumber(const ServerValue& value); ///< of any width; 3.0 is whole, too
    static std::optional<double> anyNumber(const ServerValue& value);
    static std::optional<ServerValue> parseJson(const ServerValue& text); ///< an empty text is a null
    static bool isList(const ServerValue& value);
    static std::optional<ServerValue> elementOf(const ServerValue& list, int index);

    // An error grows from its end, on the way out: ": text instead of a map", "[3]: …", ".prizes[3]: …". All give false.
    bool refuse(const ServerValue& value, const char* wanted);
    bool refuse(const QString& why);
    bool at(const QString& step);

    // Only a reference: the map has to outlive the reader.
    const ServerObjectMap& m_map;
    QString m_error;
};
