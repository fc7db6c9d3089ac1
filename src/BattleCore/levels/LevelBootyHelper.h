// Draws drops, and entries of any list by weight, from the battle's generator.
#pragma once

#include <cstdint>
#include <optional>
#include <vector>

namespace BattleCore {

class BattleContext;
struct BootyConfig;

namespace LevelBootyHelper {

using Drops = std::vector<const BootyConfig*>;

// The rows of that booty id that fall to a player of that level.
Drops RandomBooty(BattleContext& context, int32_t level, int32_t bootyId);
// Replaces the packs among the drops by what they turn out to hold.
void CheckBootyItem(BattleContext& context, int32_t level, Drops& drops);

// The two steps of RandomItem, on the running totals of the weights.
std::optional<size_t> DrawIndex(BattleContext& context, const std::vector<uint32_t>& totals);
void TakeOut(std::vector<uint32_t>& totals, size_t index);

// Draws `randomNum` times; a draw can come up empty.
template <class List, class GetWeight, class IsPutBack>
auto RandomItem(BattleContext& context, const List& entries, uint32_t randomNum, GetWeight getWeight,
                IsPutBack isPutBack) {
  std::vector<uint32_t> totals;
  for (const auto& entry : entries) totals.push_back((totals.empty() ? 0 : totals.back()) + getWeight(entry));

  std::vector<typename List::value_type> drawn;
  for (uint32_t draw = 0; draw < randomNum && !totals.empty(); ++draw) {
    const std::optional<size_t> index = DrawIndex(context, totals);
    if (!index) continue;
    drawn.push_back(entries[*index]);
    if (!isPutBack(entries[*index])) TakeOut(totals, *index);
  }
  return drawn;
}

// One draw from a list of rows; null when it comes up empty.
template <class Rows, class GetWeight>
typename Rows::value_type RandomRow(BattleContext& context, const Rows& rows, GetWeight getWeight) {
  const auto drawn = RandomItem(context, rows, 1, getWeight, [](const auto*) { return true; });
  return drawn.empty() ? nullptr : drawn.front();
}

inline constexpr uint32_t kEqualWeight = 100;

// The same, with equal weights.
template <class Rows>
typename Rows::value_type AnyRow(BattleContext& context, const Rows& rows) {
  return RandomRow(context, rows, [](const auto*) { return kEqualWeight; });
}

}  // namespace LevelBootyHelper

}  // namespace BattleCore
