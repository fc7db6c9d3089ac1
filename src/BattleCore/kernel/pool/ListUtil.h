// Searches in the battle's short lists, whose order is part of its result.
#pragma once

#include <algorithm>
#include <iterator>
#include <vector>

namespace BattleCore {

template <class T, class Value>
bool Contains(const std::vector<T>& list, const Value& value) {
  return std::find(list.begin(), list.end(), value) != list.end();
}

template <class T, class Value>
void AppendOnce(std::vector<T>& list, const Value& value) {
  if (!Contains(list, value)) list.push_back(value);
}

// The first record whose field has that value, or null.
template <class List, class Field, class Value>
auto* FindBy(List& list, Field field, const Value& value) {
  const auto found =
      std::find_if(std::begin(list), std::end(list), [&](auto& record) { return record.*field == value; });
  return found == std::end(list) ? nullptr : &*found;
}

}  // namespace BattleCore
