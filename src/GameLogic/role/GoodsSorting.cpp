/*
 * Sorts item lists in place. Most orders give each item a tuple as its key, compared from left to
 * right, with values negated where the higher one should lead. SortByQuality and SortByAll compare
 * pairs instead, because grade counts only when both items have one, and a single key cannot
 * express that. The lists must not hold null entries.
 */
#include "GameLogic/role/GoodsSorting.h"

#include <tuple>

#include "GameLogic/config/ItemConfigData.h"
#include "GameLogic/role/PlayerEquipData.h"
#include "QorProtoBase/StableSort.h"

namespace TzGame::GoodsSorting {
namespace {

// In a key, lower comes first; this turns a value round.
int64_t Descending(auto value) { return -static_cast<int64_t>(value); }

// The quality of the goods table; equipment has none there.
ResDef::ColorQuality ConfigQuality(const GoodsInfo& item) {
  return item.ConfigData() != nullptr ? item.ConfigData()->Quality() : ResDef::ColorQuality::COLOR_NONE;
}
int SubType(const GoodsInfo& item) { return item.ConfigData() != nullptr ? item.ConfigData()->SubType() : 0; }

// Works each key out once.
template <class KeyOf>
void SortByKey(GoodsList& list, KeyOf keyOf) {
  std::vector<std::pair<std::invoke_result_t<KeyOf, const GoodsInfo&>, GoodsInfoPtr>> keyed;
  keyed.reserve(list.size());
  for (const GoodsInfoPtr& item : list) keyed.emplace_back(keyOf(*item), item);
  // Only the keys are compared. Comparing whole pairs would order equal items by pointer and lose
  // their places.
  StableSort(keyed, [](const auto& a, const auto& b) { return a.first < b.first; });
  for (size_t i = 0; i < list.size(); ++i) list[i] = std::move(keyed[i].second);
}

// Not a strict order: goods between two pieces of different grades can close a circle.
bool IsBetter(const GoodsInfoPtr& a, const GoodsInfoPtr& b) {
  // Take piece A of grade 3 and level 1, piece B of grade 2 and level 9, and goods G of level 5,
  // all of equal quality. A beats B by grade, B beats G by level, and G beats A by level. With
  // such a comparison std::sort would have undefined behaviour.
  if (a->EquipCfg() != nullptr && b->EquipCfg() != nullptr && a->EquipCfg()->PinJie != b->EquipCfg()->PinJie) {
    return a->EquipCfg()->PinJie > b->EquipCfg()->PinJie;
  }
  const auto key = [](const GoodsInfo& item) {
    return std::tuple(Descending(ConfigQuality(item)), Descending(item.Level()), item.ItemID());
  };
  return key(*a) < key(*b);
}

}  // namespace

void SortByID(GoodsList& list) {
  SortByKey(list, [](const GoodsInfo& item) { return item.ItemID(); });
}

void SortByQuality(GoodsList& list) { StableSort(list, IsBetter); }

void SortByAll(GoodsList& list) {
  StableSort(list, [](const GoodsInfoPtr& a, const GoodsInfoPtr& b) {
    const bool aIsEquip = GoodsInfo::IsEquip(a.get());
    // Separating the two groups first means that equipment is never compared with goods by quality
    // or level.
    if (aIsEquip != GoodsInfo::IsEquip(b.get())) return aIsEquip;
    return aIsEquip ? IsBetter(a, b) : a->ItemID() < b->ItemID();
  });
}

void SortByCanCombound(GoodsList& list, const PlayerEquipData& bag) {
  SortByKey(list, [&bag](const GoodsInfo& item) {
    // True becomes -1 and false 0, so what can be composed leads.
    return std::tuple(Descending(bag.CheckCanCompoundByData(&item)), SubType(item), Descending(ConfigQuality(item)),
                      item.ItemID());
  });
}

void SortListForForgeUI(GoodsList& list, const PlayerEquipData& bag, const GoodsInfo* current) {
  const auto isSlotRecord = [&bag](const GoodsInfo& item) {
    // This compares addresses: only the record held by the slot itself counts as worn.
    return bag.GetEquippedEquipDataByPos(item.EquipPos()).get() == &item;
  };
  // A worn `current` gets no extra lead, so the worn pieces stay in order of level among
  // themselves. The flag also keeps the key below from reading a null `current`.
  const bool currentLeads = current != nullptr && !isSlotRecord(*current);
  SortByKey(list, [&](const GoodsInfo& item) {
    return std::tuple(Descending(isSlotRecord(item)), Descending(currentLeads && item.ItemGID() == current->ItemGID()),
                      Descending(item.Level()), Descending(item.EquipQuality()), Descending(item.EquipPrefix()),
                      item.ItemID());
  });
}

}  // namespace TzGame::GoodsSorting
