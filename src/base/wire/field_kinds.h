#pragma once

#include "names.h"
#include "server_object.h"

#include <functional>
#include <optional>
#include <type_traits>

/** The key of a field. Without a required one there is no record. */
struct FieldKey {
    template <std::convertible_to<QString> Text>
    FieldKey(const Text& name, bool required = false)
        : name(name)
        , required(required)
    {
    }

    QString name;
    bool required;
};

inline FieldKey required(const char* name)
{
    return { name, true };
}

using OnBad = std::function<void(const QString& why)>;
void logBad(const QString& why);

template <class List> struct GoodOnes {
    List& list;
    OnBad onBad;
};

template <class T> struct JsonText {
    T& field;
};

/** A list whose bad elements are skipped and told on. */
template <class List> GoodOnes<List> goodOnes(List& list, OnBad onBad = logBad)
{
    return { list, std::move(onBad) };
}

/** A field that travels as a text with its JSON in it. */
template <class T> JsonText<T> asJson(T& field)
{
    return { field };
}

class FieldReader;

// clang-format off
template <class T> concept Enumeration = std::is_enum_v<T>;
template <class T> concept List = requires(T list, typename T::value_type element) { list.push_back(element); };
template <class T> concept Dictionary = std::same_as<typename T::key_type, QString> && requires { typename T::mapped_type; };
template <class T> concept Record = requires(T record, FieldReader& reader) { record.fields(reader); };
// clang-format on

/** The names that an enumeration's values have in messages. */
template <Enumeration T> decltype(auto) namesOnWire(T value)
{
    if constexpr (requires { wireNames(value); })
        return wireNames(value);
    else
        return enumNames<T>();
}
