/*
 * Assembles the battle HUD for the current mode and passes events on to its pieces. OnCreate asks
 * BattleSys for the mode to choose the buttons and the mode page, so the battle must be set up by
 * then. Afterwards events drive the gold, waves, gate sign and experience, m_clock drives the time
 * through ShowLeftTime, and OnUpdate polls nothing but the ping. ShowMonsterWaveInfo leaves
 * m_hasFoes behind for OnOpenGate, which hands it to the gate sign.
 */
#include "GameLogic/battle/hud/BattleMainUI.h"

#include "BattleCore/kernel/actor/ActorEntity.h"
#include "GameLogic/app/GameTime.h"
#include "GameLogic/app/QorPlatform.h"
#include "GameLogic/app/TimeUtil.h"
#include "GameLogic/app/Tr.h"
#include "GameLogic/battle/flow/AddExpParam.h"
#include "GameLogic/battle/flow/BattleCoreSys.h"
#include "GameLogic/battle/flow/BattleRunData.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/battle/hud/BattleBossBar.h"
#include "GameLogic/battle/hud/BattleGuardBlitzPage.h"
#include "GameLogic/battle/hud/BattleMainExpDIsplay.h"
#include "GameLogic/battle/hud/BattleMainPvpWidget.h"
#include "GameLogic/battle/hud/BattleMiJingPage.h"
#include "GameLogic/battle/hud/BattleSkillPanel.h"
#include "GameLogic/battle/hud/GateSign.h"
#include "GameLogic/battle/hud/GuideLessons.h"
#include "GameLogic/battle/hud/PingNodeUI.h"
#include "GameLogic/battle/input/TouchMove.h"
#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/events/IBattleLogic.h"
#include "GameLogic/events/IBattleUI.h"
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/level/hell/BattleHellLevelPage.h"
#include "GameLogic/level/stage/LevelCfgMgr.h"
#include "GameLogic/level/stage/LevelMgr.h"
#include "GameLogic/mainui/home/GuideSys.h"
#include "GameLogic/net/GameClient.h"
#include "GameLogic/scene/actor/ActorManager.h"
#include "GameLogic/scene/audio/AudioSys.h"
#include "GameLogic/scene/camera/CameraMgr.h"
#include "GameLogic/scene/effect/EffectSys.h"
#include "GameLogic/ui/ConfirmParams.h"
#include "GameLogic/ui/effects/CommonEffectConfigMgr.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/FuncIdDef.h"
#include "GameProto/ResDef/MiJingFuncID.h"
#include "GameProto/ResDef/PvpFuncID.h"
#include "GameProto/net/CSNetworkType.h"
#include "GameProto/texts/BattleTexts.h"
#include "GameProto/texts/CommonTexts.h"

