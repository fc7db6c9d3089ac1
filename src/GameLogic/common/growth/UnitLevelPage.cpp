/*
 * Shows a unit's level, attributes and cost, and wires the buttons that activate, raise and field
 * it. Fill writes the upper part and leaves the buttons to FillButtons, whose handlers keep a copy
 * of the view. A tap to activate or raise passes MayPayForUnit, which may tell the player what is
 * missing, while IsWithinReach only decides the grey.
 */
#include "GameLogic/common/growth/UnitLevelPage.h"

#include "GameLogic/common/growth/CostBlock.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/texts/CommonTexts.h"

namespace TzGame {
namespace {

// In the order role level, material, currency. The top level is the server's to refuse.
bool MayPayForUnit(const UnitLevelView& view) {
  if (view.shortage == Shortage::LeaveToServer) return true;
  const GrowthUnit& unit = view.unit;
  // The role's level holds back only a raise; a unit not yet active skips this test.
  if (unit.isActive && !unit.HasRoleLevel()) {
    Tip(TextDefine::ID_LABEL_TIANFU_LV_NOT_ENOUGH, unit.needRoleLevel);
    return false;
  }
  // With OfferToBuy a missing material gets past here and is left to Check.
  if (view.shortage == Shortage::Tip && !unit.cost.HasItem()) {
    Tip(TextDefine::ID_LABEL_FIREWORKS_ITEM_NOT_ENOUGH);
    return false;
  }
  return unit.cost.Check();
}

// Whether a tap gets him on, be it by an offer to buy what is missing.
bool IsWithinReach(const UnitLevelView& view) {
  const Cost& cost = view.unit.cost;
  // Stricter than the tap: short of the cost the button is grey, though MayPayForUnit would let
  // the request pass.
  if (view.shortage == Shortage::LeaveToServer) return cost.IsMet();
  return cost.IsWithinReach() && (view.shortage == Shortage::OfferToBuy || cost.HasItem());
}

void FieldOrRest(const UnitLevelView& view) {
  // Resting comes first, so that a fighting unit can leave even when no place is free.
  if (view.unit.isFighting) return view.rest();
  if (view.freeFightPlaces <= 0 && view.noPlaceTip != TextId{}) return Tip(view.noPlaceTip);
  view.fight();
}

}  // namespace

void UnitLevelPage::Fill(const UnitLevelView& view) {
  const GrowthUnit& unit = view.unit;
  const auto levelText = [](uint32_t level) { return Tr(TextDefine::ID_LABEL_WUXUE_LEVEL, level); };
  // An active unit at level 3 shows 3 and 4; an inactive one, or one at the top, shows no second
  // level.
  m_itemStep->Fill(levelText(unit.level), unit.isActive && unit.hasNextLevel ? levelText(unit.level + 1) : "");
  m_itemAttrs->Fill(view.attributes);
  if (unit.isActive && !unit.hasNextLevel) {
    m_itemCost->FillNote(Tr(TextDefine::ID_LABEL_STRONGTHEN_MAX_LEVEL));
  } else {
    // `unit.cost` pays for activating or for the next level, and only the former names its source.
    m_itemCost->Fill(unit.cost, unit.isActive ? "" : view.source);
  }
  FillButtons(view);
}

void UnitLevelPage::FillButtons(const UnitLevelView& view) {
  const GrowthUnit& unit = view.unit;
  const bool isWithinReach = IsWithinReach(view);
  m_btnActive.show(!unit.isActive);
  m_btnActive.grey(!isWithinReach);
  m_btnActive.m_goRed.show(unit.CanActivate());
  m_btnActive.click([view] {
    if (MayPayForUnit(view)) view.activate();
  });

  m_btnLevelUp.show(unit.isActive && view.hasLevelUp);
  m_btnLevelUp.grey(!unit.hasNextLevel || !unit.HasRoleLevel() || !isWithinReach);
  m_btnLevelUp.m_textName.text(LevelUpCaption(unit.hasNextLevel));
  m_btnLevelUp.m_goRed.show(unit.CanLevelUp() || view.canAnotherLevelUp);
  m_btnLevelUp.click([view] {
    if (MayPayForUnit(view)) view.levelUp();
  });

  m_btnFight.show(unit.isActive);
  m_btnFight.m_textName.text(Tr(unit.isFighting ? TextDefine::ID_LABEL_UNLOAD : TextDefine::ID_LABEL_PET_FIGHT));
  m_btnFight.m_goRed.show(unit.CanFight(view.freeFightPlaces));
  m_btnFight.click([view] { FieldOrRest(view); });
}

}  // namespace TzGame
