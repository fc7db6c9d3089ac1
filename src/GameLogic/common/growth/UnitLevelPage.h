// The first page of a growth window: attributes, cost, and the buttons that activate, raise and field the unit. A
// system derives from it and calls Fill from ShowUnit; it needs no template of its own.
#pragma once

#include "GameLogic/common/growth/AttrList.h"
#include "GameLogic/common/growth/GrowthUnit.h"
#include "GameProto/TextDefine.h"

namespace TzGame {

// What a tap does when something is missing.
enum class Shortage { Tip, OfferToBuy, LeaveToServer };

struct UnitLevelView {
  GrowthUnit unit;
  std::vector<AttrStep> attributes;
  std::string source = {};  // where the material that activates it is to be had
  Shortage shortage = Shortage::Tip;

  int freeFightPlaces = 1;
  // Refuses one more when no place is free. Without it the server swaps them.
  TextDefine noPlaceTip{};
  // Lights the red point of the level button, whatever this unit can.
  bool canAnotherLevelUp = false;

  Delegate<void()> activate = {};
  Delegate<void()> levelUp = {};
  Delegate<void()> fight = {};
  Delegate<void()> rest = {};
};

class UnitLevelPage : public UnitLevelPage_tpl {
 protected:
  void Fill(const UnitLevelView& view);

 private:
  void FillButtons(const UnitLevelView& view);
};

}  // namespace TzGame
