// The stand-in's luck. The same seed gives the same throws with every compiler.
#pragma once

#include <cstdint>
#include <functional>
#include <iterator>

namespace StandIn {

class Dice {
 public:
  // What the tables' chances are parts of.
  static constexpr int kCertain = 10000;

  explicit Dice(uint64_t seed) : m_state(seed) {}

  // From 0 to `count` - 1; 0 when there is nothing to choose from.
  int64_t Below(int64_t count);
  // Both ends are included.
  int Between(int low, int high) { return low + static_cast<int>(Below(int64_t{high} - low + 1)); }
  bool Chance(int64_t inTenThousand) { return Below(kCertain) < inTenThousand; }

  // `items` must not be empty.
  const auto& AnyOf(const auto& items) { return *std::next(std::begin(items), Below(std::ssize(items))); }

  // dice.ByWeight(rows, &Row::Weight); null when nothing has a weight.
  auto ByWeight(const auto& items, auto weightOf) -> decltype(&*std::begin(items)) {
    int64_t total = 0;
    for (const auto& item : items) total += std::invoke(weightOf, item);
    int64_t rest = Below(total);
    for (const auto& item : items) {
      rest -= std::invoke(weightOf, item);
      if (rest < 0) return &item;
    }
    return nullptr;
  }

 private:
  uint64_t m_state;
};

}  // namespace StandIn
