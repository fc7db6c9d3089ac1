/*
 * Shows the current level against the next one, with attributes, speed and cost, and offers to
 * wear the unit or raise it. Follow runs Fill at creation and after each change. The buttons pass
 * taps on to the functions of WornKind, so mount and wings share the page, and a breakthrough
 * sends the same request as a plain level.
 */
#include "GameLogic/common/growth/WornLevelPage.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/attributes/AttrHelper.h"
#include "GameLogic/common/growth/AttrList.h"
#include "GameLogic/common/growth/CostBlock.h"
#include "GameProto/ResDef/ActorAttrDataType.h"
#include "GameProto/texts/CommonTexts.h"

namespace TzGame {

void WornLevelPage::OnCreate() {
  // The handlers hold a reference to the kind, which therefore has to outlive the page.
  const WornKind& kind = Growth().Kind();
  m_btnRideOn.click([&kind] { kind.askToWear(); });
  m_btnRideOff.click([&kind] { kind.askToTakeOff(); });
  m_btnUpLv.click([&kind] { kind.askForLevel(); });
  m_btnBreak.click([&kind] { kind.askForLevel(); });
  Follow();
}

void WornLevelPage::Fill() {
  const std::optional<WornLevel> level = Growth().CurLevel();
  const std::optional<WornLevel> next = Growth().NextLevel();
  if (!level) return;
  m_itemStep->Fill(level->name, next ? next->name : "");
  // IsLvLimit is also true at the top, where there is no level to ask for, hence the test of
  // `next`.
  m_goNeedLv.show(next && Growth().IsLvLimit());
  if (next) m_textNeedLv.number(next->neededLevel);
  std::vector<AttrStep> steps = level->StepsTo(next);
  // Speed is no part of the attribute list, so it gets a row of its own at the front. From 0.10 to
  // 0.15 the gain is 0.05; if the next level is no faster, the gain stays empty.
  if (level->speed != 0) {
    const auto speedText = [](float speed) { return "+" + AttrHelper::ValueText(speed, /*isPercent=*/true); };
    const bool isGain = next && next->speed > level->speed;
    steps.insert(steps.begin(), {.name = AttrHelper::NameOf(static_cast<int>(ResDef::ActorAttrDataType::MoveSpeed)),
                                 .now = speedText(level->speed),
                                 .next = next ? speedText(next->speed) : "",
                                 .gain = isGain ? speedText(next->speed - level->speed) : "",
                                 .icon = "sk_speed"});
  }
  m_itemAttrs->Fill(steps);
  next ? m_itemCost->Fill(level->cost) : m_itemCost->FillNote(Tr(TextDefine::ID_LABEL_STRONGTHEN_MAX_LEVEL));

  m_btnRideOn.show(!Growth().IsWorn());
  m_btnRideOff.show(Growth().IsWorn());
  // Going from stage 2 to 3 shows the breakthrough button, staying within 2 the plain one. At the
  // top neither shows.
  const bool isBreakthrough = next && level->stage < next->stage;
  m_btnBreak.show(isBreakthrough);
  m_btnUpLv.show(next && !isBreakthrough);
  for (const auto& button : {m_btnUpLv, m_btnBreak}) {
    button.m_goRed.show(Growth().IsCanLvUp());
    // Greying and the red point use different cost tests, IsWithinReach and IsMet, so a button may
    // be neither grey nor red.
    button.grey(Growth().IsLvLimit() || !level->cost.IsWithinReach());
  }
}

}  // namespace TzGame
