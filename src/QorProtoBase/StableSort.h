// A stable merge sort that stays inside its list even when the order is not a strict one.
#pragma once

#include <algorithm>
#include <cstddef>
#include <iterator>
#include <utility>
#include <vector>

// `comesBefore(a, b)` answers whether a must stand before b.
template <class Items, class ComesBefore>
void StableSort(Items& items, ComesBefore comesBefore) {
  const auto first = std::begin(items);
  const size_t count = std::size(items);
  std::vector<std::iter_value_t<decltype(first)>> merged;
  merged.reserve(count);
  for (size_t width = 1; width < count; width *= 2) {
    for (size_t start = 0; start < count; start += 2 * width) {
      const size_t middle = std::min(start + width, count);
      const size_t end = std::min(middle + width, count);
      for (size_t left = start, right = middle; left < middle || right < end;) {
        const bool takeRight = left == middle || (right < end && comesBefore(first[right], first[left]));
        merged.push_back(std::move(first[takeRight ? right++ : left++]));
      }
    }
    std::move(merged.begin(), merged.end(), first);
    merged.clear();
  }
}
