/*
 * Connects the battle's UI events to the windows that answer them. RegisterBattleUIController adds
 * the listeners, and from then on an event opens, fills or closes its window without the sender
 * knowing the window's class. Events that need a choice first, such as the result, the revival and
 * the skill offer, go through a function of their own; the plain ones are bound directly to a
 * window's method. Closing works on lists of names, so one event can clear a whole group.
 */
#include "Engine/Ui/TapGuard.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/battle/windows/BattleResultUI.h"
#include "GameLogic/battle/windows/BattleResultUIMulti.h"
#include "GameLogic/battle/windows/ChooseRandomSkillTipUI.h"
#include "GameLogic/battle/windows/EvilRandomSkillUI.h"
#include "GameLogic/battle/windows/MonkRandomSkillUI.h"
#include "GameLogic/battle/windows/MysteriousLadyBossUI.h"
#include "GameLogic/battle/windows/NewLevelUpRandomSkillUI.h"
#include "GameLogic/battle/windows/NextStageCountDownUI.h"
#include "GameLogic/battle/windows/PauseUI.h"
#include "GameLogic/battle/windows/ReliveUI.h"
#include "GameLogic/battle/windows/ReliveUIPvp.h"
#include "GameLogic/battle/windows/ResultWindows.h"
#include "GameLogic/events/IBattleUI.h"
#include "GameLogic/events/IPvpUI.h"
#include "GameLogic/level/stage/LevelCfgMgr.h"
#include "GameLogic/level/stage/LevelMgr.h"
#include "GameLogic/ui/WindowEvents.h"
#include "GameLogic/ui/tips/FightChangeUI.h"
#include "GameLogic/ui/waiting/WaitOtherUI.h"
#include "GameProto/ResDef/RandomSkillLibraryConfig.h"
#include "GameProto/Table.h"
#include "GameProto/net/CSFinChapterRes.h"

