#pragma once

#include <QString>
#include <optional>
#include <string_view>
#include <utility>
#include <vector>

// The names of an enumeration's values, just as they are spelled in the code:
//
//     nameOf(ClanType::open)          // "open"
//     fromName<ClanType>("close")     // ClanType::close; nothing when there is no such name
//
// The compiler knows them: it writes a template's arguments into the name of the function. Works for `enum class`
// and values from -1 to 126; of two names for one value it knows the first.

template <class Enum> using EnumNames = std::vector<std::pair<QString, Enum>>;

template <auto value> constexpr auto enumerator()
{
    // "... [with auto value = ClanType::open]", or "= (ClanType)7" where no name belongs to the value
    std::string_view text = __PRETTY_FUNCTION__;
    text = text.substr(text.find("value = "));
    text = text.substr(0, text.find_first_of(";]"));
    text = text.substr(text.find_last_of(":)") + 1);
    const bool isNumber = text.front() == '-' || (text.front() >= '0' && text.front() <= '9');
    return isNumber ? std::string_view() : text;
}

template <class Enum> const EnumNames<Enum>& enumNames()
{
    static const auto names = []<int... index>(std::integer_sequence<int, index...>) {
        EnumNames<Enum> names;
        auto add = [&](std::string_view name, Enum value) {
            if (!name.empty()) names.emplace_back(QString::fromUtf8(name.data(), qsizetype(name.size())), value);
        };
        (add(enumerator<Enum(index - 1)>(), Enum(index - 1)), ...);
        return names;
    }(std::make_integer_sequence<int, 128>());
    return names;
}

template <class Enum> QString nameOf(Enum value)
{
    for (const auto& [name, named] : enumNames<Enum>())
        if (named == value) return name;
    return {};
}

template <class Enum> std::optional<Enum> fromName(const QString& text)
{
    for (const auto& [name, named] : enumNames<Enum>())
        if (name == text) return named;
    return {};
}
