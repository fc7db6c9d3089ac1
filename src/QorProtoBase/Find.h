// Searches in short lists and in maps. They answer null, or a value of the caller's choice, where nothing is found.
#pragma once

#include <algorithm>
#include <functional>
#include <type_traits>
#include <utility>
#include <vector>

// Whole numbers and enumerations of different types are equal when their values are.
template <class A, class B>
constexpr bool AreSame(const A& a, const B& b) {
  constexpr auto number = []<class T>(T value) {
    if constexpr (std::is_enum_v<T>)
      return +static_cast<std::underlying_type_t<T>>(value);
    else
      return +value;
  };
  constexpr bool areWhole =
      (std::is_integral_v<A> || std::is_enum_v<A>) && (std::is_integral_v<B> || std::is_enum_v<B>);
  if constexpr (areWhole)
    return std::cmp_equal(number(a), number(b));
  else
    return a == b;
}

// The first element that passes the test.
template <class Items>
auto FindIf(Items& items, const auto& test) -> decltype(&*items.begin()) {
  const auto found = std::find_if(items.begin(), items.end(), test);
  return found != items.end() ? &*found : nullptr;
}

// The first element whose field has this value: FindIn(m_summons, &net::CSSummonEntry::SummonID, id).
template <class Items>
auto FindIn(Items& items, auto field, const auto& value) -> decltype(&*items.begin()) {
  return FindIf(items, [&](const auto& item) { return AreSame(std::invoke(field, item), value); });
}

// What a map holds under a key.
template <class Map>
auto FindIn(Map& map, const auto& key) -> decltype(&map.begin()->second) {
  const auto found = map.find(key);
  return found != map.end() ? &found->second : nullptr;
}

template <class Map>
typename Map::mapped_type ValueOr(const Map& map, const auto& key, typename Map::mapped_type otherwise) {
  const auto found = map.find(key);
  return found != map.end() ? found->second : otherwise;
}

// As FindIn, appending an element with that value where there is none.
template <class Items, class Item, class Field>
Item& FindOrAdd(Items& items, Field Item::* field, const auto& value) {
  if (Item* found = FindIn(items, field, value)) return *found;
  items.push_back({});
  Item& added = items[items.size() - 1];
  added.*field = static_cast<Field>(value);
  return added;
}

// Also for the lists of messages, which std::erase_if does not know.
template <class Items>
void EraseIf(Items& items, const auto& isUnwanted) {
  items.resize(static_cast<size_t>(std::remove_if(items.begin(), items.end(), isUnwanted) - items.begin()));
}

template <class T>
bool Contains(const std::vector<T>& items, const auto& value) {
  return std::find(items.begin(), items.end(), value) != items.end();
}

template <class T>
void AppendOnce(std::vector<T>& items, const auto& value) {
  if (!Contains(items, value)) items.push_back(value);
}
