// The ways out of a battle, and back into one after the line was lost.
#include "GameBase/services/DResources.h"
#include "GameBase/util/DEngineUtil.h"
#include "GameLogic/app/Tr.h"
#include "GameLogic/battle/flow/BattleCoreSys.h"
#include "GameLogic/battle/flow/BattleRunData.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/battle/relay/RelayBattleMgr.h"
#include "GameLogic/battle/visual/ShootPointEffectNumCtrl.h"
#include "GameLogic/common/dialogs/MessageBox.h"
#include "GameLogic/events/IBattleLogic.h"
#include "GameLogic/events/IBattleUI.h"
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/events/ICustomBossUI.h"
#include "GameLogic/events/IFiveElementCellarUI.h"
#include "GameLogic/events/IPvpUI.h"
#include "GameLogic/events/IShouWeiShanJiUI.h"
#include "GameLogic/events/IXianYuanMainUI.h"
#include "GameLogic/level/events/LevelEventMgr.h"
#include "GameLogic/level/stage/LevelCfgMgr.h"
#include "GameLogic/level/stage/LevelMgr.h"
#include "GameLogic/level/stage/LevelNetMsgMgr.h"
#include "GameLogic/mainui/home/GuideSys.h"
#include "GameLogic/mainui/home/HomePages.h"
#include "GameLogic/modes/pvp/PvpNetMsgMgr.h"
#include "GameLogic/modes/xianyuan/XianYuanDataMgr.h"
#include "GameLogic/scene/camera/CameraMgr.h"
#include "GameLogic/ui/Tip.h"
#include "GameLogic/ui/UISys.h"
#include "GameLogic/ui/loading/LevelTransitionUI.h"
#include "GameProto/net/BattleStatus.h"
#include "GameProto/net/CSNotifyLevelRoomStatus.h"
#include "GameProto/net/CSNotifyUnFinishLevelData.h"
#include "GameProto/texts/BattleTexts.h"
#include "GameProto/texts/CommonTexts.h"

