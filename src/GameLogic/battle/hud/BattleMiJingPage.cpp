/*
 * Shows the wave, the monsters left, the score and the tips of a MiJing fight, each set by its own
 * event. The wave event also sends the battle report, and the tips take themselves down by a
 * timer.
 */
#include "GameLogic/battle/hud/BattleMiJingPage.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/events/IBattleLogic.h"
#include "GameLogic/events/IMiJingUI.h"
#include "GameLogic/modes/mijing/MiJingNetMgr.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/MiJingFuncID.h"
#include "GameProto/texts/BattleTexts.h"

namespace TzGame {
namespace {

using ResDef::MiJingTipsType;

constexpr int kWavesPerReport = 10;

// The default covers the ordinary boss tip as well as any type without a case.
TextId GetMiJingTips(MiJingTipsType tipsType) {
  switch (tipsType) {
    case MiJingTipsType::ShowEliteTipsType: return TextDefine::ID_LABEL_MIJING_SHOW_ELITE;
    case MiJingTipsType::ShowBossFuriousTipsType: return TextDefine::ID_LABEL_MIJING_SHOW_BOSS_FURIOUS;
    case MiJingTipsType::ShowZhaoShiTipsType: return TextDefine::ID_LABEL_MIJING_SHOW_ZHAOSHI;
    case MiJingTipsType::ShowCollectItemTipsType: return TextDefine::ID_LABEL_MIJING_SHOW_COLLECT_ITEM;
    default: return TextDefine::ID_LABEL_MIJING_SHOW_BOSS;
  }
}

}  // namespace

void BattleMiJingPage::OnCreate() {
  AddUIEvent(IBattleLogic::ShowMonsterWaveInfo, Bind<&BattleMiJingPage::ShowMonsterWaveInfo>(this));
  AddUIEvent(IMiJingUI::ShowTipsChange, Bind<&BattleMiJingPage::SetMjJingTipst>(this));
  AddUIEvent(IMiJingUI::ShowMiJingScoreChange, [this](int score) { m_textScore.number(score); });
  AddUIEvent(IMiJingUI::ShowRemainMonsterCnt, [this](int count) { m_textRemainMonster.number(count); });
}

void BattleMiJingPage::ShowMonsterWaveInfo(int /*totalWave*/, int curWave, float countDown, bool isBoss) {
  // Waves 10, 20 and 30 report. Zero is excluded by hand, since 0 % 10 is also 0.
  if (curWave != 0 && curWave % kWavesPerReport == 0) MiJingNetMgr::Instance().MiJingReportBattle();
  m_goWaveNode.show(true);
  m_textWaveCount.number(curWave);
  m_goCountDownTitle.show(!isBoss);
  m_textBossCome.show(isBoss);
  m_textBossCome.text(Tr(TextDefine::ID_LABEL_MIJING_BOSS_COME));
  // A boss wave has no countdown, and one left from the wave before must not go on running.
  isBoss ? m_countdown.Stop() : m_countdown.Start(Scope(), m_textCountDown, countDown);
}

void BattleMiJingPage::SetMjJingTipst(MiJingTipsType tipsType) {
  using enum ResDef::MiJingFuncID;
  m_goTips.show(true);
  m_textTips.text(Tr(GetMiJingTips(tipsType)));
  // Only the plain boss tip has its own duration; the furious boss uses the common one.
  const float seconds = Param(tipsType == MiJingTipsType::ShowBossTipsType ? BossTipsShowTime : OtherTipsShowTime);
  // Otherwise the timer of the previous tip would hide this one early.
  GameTimerMgr::Instance().DestroyTimer(m_tipTimer);
  m_tipTimer = Scope().After(seconds, [this] { m_goTips.show(false); });
}

}  // namespace TzGame
