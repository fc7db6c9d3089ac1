/*
 * Fills the star page from one UnitBreakView and handles its button: a tap tests the conditions
 * that Fill turned into the button's look, in a fixed order, and then asks for the star.
 */
#include "GameLogic/common/growth/UnitBreakPage.h"

#include "GameLogic/common/growth/CostBlock.h"
#include "GameLogic/ui/Tip.h"

namespace TzGame {
namespace {

// Each failed test ends the call, so the player hears of one obstacle at a time. The material is
// picked at the tap and not at the fill.
void TryToBreak(const UnitBreakView& view) {
  if (!view.step.unit.isActive) return Tip(TextDefine::ID_LABEL_BIANSHEN_NOT_ACTIVE);
  if (!view.step.HasLevel()) return Tip(TextDefine::ID_LABEL_BIANSHEN_LV_NOT_ENOUGH_TO_BREAK, view.step.needLevel);
  if (!view.step.hasNextStar) return Tip(view.topTip);
  const uint32_t materialId = view.step.MaterialAtHand();
  if (materialId == 0) return Tip(TextDefine::ID_LABEL_BIANSHEN_ITEM_NOT_ENOUGH_TO_BREAK);
  view.raiseStar(materialId);
}

}  // namespace

void UnitBreakPage::Fill(const UnitBreakView& view) {
  const UnitBreak& step = view.step;
  m_itemStep->Fill(view.starName, view.nextStarName);
  m_itemAttrs->Fill(view.attributes, view.gift);
  step.hasNextStar ? m_itemCost->FillEither(step.special, step.normal) : m_itemCost->FillNote(Tr(view.topTip));

  m_textNeedLv.show(!step.HasLevel());
  m_textNeedLv.text(Tr(view.needLevelText, step.needLevel));
  m_btnBreak.show(step.HasLevel());
  m_btnBreak.grey(!step.IsPossible());
  m_btnBreak.m_goRed.show(step.IsPossible());
  // The view is copied, as the caller's may be gone by the tap.
  m_btnBreak.click([view] { TryToBreak(view); });
}

}  // namespace TzGame