namespace TzGame {
namespace {

// In this status the player is looking at the result, so StopBattle sends no further request and
// SafeBackToHome refuses to leave.
bool IsShowingResult() { return LevelMgr::Instance().Status() == LevelStatus::StatusWaitExitHome; }

void CloseLoadingScreens() {
  ICommUI::CloseLoadingUI();
  UISys::Mgr().CloseWindow<LevelTransitionUI>();
}

void ClearSysMemory() {
  DResources::FreeCacheAndPool();
  DResources::UnloadUnusedAb(NeverExpireBundles::Unload);
}

}  // namespace

void BattleSys::OnLevelEnd() {
  // A match is started with stage 0 and has no gate to a next one, so the end of its stage ends
  // the battle.
  if (IsPvp()) return StopBattle(FightEnd::Regular);
  // StartLevel sets this when the server sent the stage as already finished; the gate then opens
  // without LevelMgr's usual end of a stage.
  if (m_chapter.isStageWon) return LevelMgr::Instance().OpenGate(true);
  LevelMgr::Instance().OnLevelEnd();
}

// `end` makes a difference in a match alone, where it picks between leaving and finishing. A
// client-only battle has nobody to tell, and other modes ask the server in the same way for both
// values.
void BattleSys::StopBattle(FightEnd end) {
  if (IsClientOnly()) {
    LeaveBattle();
  } else if (IsPvp()) {
    m_relayMgr->Reset();
    PvpNetMsgMgr& pvp = PvpNetMsgMgr::Instance();
    end == FightEnd::Failed ? pvp.PvpBattleLeaveReq() : pvp.PvpBattleFinReq();
  } else if (!IsShowingResult()) {
    LevelNetMsgMgr& server = LevelNetMsgMgr::Instance();
    // Failing the stage is tried first; when that yields no request, the whole chapter is finished
    // instead.
    std::optional<net::CSPkg> request = server.SendStageFailReq();
    if (!request) request = server.FinChapterReq();
    // Giving up from the dialog in ProcessUnFinishLevel comes here after the battle was left, and
    // then no stage is there to wait for the answer.
    if (IsInBattle()) LevelMgr::Instance().SetWaitFinStageReq(*request);
    m_relayMgr->Reset();
  }
  m_curLevelFightBossAtkValue = 0;
}

void BattleSys::LeaveBattle(AfterBattle next) {
  // Stopped before anything is torn down, or a load still under way could go on to start its stage
  // in the middle of it.
  m_loadRout.Stop();
  BattleCoreSys::Instance().DestroyBattle();
  LevelMgr::Instance().LeaveLevel();
  m_relayMgr->Reset();
  m_battleGMList.clear();

  CloseLoadingScreens();
  IBattleUI::CloseBattleResultUI();
  IBattleUI::CloseAllBattleUI(/*leaveBattle=*/true);
  ClearSysMemory();
  // At a logout it would only begin to announce things, and ask a server that no longer answers.
  if (next == AfterBattle::Home) ICommUI::ShowGameMainUI();
  GuideSys::Instance().GuideOverFirstOpenMainUI();
  if (next == AfterBattle::Home) ReopenModeWindow();

  // Cleared after ReopenModeWindow, which reads the chapter's type from it. From here on
  // IsInBattle() is false, also for the listeners of OnLeaveBattle below.
  m_chapter = {};
  XYSkillList.clear();
  m_listRunData.clear();
  m_curLevelFightBossAtkValue = 0;
  PlayerCountCache = 0;
  // Takes back the battle frame rate that ChangeChapter has set.
  DEngineUtil::SetFrameRate(HomePages::kFrameRate);
  IBattleLogic::OnLeaveBattle();
  ShootPointEffectNumCtrl::Instance().OnLeaveBattle();
  if (m_cameraMgr) m_cameraMgr->OnLeaveBattle();
}

// Needs m_chapter still filled. A chapter has one type, so at most one window opens, and a normal
// chapter opens none.
void BattleSys::ReopenModeWindow() const {
  if (IsWorldBoss()) IBattleUI::ShowWorldBossMainUI(/*show=*/true);
  if (IsPvp()) IPvpUI::ShowPvpMainUI();
  if (IsCustomBoss()) ICustomBossUI::ShowCustomBossUI();
  if (IsWuXingBoss()) IFiveElementCellarUI::ShowFiveElementCellarUI();
  if (IsGuardBlitz()) IShouWeiShanJiUI::ShowShouWeiShanJiUI();
  if (IsXianYuanBoss()) IXianYuanMainUI::ShowXianYuanUI(XianYuanDataMgr::Instance().ChallangeXianYuanID());
}

// Unlike SafeBackToHome this leaves even while the result is shown.
void BattleSys::BackToHome() {
  if (IsInBattle()) LeaveBattle();
}

// The return value tells whether the battle was really left, so that callers add their message or
// query just in that case.
bool BattleSys::SafeBackToHome() {
  if (!IsInBattle() || IsShowingResult()) return false;
  LeaveBattle();
  return true;
}

void BattleSys::AbandonStage() {
  // Read before leaving, because LeaveBattle resets m_chapter and IsClientOnly() would then be
  // false for the guide too.
  const bool serverKnowsIt = !IsClientOnly();
  if (SafeBackToHome() && serverKnowsIt) LevelNetMsgMgr::Instance().QueryUnFinishBattle();
}

void BattleSys::OnFinChapterFailed(const net::ProtoResult& result) {
  if (SafeBackToHome()) Tip(result);
}

// Compares the room as the server sees it with the stage on screen. Another chapter or a finished
// one is abandoned, the same stage goes on, and another stage of the same chapter is left and
// entered anew by request.
void BattleSys::CheckServerStatusMatch(const net::CSNotifyLevelRoomStatus& room) {
  using enum net::BattleStatus;
  // During loading the client's stage is not yet settled, and a client-only battle has no room to
  // be compared with.
  if (!IsInBattle() || IsClientOnly() || !LevelMgr::Instance().IsLoadedStatus()) return;

  const bool isOver = room.BattleStatus == BATTLE_STATUS_FIN_CHAPTER || room.BattleStatus == BATTLE_STATUS_FREE;
  const bool isOurs =
      room.Chapter.ChapterID == m_chapter.config->ChapterID && room.Chapter.Difficult == m_chapter.config->Difficult;
  if (isOver || !isOurs) return AbandonStage();

  // With FIN_STAGE the number is one ahead of the stage that was fought: Stage 4 means index 3
  // here. StartLevel converts in the same way, and the two must agree, or a matching stage would
  // be left and entered again.
  const int stage = room.BattleStatus == BATTLE_STATUS_FIN_STAGE ? room.Stage - 1 : room.Stage;
  if (stage == m_chapter.stage) return LevelMgr::Instance().Events().OnLineBack();
  LeaveBattle();
  LevelNetMsgMgr::Instance().ReqForceReEnterStage();
}

void BattleSys::ProcessUnFinishLevel(const net::CSNotifyUnFinishLevelData& unfinished) {
  using namespace TextDefine;
  // Whatever is still running is left first, so both buttons of the dialog start from home.
  BackToHome();
  const bool isXiangYang =
      LevelCfgMgr::Instance().IsModeChapter(unfinished.Chapter.ChapterID, ChapterType::CHAPTER_TYPE_XY);
  MessageBox::Show(
      Tr(ID_LABEL_CHALLENGE_TITLE), Tr(isXiangYang ? ID_LABEL_XY_UNFINISH_TEXT : ID_LABEL_CHALLENGE_CONTENT),
      Tr(ID_LABEL_GO_CHALLENGE), Tr(ID_LABEL_GIVEUP_CHALLENGE),
      [] { LevelNetMsgMgr::Instance().RequestContinueChapter(); }, [this] { GiveUpChallenge(); });
}

}  // namespace TzGame
