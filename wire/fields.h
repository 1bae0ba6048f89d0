#pragma once

// One declaration names a record's fields on the wire, for reading and for writing:
//
//     struct Prize {
//         int rank = 0;
//         QString title;
//         std::vector<Reward> rewards;
//
//         template <class Fields> void fields(Fields& field)
//         {
//             field("rank", rank);
//             field("title", title);
//             field("rewards", rewards);
//         }
//     };
//
//     auto prize = read<Prize>(map);                 // std::optional: empty when a value has a type that doesn't fit
//     auto prizes = readList<Prize>(map, "prizes");  // std::optional<std::vector<Prize>>; a missing key is an empty list
//     ServerObjectMap map = write(prize);
//
// A missing key leaves the field's own default. Numbers may travel in any width that holds them. An enumeration travels
// as its number, unless it has an overload of `wireNames`.
