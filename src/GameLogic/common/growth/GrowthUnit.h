// The rules of whatever is activated with a material, raised level by level and sent to fight: artefacts, treasures,
// transformations, spirits. A system keeps the server's entries, and makes a unit of one when it needs it.
#pragma once

#include <span>
#include <string>
#include <vector>

#include "GameLogic/role/Cost.h"
#include "GameProto/ResDef/ResAttrImpactData.h"
#include "QorProtoBase/Find.h"

namespace TzGame {

struct GrowthUnit {
  // `owned` is the server's entry, null for a unit that is not active. `level` and `next` are the rows of its level
  // (1 while it is not active) and of the one after.
  template <class Entry, class BaseRow, class LevelRow>
  static GrowthUnit Of(uint32_t id, const Entry* owned, const BaseRow& base, const LevelRow* level,
                       const LevelRow* next);

  bool HasRoleLevel() const;
  bool CanActivate() const { return !isActive && cost.HasItem(); }
  bool CanLevelUp() const { return isActive && hasNextLevel && HasRoleLevel() && cost.IsMet(); }
  // `freePlaces`: how many more may fight.
  bool CanFight(int freePlaces) const { return isActive && !isFighting && freePlaces > 0; }
  // It is active, could be, or the role is far enough to hear of it.
  bool IsListed() const;

  uint32_t id = 0;
  uint32_t level = 1;
  bool isActive = false;
  bool isFighting = false;
  bool hasNextLevel = false;
  // What it takes to activate it, and from then on to raise it.
  Cost cost = {};
  uint32_t needRoleLevel = 0;
  uint32_t listedFromRoleLevel = 0;
};

// The words on a button that raises a level: "升级", or "已满级" at the top.
std::string LevelUpCaption(bool hasNextLevel);

enum class IdOrder { Rising, Falling };

// Those that a strip shows: the fighting ones, the active ones, the rest, each by id.
std::vector<GrowthUnit> ListedUnits(std::vector<GrowthUnit> units, IdOrder order = IdOrder::Rising);

// The fight value of what a row gives: each attribute by its weight, or once when no table knows it.
float FightOfAttributes(std::span<const ResDef::ResAttrImpactData> attributes);

// Takes a push, which replaces all entries or only those that it names:
//   MergeUnits(m_entries, push.FaBaoList, push.IsTotal, &CSFaBaoEntry::FaBaoType);
template <class Entry, class Entries, class Id>
void MergeUnits(std::vector<Entry>& kept, const Entries& pushed, bool isTotal, Id Entry::* id) {
  if (isTotal) kept.clear();
  for (const Entry& entry : pushed) FindOrAdd(kept, id, entry.*id) = entry;
}

template <class Entry, class BaseRow, class LevelRow>
GrowthUnit GrowthUnit::Of(uint32_t id, const Entry* owned, const BaseRow& base, const LevelRow* level,
                          const LevelRow* next) {
  GrowthUnit unit{.id = id, .hasNextLevel = next != nullptr, .needRoleLevel = level ? level->MinPlayerLv : 0};
  if constexpr (requires { base.OpenLevel; }) unit.listedFromRoleLevel = base.OpenLevel;
  if (owned == nullptr) {
    unit.cost = Cost::Item(base.ActivateItemID, base.ActivateItemCnt);
    return unit;
  }
  unit.level = owned->Level;
  unit.isActive = true;
  if constexpr (requires { owned->IsWear; }) unit.isFighting = owned->IsWear != 0;
  if (level != nullptr) unit.cost = Cost::Of(*level);
  return unit;
}

}  // namespace TzGame
