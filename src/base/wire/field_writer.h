/*
 * Turns typed fields into the values of a map, as the counterpart of the reader. Each field goes
 * through `valueOf`, which passes on what a value can hold directly and leaves the rest to the
 * `convert` overload for its type; lists, dictionaries and records come back to `valueOf` for
 * their parts.
 */
#pragma once

#include "field_kinds.h"

#include <limits>

/** Writes one record: `fields` calls it for every field. An empty optional is left out. */
class FieldWriter {
public:
    explicit FieldWriter(ServerObjectMap& map)
        : m_map(map)
    {
    }

    template <class T> void operator()(const FieldKey& key, T&& field)
    {
        ServerValue value = valueOf(field);
        /* A null isn't written, so the reader finds no key and keeps its default. */
        if (!std::holds_alternative<std::nullptr_t>(value)) m_map.put(key.name, std::move(value));
    }

private:
    template <class T> static ServerValue valueOf(T& field)
    {
        if constexpr (IsAlternative<T, ServerValue>::value)
            return field;
        else
            return convert(field);
    }

    template <std::integral T> static ServerValue convert(T& field)
    {
        /* The width follows the type, not the value: an int of 5 travels as a qint32. A quint16
           does, too, as its largest value, 65535, is too much for a qint16. */
        constexpr T largest = std::numeric_limits<T>::max();
        if constexpr (std::in_range<qint16>(largest)) return qint16(field);
        if constexpr (std::in_range<qint32>(largest)) return qint32(field);
        return qint64(field);
    }

    template <Enumeration T> static ServerValue convert(T& field)
    {
        if constexpr (requires { wireNames(field); }) {
            for (const auto& [name, named] : wireNames(field))
                if (named == field) return name;
        }
        /* Also reached by a value that has no name in the list. */
        return qint32(field);
    }

    template <Record T> static ServerValue convert(T& field)
    {
        ServerObjectMap map;
        FieldWriter writer(map);
        field.fields(writer);
        return map;
    }

    template <class T> static ServerValue convert(std::optional<T>& field)
    {
        /* Inside a list the null stays as an element, so the others keep their positions. */
        return field ? valueOf(*field) : ServerValue(nullptr);
    }

    template <class T> static ServerValue convert(GoodOnes<T>& field) { return valueOf(field.list); }
    template <class T> static ServerValue convert(JsonText<T>& field) { return printJson(valueOf(field.field)); }

    template <List T> static ServerValue convert(T& field)
    {
        using Element = typename T::value_type;
        if constexpr (std::same_as<Element, qint32>) return std::vector<qint32>(field.begin(), field.end());
        ServerObjectArray array;
        /* The copy gives `valueOf` a plain variable to refer to, even where a list hands out
           proxies, as `std::vector<bool>` does. */
        for (Element element : field)
            array.add(valueOf(element));
        return array;
    }

    template <Dictionary T> static ServerValue convert(T& field)
    {
        ServerObjectMap map;
        const auto put = [&](auto&& entries) {
            for (auto [key, value] : entries)
                map.put(key, valueOf(value));
        };
        /* Iterating a Qt map gives only its values, so it is asked for pairs; a `std::map` gives
           pairs by itself. */
        if constexpr (requires { field.asKeyValueRange(); })
            put(field.asKeyValueRange());
        else
            put(field);
        return map;
    }

    static QString printJson(const ServerValue& value);

    /* Filled in place: the caller's map has to outlive the writer. */
    ServerObjectMap& m_map;
};
