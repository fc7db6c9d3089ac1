// The first page of a growth window: attributes, cost, and the buttons that activate, raise and field the unit. A
// system derives from it and calls Fill from ShowUnit; it needs no template of its own.
#pragma once

#include "GameLogic/common/growth/AttrList.h"
#include "GameLogic/common/growth/GrowthUnit.h"
#include "GameProto/ResDef/ActorAttrAddType.h"
#include "GameProto/Table.h"
#include "GameProto/TextId.h"

namespace TzGame {

// What a tap does when something is missing.
enum class Shortage { Tip, OfferToBuy, LeaveToServer };

struct UnitLevelView {
  GrowthUnit unit;
  std::vector<AttrStep> attributes;
  std::string source = {};  // where the material that activates it is to be had
  Shortage shortage = Shortage::Tip;
  // Else there is no button for the next level.
  bool hasLevelUp = true;
  // Its red point also lights for the others.
  bool canAnotherLevelUp = false;

  int freeFightPlaces = 1;
  // Refuses one more when no place is free. Without it the server swaps them.
  TextId noPlaceTip{};

  Delegate<void()> activate = {};
  Delegate<void()> levelUp = {};
  Delegate<void()> fight = {};
  Delegate<void()> rest = {};
};

// For the rows of a level that name a special attribute besides, which comes first. It has no value to show unless it
// adds an amount or a share.
template <class LevelRow>
std::vector<ResDef::ResAttrImpactData> AttributesWithSpecial(const LevelRow& level) {
  using enum ResDef::ActorAttrAddType;
  std::vector<ResDef::ResAttrImpactData> attributes;
  if (ABSOLUTE_VAL == level.SpecialAttrType || SUM_PERCENT_VAL == level.SpecialAttrType)
    attributes.push_back({static_cast<uint8_t>(level.SpecialAttrID), level.SpecialAttrType, level.SpecialAttrValue});
  attributes.insert(attributes.end(), level.AttrList.begin(), level.AttrList.end());
  return attributes;
}

enum class AtTop { ShowsPresent, RepeatsPresent };

// Those of a unit with such rows, now and, once it is active, after its next level.
template <class LevelRow>
std::vector<AttrStep> AttrStepsWithSpecial(const GrowthUnit& unit, AtTop atTop) {
  const LevelRow* level = Table<LevelRow>().Get(unit.id, unit.level);
  if (level == nullptr) return {};
  const LevelRow* next = unit.isActive ? Table<LevelRow>().Find(unit.id, unit.level + 1) : nullptr;
  if (unit.isActive && next == nullptr && atTop == AtTop::RepeatsPresent) next = level;
  if (next == nullptr) return AttrSteps(AttributesWithSpecial(*level));
  return AttrSteps(AttributesWithSpecial(*level), AttributesWithSpecial(*next));
}

class UnitLevelPage : public UnitLevelPage_tpl {
 protected:
  void Fill(const UnitLevelView& view);

 private:
  void FillButtons(const UnitLevelView& view);
};

}  // namespace TzGame
