/*
 * Keeps a count for each offered good and derives the chance as the base rate plus rate times
 * count. Change moves one count by hand, while AutoSelect discards the counts and chooses anew.
 * The unrounded sum may pass 1; Rate caps it.
 */
#include "GameLogic/cultivation/herostate/BreakthroughChoice.h"

#include <algorithm>

#include "GameLogic/app/QorMath.h"
#include "QorProtoBase/Find.h"

namespace TzGame {

BreakthroughChoice::BreakthroughChoice(float baseRate, std::span<const ResDef::JingJieTupoCfgEntry> offered)
    : m_baseRate(baseRate) {
  for (const ResDef::JingJieTupoCfgEntry& entry : offered) {
    // An entry with item 0 is an empty slot.
    if (entry.ItemID != 0) m_goods.push_back({entry.ItemID, entry.AddRate});
  }
}

float BreakthroughChoice::ExactRate() const {
  float rate = m_baseRate;
  for (const Goods& goods : m_goods) rate += goods.addRate * static_cast<float>(goods.count);
  return rate;
}

float BreakthroughChoice::Rate() const { return std::min(QorMath::NormalizeFloatVal(ExactRate()), 1.f); }

void BreakthroughChoice::Change(uint32_t itemId, int step, int heldCount) {
  auto* goods = FindIn(m_goods, &Goods::itemId, itemId);
  if (goods == nullptr) return;
  const int count = goods->count + step;
  // A step down is allowed even if the count exceeds what is held by now.
  if (count >= 0 && (step < 0 || count <= heldCount)) goods->count = count;
}

void BreakthroughChoice::AutoSelect(const std::function<int(uint32_t)>& heldCountOf) {
  std::vector<Goods*> weakestFirst;
  for (Goods& goods : m_goods) {
    goods.count = 0;
    weakestFirst.push_back(&goods);
  }
  std::ranges::stable_sort(weakestFirst, {}, &Goods::addRate);

  for (Goods* goods : weakestFirst) {
    const int gapPerMille = QorMath::RoundToInt((1 - ExactRate()) * 1000);
    const int stepPerMille = QorMath::RoundToInt(goods->addRate * 1000);
    if (gapPerMille <= 0) return;
    if (stepPerMille <= 0) continue;
    // Rounds up: a gap of 150 and steps of 40 need 4. These reach 1.01, so one is taken back and
    // the chance ends at 0.97.
    const int needed = (gapPerMille + stepPerMille - 1) / stepPerMille;
    goods->count = std::min(needed, heldCountOf(goods->itemId));
    if (goods->count < needed) continue;
    if (QorMath::NormalizeFloatVal(ExactRate()) > 1) --goods->count;
    return;
  }
}

}  // namespace TzGame
