#pragma once

#include <algorithm>
#include <optional>
#include <type_traits>
#include <vector>

// Looking things up in lists from the server. They give copies, since the next login replaces the lists.

/** The element at this place, if there is one. */
template <class T> std::optional<T> elementAt(const std::vector<T>& list, int index)
{
    return index >= 0 && size_t(index) < list.size() ? std::optional(list[size_t(index)]) : std::nullopt;
}

/** The first element with this value, if there is one: `findBy(games, &GameData::id, 5)`. */
template <class T, class Value>
std::optional<T> findBy(const std::vector<T>& list, Value T::* member, const std::type_identity_t<Value>& value)
{
    const auto found = std::find_if(list.begin(), list.end(), [&](const T& element) { return element.*member == value; });
    return found == list.end() ? std::nullopt : std::optional(*found);
}
