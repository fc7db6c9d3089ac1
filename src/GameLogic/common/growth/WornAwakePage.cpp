/*
 * Shows the current awakening beside the next one, with the cost of that step, and asks for it
 * when the player taps. Follow runs Fill at creation and after each change. The tap does not rely
 * on what Fill drew: it reads the growth again and stops at the first condition that fails.
 */
#include "GameLogic/common/growth/WornAwakePage.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/growth/AttrList.h"
#include "GameLogic/common/growth/CostBlock.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/texts/CommonTexts.h"

namespace TzGame {
namespace {

// The needed level is a number of the unit's own level table, so its row is looked up for the name
// to show. Without such a row the text is empty.
std::string NeededLevelText(const WornGrowth& growth, const WornLevel& awakening) {
  const std::optional<WornLevel> needed = growth.Kind().levelAt(awakening.neededLevel);
  return needed ? Tr(growth.Kind().awakeningNeedsLevel, needed->name) : std::string();
}

// Currency first; a missing item gets no offer to buy it.
void AskToAwaken(const WornGrowth& growth) {
  // Cost and needed level stand in the row of the current awakening; the next row is asked for
  // just to learn whether there is a further step.
  const std::optional<WornLevel> awakening = growth.CurAwakening();
  if (!awakening) return;
  if (!growth.NextAwakening()) return Tip(TextDefine::ID_TIPS_HORSE_LV_LIMIT);
  const Cost& cost = awakening->cost;
  if (!Cost::Money(cost.currency, cost.amount).Check()) return;
  if (!cost.HasItem()) return Tip(TextDefine::ID_TIPS_HORSE_NOT_ENOUGH_ITEM);
  if (growth.Level() >= awakening->neededLevel) return growth.Kind().askToAwaken();
  Tip(NeededLevelText(growth, *awakening));
}

}  // namespace

void WornAwakePage::OnCreate() {
  m_btnWakeUp.click([this] { AskToAwaken(Growth()); });
  Follow();
}

void WornAwakePage::Fill() {
  const std::optional<WornLevel> awakening = Growth().CurAwakening();
  const std::optional<WornLevel> next = Growth().NextAwakening();
  // Without a row for the current awakening the page keeps what it showed before.
  if (!awakening) return;
  m_itemStep->Fill(awakening->name, next ? next->name : "");
  m_textLimit.number(awakening->soulLimit);
  m_itemAttrs->Fill(awakening->StepsTo(next));
  next ? m_itemCost->Fill(awakening->cost) : m_itemCost->FillNote(Tr(TextDefine::ID_LABEL_STRONGTHEN_MAX_LEVEL));

  const bool waitsForLevel = next && Growth().Level() < awakening->neededLevel;
  // A missing item or too low a level greys the button here, while the red point beside it goes by
  // IsCanAwaken and an open function.
  m_btnWakeUp.grey(!next || waitsForLevel || !awakening->cost.HasItem());
  m_btnWakeUp.m_goRed.show(Growth().CheckPageRedPoint(WornGrowth::kAwakePage));
}

}  // namespace TzGame
