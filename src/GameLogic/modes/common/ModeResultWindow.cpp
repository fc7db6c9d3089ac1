/*
 * Fills and closes the common result window. InitUI either leaves at once or lets the derived Fill
 * choose among ShowVerdict, ShowFigures, ShowDamage and ShowRewards. Only after Fill is it known
 * whether the loot is shown, and thus whether the figures must take the closing tap. The taps and
 * the early exit all go through Leave.
 */
#include "GameLogic/modes/common/ModeResultWindow.h"

#include "Engine/Ui/EventTrigger.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/common/DamageCount.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/scene/audio/AudioSys.h"
#include "GameProto/ResDef/BootyItemType.h"

namespace TzGame {

void ModeResultWindow::OnCreate() {
  m_btnClose.click([this] { Leave(); });
  // The list takes a drag for itself, so only a tap arrives here.
  m_btnRewards.click([this] { Leave(); });
  PlaySound(*this, SysEffectSoundID::SysSoundBattleResult);
  PlayEffect(*this, m_effNode, CommonEffectID::EffectBattleResultUI);
}

void ModeResultWindow::InitUI(const net::CSFinChapterRes& result) {
  // Must come before Fill, because ShowDamage takes the first player's entry without a test of its
  // own. A mode that overrides NeedsPlayers with false must not call ShowDamage on a result
  // without players.
  if (NeedsPlayers() && result.PlayerCount() < 1) return Leave();
  Fill(result);
  if (!m_goLoot.shown()) LetFiguresClose();
}

// Where a mode lists no rewards, its figures take the tap that closes the window. A drag is none.
void ModeResultWindow::LetFiguresClose() {
  EventTrigger& trigger = m_goFigures.object()->GetOrAdd<EventTrigger>();
  trigger.Add(PointerAction::Click, {this, [this](const PointerEvent&) { Leave(); }});
  trigger.Add(PointerAction::Drag, {});
}

void ModeResultWindow::ShowVerdict(const net::CSFinChapterRes& result) {
  m_textTitle.show(false);
  // A value other than 0 or 1 shows neither sign.
  m_goWin.show(result.IsFinChapter == 1);
  m_goFail.show(result.IsFinChapter == 0);
  if (result.IsFinChapter == 0) TakeShine();
}

void ModeResultWindow::TakeShine() {
  for (const ImageHandle* image : {&m_imgEmblem, &m_imgWings, &m_imgRays}) image->grey(true);
}

void ModeResultWindow::ShowFigures(int64_t current, int64_t best) {
  m_textCurrent.number(current);
  m_textBest.number(best);
  // A current figure of zero gets the grey look of a defeat, even in a mode that shows no verdict.
  if (current == 0) TakeShine();
}

void ModeResultWindow::ShowDamage(const net::CSFinChapterRes& result) {
  const net::CSFinChapterStatDataEntry& own = result.PlayerStatDataList[0];
  ShowFigures(DamageOf(own.MaxDamageCount, own.TotalDamage),
              DamageOf(result.MaxWorldBossDamageCnt, result.WorldBossTotalDamage));
}

void ModeResultWindow::ShowRewards(const net::CSBootyAwardList& awards) {
  // The result is const, so a copy is filtered. Gold, experience and a gem leave two cells;
  // experience alone leaves none, and the note for no rewards takes the list's place.
  std::vector<net::CSBootyAwardItem> shown(awards.AwardItem.begin(), awards.AwardItem.end());
  std::erase_if(shown,
                [](const auto& award) { return award.AwardItemType == ResDef::BootyItemType::BOOTY_ITEM_TYPE_EXP; });
  const auto fillCell = [](RewardItem& cell, const net::CSBootyAwardItem& award) { cell.InitItem(award); };
  m_goLoot.show(true);
  m_rewardItemList.fill(*this, m_rectItemRoot, shown, fillCell, m_goRewardTemplate);
  FitToContent(m_scrollItem, m_scrollItem.rect()->Height());
  m_scrollItem.show(!shown.empty());
  m_goNoReward.show(shown.empty());
}

void ModeResultWindow::Leave() {
  Close();
  BattleSys::Instance().LeaveBattle();
}

}  // namespace TzGame
