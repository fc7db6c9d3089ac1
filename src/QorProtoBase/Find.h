// Look-ups that answer null, or a value of the caller's choice, where nothing is found.
#pragma once

#include <algorithm>

// The first element whose field has this value: FindIn(m_summons, &net::CSSummonEntry::SummonID, id).
template <class Items>
auto FindIn(Items& items, auto field, const auto& value) -> decltype(&*items.begin()) {
  const auto found = std::ranges::find(items, value, field);
  return found != items.end() ? &*found : nullptr;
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
