#pragma once

#include "field_reader.h"
#include "field_writer.h"

// One declaration names a record's fields on the wire, for reading and for writing:
//
//     struct Prize {
//         int rank = 0;
//         QString title;
//         std::vector<Reward> rewards;
//
//         template <class Fields> void fields(Fields& field)
//         {
//             field(required("rank"), rank);
//             field("title", title);
//             field("rewards", rewards);
//         }
//     };
//
//     auto prize = read<Prize>(map);                 // a whole record or nothing
//     auto prize = read<Prize>(map, "prize");        // nothing, too, when the key is missing
//     auto prizes = readList<Prize>(map, "prizes");  // a whole list or nothing; a missing key is an empty list
//     auto prizes = readEach<Prize>(map, "prizes");  // the good ones; the others are skipped and logged
//     ServerObjectMap map = write(prize);
//
// Why there is nothing is told by `map.error()`: "prizes[3].rank: text instead of a number".
//
// A field is a bool, a number, a QString, an enumeration, a record, a map or an array as it came, or an optional, a list
// or a dictionary (by QString) of them. A missing key and a null leave the field's own default. A number may travel in
// any width: what counts is that the field can hold it. Two kinds of field ask for a word of their own:
//
//     field("rewards", goodOnes(rewards));           // bad elements of the list are skipped and logged
//     field("rules", asJson(rules));                 // travels as a text that holds JSON
//
// An enumeration reads its name or its number, and refuses what it doesn't have. It travels as its number, unless this
// stands next to it (or returns names of another spelling):
//
//     inline const auto& wireNames(ClanType) { return enumNames<ClanType>(); }
//
// A record whose fields may contradict each other, or have values that nothing could be done with, says so in a function
// `bool makesSense() const`. One that makes none isn't read.
//
// Whole files of JSON have the same records: see json.h.

template <class T> std::optional<T> read(const ServerObjectMap& map)
{
    T record {};
    FieldReader reader(map);
    reader.read(record);
    return reader.finish() ? std::optional(std::move(record)) : std::nullopt;
}

template <class T> std::optional<T> read(const ServerObjectMap& map, const QString& key)
{
    std::optional<T> value;
    FieldReader reader(map);
    reader(key, value);
    return reader.finish() ? std::move(value) : std::nullopt;
}

template <class T> std::optional<std::vector<T>> readList(const ServerObjectMap& map, const QString& key)
{
    std::vector<T> list;
    FieldReader reader(map);
    reader(key, list);
    return reader.finish() ? std::optional(std::move(list)) : std::nullopt;
}

template <class T> std::vector<T> readEach(const ServerObjectMap& map, const QString& key, OnBad onBad = logBad)
{
    std::vector<T> list;
    FieldReader reader(map);
    reader(key, goodOnes(list, onBad));
    if (!reader.error().isEmpty()) onBad(reader.error());
    return list;
}

template <Record T> ServerObjectMap write(T record)
{
    ServerObjectMap map;
    FieldWriter writer(map);
    record.fields(writer);
    return map;
}

template <Record T> ServerObjectArray write(const std::vector<T>& records)
{
    ServerObjectArray array;
    for (const T& record : records)
        array.add(write(record));
    return array;
}