namespace TzGame {
namespace {

// These belong to several systems, and so are closed by name.
constexpr std::string_view kStageWindows[] = {
    "NextStageCountDownUI",    "PauseUI",           "XYQuickLearnSkillUI", "WorldBossLearnSkillUI",
    "HellLevelLearnSkillUI",   "ReliveUI",          "ReliveUIPvp",         "NewLevelUpRandomSkillUI",
    "PvpLevelUpRandomSkillUI", "EvilRandomSkillUI", "MonkRandomSkillUI",   "LevelEventOpenBoxUI",
    "MysteriousLadyBossUI",    "XYRankChgInfoUI"};
// A narrower group than the stage windows: closing the events leaves the pause, countdown and
// revive windows open.
constexpr std::string_view kEventWindows[] = {
    "EvilRandomSkillUI",       "MonkRandomSkillUI",   "MysteriousLadyBossUI", "NewLevelUpRandomSkillUI",
    "PvpLevelUpRandomSkillUI", "GetRewardUIInBattle", "LevelEventOpenBoxUI"};
constexpr std::string_view kReliveWindows[] = {"ReliveUI", "ReliveUIPvp"};
// The last fight's taps don't close it unseen.
constexpr double kExtraSecondsForResult = 0.4;

void CloseEach(std::span<const std::string_view> windows) {
  for (const std::string_view window : windows) UISys::Mgr().CloseWindow(window);
}

// The main battle window goes only when the battle itself is left. Otherwise it stays while the
// windows above it are cleared.
void CloseAllBattleUI(bool leaveBattle) {
  CloseEach(kStageWindows);
  if (leaveBattle) UISys::Mgr().CloseWindow("BattleMainUI");
}

void ShowBattleResultUI(const net::CSFinChapterRes& result) {
  using enum ResDef::ChapterType;
  // Set before the mode is known, so it covers the modes' own result windows as well as the two
  // below.
  TapGuard::LetBeSeen(TapGuard::Place::WholeScreen, kExtraSecondsForResult);
  for (const ResDef::ChapterType mode : {CHAPTER_TYPE_XIANYUAN, CHAPTER_TYPE_WORLD_BOSS, CHAPTER_TYPE_CUSTOM_BOSS,
                                         CHAPTER_TYPE_MIJING, CHAPTER_TYPE_WUXING, CHAPTER_TYPE_GUARD_BLITZ}) {
    // The first mode that matches takes over the result, and the common window is not opened at
    // all.
    if (LevelCfgMgr::Instance().IsModeChapter(result.Chapter.ChapterID, mode)) {
      return IBattleUI::ShowModeResultUI(mode, result);
    }
  }
  UIManager& windows = UISys::Mgr();
  // A team result derives from the ordinary one, so both branches give the same pointer type and
  // one InitUI call serves both. A count of 0 or 1 gets the single window.
  BattleResultUI* window =
      result.PlayerCount() < 2 ? windows.ShowWindow<BattleResultUI>() : windows.ShowWindow<BattleResultUIMulti>();
  // The window manager may give no window, and then the result is not shown.
  if (window) window->InitUI(result);
}

void ShowReliveUI(bool isPvp) {
  // Only the ordinary window is initialized here; the one for matches is just opened.
  if (isPvp) {
    UISys::Mgr().ShowWindow<ReliveUIPvp>();
  } else if (auto* window = UISys::Mgr().ShowWindow<ReliveUI>()) {
    window->Init();
  }
  // It opens while he steers. In a match he gets up by himself.
  TapGuard::LetBeSeen(TapGuard::Place::WholeScreen, isPvp ? 0 : TapGuard::kExtraForLastingChoice);
}

void ShowRandomSkillUI(const net::CSLevelEventData& offer) {
  // An offer that arrives while the level waits to go home is dropped, so that no choice opens
  // over the end.
  if (LevelMgr::Instance().Status() == LevelStatus::StatusWaitExitHome) return;
  const BattleSys& battle = BattleSys::Instance();
  // These two kinds of battle have a skill window of their own, reached by passing the same offer
  // on as another event.
  if (battle.IsPvp() || battle.IsMiJing()) return IPvpUI::ShowPvpLevelUpRandomSkillUI(offer);
  ShowWith(&NewLevelUpRandomSkillUI::Init, offer);
}

void ChooseRandomSkillId(int skillId) {
  const auto* skill = Table<ResDef::RandomSkillLibraryConfig>().Get(skillId);
  // Nothing is shown for an id that is not in the table, or while the battle says that awards are
  // not to be shown.
  if (skill == nullptr || BattleSys::Instance().CheckNotShowAward()) return;
  ShowWith(&ChooseRandomSkillTipUI::ShowDes, skill->Name, skill->Desc);
}

void ShowWaitOtherUI(bool show) {
  // One event both opens and closes the waiting window, depending on its flag.
  if (!show) return UISys::Mgr().CloseWindow<WaitOtherUI>();
  UISys::Mgr().ShowWindow<WaitOtherUI>();
}

}  // namespace

// The windows of all battles. It closes the modes' windows too, but each mode opens its own.
void RegisterBattleUIController() {
  // The event's own argument decides whether the main window is closed too.
  GameEvent::AddListener(IBattleUI::CloseAllBattleUI, CloseAllBattleUI);
  // The lambdas are there because these events carry no arguments, while CloseEach needs to be
  // told its list.
  GameEvent::AddListener(IBattleUI::CloseAllEventUI, [] { CloseEach(kEventWindows); });
  GameEvent::AddListener(IBattleUI::CloseBattleResultUI, [] { CloseEach(kResultWindows); });
  GameEvent::AddListener(IBattleUI::CloseReliveUI, [] { CloseEach(kReliveWindows); });

  ShowOn<PauseUI>(IBattleUI::ShowPauseUI);
  GameEvent::AddListener(IBattleUI::ShowReliveUI, ShowReliveUI);
  GameEvent::AddListener(IBattleUI::ShowBattleResultUI, ShowBattleResultUI);
  GameEvent::AddListener(IBattleUI::ShowWaitOtherUI, ShowWaitOtherUI);
  // Given a method, ShowOn takes the window's class from it and passes the event's arguments to
  // it. The method's parameters must therefore fit the event.
  ShowOn(IBattleUI::OnEnterStageLeftTime, &NextStageCountDownUI::Init);

  GameEvent::AddListener(IBattleUI::ShowRandomSkillUI, ShowRandomSkillUI);
  GameEvent::AddListener(IBattleUI::ChooseRandomSkillId, ChooseRandomSkillId);
  ShowOn(IBattleUI::ShowEvilRandomSkillUI, &EvilRandomSkillUI::Init);
  ShowOn(IBattleUI::ShowMysteriousLadyBossUI, &MysteriousLadyBossUI::Init);
  ShowOn(IBattleUI::ShowMonkRandomSkillUI, &MonkRandomSkillUI::Init);
  // Of the windows opened here for stage events, this one also has a closing event to itself. The
  // others are closed through the lists.
  CloseOn<MonkRandomSkillUI>(IBattleUI::CloseMonkRandomSkillUI);

  ShowOn(IBattleUI::OnShowFigthChange, &FightChangeUI::ShowFight);
}

}  // namespace TzGame