namespace TzGame {
namespace {

using ResDef::FuncIdDef;

constexpr float kPingGapSeconds = 5;

// A hero who does not exist yet counts as alive, so pausing and leaving stay possible.
bool IsHeroDead() {
  const BattleCore::ActorEntity* hero = BattleSys::Instance().GetMainPlayerEntity();
  return hero && hero->IsDied();
}

void Pause() {
  if (!IsHeroDead()) IBattleUI::ShowPauseUI();
}

void AskToLeave() {
  if (IsHeroDead()) return;
  ButtonTipTitleConfirmUIParam question;
  question.m_title = Tr(TextDefine::ID_LABEL_COMM_TIP);
  question.m_content = Tr(TextDefine::ID_LABEL_WORLD_BOSS_LEAVE_BATTLE);
  question.m_pivotType = TextPivotType::Left;
  question.SetClickAction(ButtonTipTitleConfirmUIParam::kConfirmButton, [] {
    // Asked again on confirmation, since the battle may have ended while the question was open.
    // Leaving counts as a defeat.
    if (BattleSys::Instance().IsInBattle()) BattleSys::Instance().StopBattle(FightEnd::Failed);
  });
  IConfirmUI::ShowTipTitleConfirmUI(question);
}

// The first of an ordinary stage's several waves comes only once somebody has walked in.
bool DoFoesWaitAhead() {
  const BattleSys& battle = BattleSys::Instance();
  const bool isOrdinary = !battle.IsMiJing() && !battle.IsPvp() && !battle.IsGuardBlitz();
  return isOrdinary && LevelMgr::Instance().Map().WaveCount() > 1;
}

bool StartsEndCountdown(int secondsLeft) {
  const BattleSys& battle = BattleSys::Instance();
  const auto isNow = [secondsLeft](float start) { return secondsLeft == static_cast<int>(start); };
  if (battle.IsPvp()) return isNow(Param(ResDef::PvpFuncID::PvpBattleEndCountdown));
  return battle.IsMiJing() && isNow(Param(ResDef::MiJingFuncID::MiJingBattleEndCountdown));
}

// The shake and the sound do not depend on the hero; the effect needs both him and its config row.
void CelebrateLevelUp() {
  if (const CameraMgr* camera = BattleSys::Instance().GetCameraMgr()) camera->Shake(CameraShakeType::eUnderAtk);
  AudioSys::Instance().GameMgr().PlayUISoundEffect(SysEffectSoundID::SysSoundInsideLvUp);

  const GameActor* hero = ActorManager::Instance().CtrlActor();
  const auto* row = CommonEffectConfigMgr::Instance().GetCommonEffectConfig(CommonEffectID::EffectPlayerLvUp);
  if (hero == nullptr || row == nullptr) return;
  // Attached to the hero, so that it moves and turns with him while it plays.
  EffectSys::Instance().CreateFollowingEffect(
      row->EffectPath, EffectPos(*hero, EffectVisualDummyParam{.m_pos = DummyPoint::DM_ACTOR_S_ROOT}), hero->Forward(),
      {.scale = row->Scale, .duration = row->DurTime, .delayDestroy = row->DelayDestroyTime, .syncRot = true});
}

}  // namespace

void BattleMainUI::OnCreate() {
  m_itemTouch.as<TouchMove>();
  m_itemSkills.as<BattleSkillPanel>();
  // The callback reports later changes only, so the present state of the bar is passed on by hand
  // right after.
  m_itemBossBar->onShown = Bind<&BattleMainUI::ShowHeroLvNode>(this);
  ShowHeroLvNode(m_itemBossBar->IsBarShown());
  if (const BattleRunData* hero = BattleSys::Instance().GetRunData()) {
    m_itemHeroLv->InitExp(hero->m_heroLv, static_cast<int>(hero->m_exp));
  }
  CreateButtons();
  CreateModePage();

  live([this] { RefreshGold(); }, IBattleUI::RefreshBattleUIGold, IBattleLogic::OnStartLevel);
  AddUIEvent(IBattleLogic::OnStartLevel, [this] { OnStartLevel(); });
  AddUIEvent(IBattleLogic::OnLevelClear, [this] {
    // A cleared level hides the time only if its clock has stopped; otherwise the time stays in
    // view.
    if (StageClock::HasStopped()) m_goTime.show(false);
  });
  AddUIEvent(IBattleLogic::ShowMonsterWaveInfo, Bind<&BattleMainUI::ShowMonsterWaveInfo>(this));
  AddUIEvent(IBattleLogic::OnOpenGate, Bind<&BattleMainUI::OnOpenGate>(this));
  AddUIEvent(IBattleUI::OnInsideExpChange, Bind<&BattleMainUI::OnGetInsideExp>(this));
}

// A chapter shows at most one way out: none in the guide, the back button in world boss and custom
// boss fights, the pause button in the rest.
void BattleMainUI::CreateButtons() {
  const BattleSys& battle = BattleSys::Instance();
  // IsInBattle comes first because the chapter config is dereferenced only when it holds.
  const bool isGuide =
      battle.IsInBattle() && GuideSys::Instance().CheckIsGuideChapter(battle.GetCurChapterCfg()->ChapterID);
  const bool isNeverPaused = battle.IsWorldBoss() || battle.IsCustomBoss();

  if (isGuide) CreateWidgetByType<GuideLessons>(m_tfBattlePageNode.object());
  m_itemGateSign.m_goWords.show(!isGuide);  // the lesson says it
  m_btnPause.show(!isGuide && !isNeverPaused);
  m_btnPause.click(Pause);
  AddUIEvent(ICommUI::OnProgramLeaves, [this] {
    const bool isRunning = LevelMgr::Instance().IsLoadedStatus() && BattleSys::Instance().IsCanApplicationPause();
    // The button's visibility doubles as the rule, so leaving the program pauses neither the guide
    // nor the boss fights that have no pause button.
    if (m_btnPause.shown() && isRunning) Pause();
  });
  m_btnBack.show(!isGuide && isNeverPaused);
  m_btnBack.click(AskToLeave);
  m_btnGm.show(!QorPlatform::IsSDKVersion());
  m_btnGm.click([] { ICommUI::ShowGmPannel(); });
}

// Of the mode pages only the guard blitz's is kept in a member, because ShowLeftTime hands it the
// time; the others listen for themselves.
void BattleMainUI::CreateModePage() {
  const BattleSys& battle = BattleSys::Instance();
  m_rectGold.show(!battle.AreMovesFree() && !battle.IsGuardBlitz() && !battle.CheckNotShowAward());
  if (battle.IsPvp()) CreateWidgetByType<BattleMainPvpWidget>(m_tfBattlePageNode.object());
  if (battle.IsMiJing()) CreateWidgetByType<BattleMiJingPage>(m_tfBattlePageNode.object());
  if (battle.IsGuardBlitz()) {
    m_battleGuardBlitzPage = CreateWidgetByType<BattleGuardBlitzPage>(m_tfBattlePageNode.object());
  }
  if (!battle.IsWorldBoss()) return;

  m_goWorldBossAtk.show(true);
  // The total lives in BattleSys and not in this HUD, so the display starts from what it already
  // holds.
  m_textToBossAtk.number(battle.m_curLevelFightBossAtkValue);
  AddUIEvent(IActorLogicEvent::OnActorDamage, [this](const GameActor* actor, const auto&) {
    // The event only says that a boss was hit. The amount is read from the hero's own counters.
    if (actor->IsBoss() || actor->IsWorldBoss()) ShowWorldBossAllAtk();
  });
}

void BattleMainUI::OnVisible() { AudioSys::Instance().GameMgr().PlayMusic(Music::Battle); }

// A hidden stick would not hear its finger lift.
void BattleMainUI::OnHidden() { m_itemTouch->BreakMove(); }

void BattleMainUI::OnUpdate() {
  // Checked in multiplayer battles only, and at most once in kPingGapSeconds.
  if (!BattleSys::Instance().IsMulti() || GameTime::time - m_pingLastTime <= kPingGapSeconds) return;
  m_pingLastTime = GameTime::time;
  const int ping = BattleCoreSys::Instance().BattlePing();
  // A ping equal to the limit does not count as slow yet.
  const bool isSlow = ping > IntParam(FuncIdDef::ShowPingMinVal);
  m_itemPingNode.show(isSlow);
  if (isSlow) m_itemPingNode->SetValue(ping, GameClient::GetNetworkType() == net::CSNetworkType::CSNETWORK_WIFI);
}

void BattleMainUI::OnStartLevel() {
  // Hidden until ShowLeftTime, called by the clock, decides whether this level shows it.
  m_goTime.show(false);
  m_clock.Start(Scope(), Bind<&BattleMainUI::ShowLeftTime>(this));
}

void BattleMainUI::RefreshGold() {
  if (const BattleRunData* hero = BattleSys::Instance().GetRunData()) m_textGold.number(hero->Gold);
}

// The level gives way to the boss bar, and is shown only in normal battles outside hell levels and
// in PvP.
void BattleMainUI::ShowHeroLvNode(bool isBossShown) {
  const BattleSys& battle = BattleSys::Instance();
  m_itemHeroLv.show(!isBossShown && ((battle.IsNomal() && !battle.IsHellLevel()) || battle.IsPvp()));
}

void BattleMainUI::ShowLeftTime(float secondsLeft) {
  const BattleSys& battle = BattleSys::Instance();
  const int seconds = static_cast<int>(secondsLeft);
  const std::string text = TimeUtil::GetFormatTimeAuto(secondsLeft, " : ");
  // The guard blitz has its own place for the time, so neither the common display nor the end
  // countdown below applies to it.
  if (m_battleGuardBlitzPage) return m_battleGuardBlitzPage->ShowLeftTime(text);

  // The fraction is cut off before the comparison: with a limit of 30, the time appears as soon as
  // less than 31 seconds are left.
  const bool isShort = seconds <= IntParam(FuncIdDef::LevelShowTimerTime);
  // In the hall before an immortal's rival the clock stands still.
  const bool isXianYuanRace = battle.IsXianYuanBoss() && LevelMgr::Instance().Map().WaveCount() > 0;
  const bool isRace = battle.IsWorldBoss() || battle.IsPvp() || isXianYuanRace;
  // MiJing never shows the time here, yet it must pass through to reach the countdown below.
  m_goTime.show((isShort || isRace) && !battle.IsMiJing());
  m_textTime.text(text);
  if (StartsEndCountdown(seconds)) IBattleUI::OnEnterStageLeftTime(seconds, /*isEnd=*/true);
}

void BattleMainUI::ShowMonsterWaveInfo(int totalWave, int curWave, float countDown, bool /*isBoss*/) {
  // Set before the MiJing return, since OnOpenGate reads it in every mode.
  m_hasFoes = totalWave > 0;
  if (m_hasFoes && !LevelMgr::Instance().IsGateOpen()) m_itemGateSign->Show(false);
  // BattleMiJingPage handles the same event and shows the wave itself.
  if (BattleSys::Instance().IsMiJing()) return;
  // Stopped before the node is judged, so that the previous wave's countdown does not run on when
  // the node is hidden.
  m_waveCountdown.Stop();
  // The node announces a wave still to come. Of three waves, 1/3 and 2/3 are shown and 3/3 is not;
  // a single wave never is.
  m_goMonsterWaveNode.show(totalWave >= 2 && curWave != totalWave);
  if (!m_goMonsterWaveNode.shown()) return;
  m_textWaveCount.text(Format("{0}/{1}", curWave, totalWave));
  m_waveCountdown.Start(Scope(), m_textCountDown, countDown);
}

void BattleMainUI::ShowWorldBossAllAtk() {
  BattleSys& battle = BattleSys::Instance();
  if (const BattleCore::ActorEntity* hero = BattleCoreSys::Instance().GetCurrCtrlEntity()) {
    // The hero's damage is kept as a count of full wraps and a remainder. If it wrapped at 1000, a
    // count of 2 and a remainder of 300 would make 2300. The product is taken in 64 bits.
    const int64_t wrapsAt = IntParam(FuncIdDef::RecordMaxDamage);
    const int64_t total = hero->RealTotalDamageCnt() * wrapsAt + hero->RealTotalDamage();
    // Adds only what is new since the last call and remembers the new total. Going from 1800 to
    // 2300 adds 500; a second call without further damage adds 0.
    battle.m_curLevelFightBossAtkValue += total - std::exchange(m_oldDamage, total);
  }
  m_textToBossAtk.number(battle.m_curLevelFightBossAtkValue);
}

void BattleMainUI::OnGetInsideExp(const AddExpParam& change) {
  m_itemHeroLv->RefreshExp(change);
  // A Count above zero is not enough: at the last level there is no higher one to celebrate.
  if (change.Count > 0 && !LevelCfgMgr::Instance().IsMaxInsideLv(change.OldLv)) CelebrateLevelUp();
}

void BattleMainUI::OnOpenGate(bool isOpen) {
  // In hell levels an open gate brings up the page of gates, and the sign is told not to follow.
  const bool showsGates = isOpen && BattleSys::Instance().IsHellLevel();
  m_itemGateSign->Follow(isOpen && !showsGates, m_hasFoes);
  if (!isOpen && DoFoesWaitAhead()) m_itemGateSign->PointAhead();
  // Made at the first opening and then kept; later calls only show or hide it.
  if (showsGates && !m_battleHellLevelPage) {
    m_battleHellLevelPage = CreateWidgetByType<BattleHellLevelPage>(m_tfHellNode.object(), Shown::No);
  }
  if (!m_battleHellLevelPage) return;
  m_battleHellLevelPage->Show(showsGates);
  // Runs at each opening, so a page that is reused is set up again for the present gates.
  if (showsGates) m_battleHellLevelPage->Init();
}

}  // namespace TzGame
