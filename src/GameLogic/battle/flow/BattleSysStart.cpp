// The ways into a battle, which all meet in EnterLevel.
#include "BattleCore/verify/BattleHelper.h"
#include "Engine/Frame/Clock.h"
#include "Engine/Frame/Log.h"
#include "Engine/Model/Backdrop.h"
#include "GameBase/BaseConfigInfo.h"
#include "GameBase/services/DCrashTrace.h"
#include "GameBase/util/DEngineUtil.h"
#include "GameLogic/app/DLogger.h"
#include "GameLogic/app/ReportMilestone.h"
#include "GameLogic/app/RoutineMgr.h"
#include "GameLogic/app/TimeUtil.h"
#include "GameLogic/battle/flow/BattleCorePreCache.h"
#include "GameLogic/battle/flow/BattleRunData.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/battle/flow/LevelEntry.h"
#include "GameLogic/battle/relay/RelayBattleMgr.h"
#include "GameLogic/events/IBattleUI.h"
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/level/stage/LevelCfgMgr.h"
#include "GameLogic/level/stage/LevelMgr.h"
#include "GameLogic/level/stage/LevelNetMsgMgr.h"
#include "GameLogic/mainui/home/GuideSys.h"
#include "GameLogic/modes/pvp/PvpSys.h"
#include "GameLogic/scene/camera/CameraMgr.h"
#include "GameLogic/ui/Tip.h"
#include "GameLogic/ui/UISys.h"
#include "GameProto/ResDef/LevelBaseConfig.h"
#include "GameProto/net/BattleStatus.h"
#include "GameProto/net/CSLevelNotifyEnterStage.h"
#include "GameProto/net/CSPvpNotifyEnterBattle.h"
#include "GameProto/net/StageResult.h"
#include "QorProtoBase/GameError.h"

namespace TzGame {
namespace {

using BattleCore::LevelLogicType;

// Set by ChangeChapter for as long as the battle lasts; LeaveBattle returns to the rate of the
// home pages.
constexpr int kBattleFrameRate = 60;
// Stages count from 0, so this is the fourth.
constexpr int kReportedStage = 3;

// Chapters of other modes count as normal here. A match doesn't pass through this function:
// StartPvp sets its type itself.
LevelLogicType LogicTypeOf(int chapterId) {
  using enum ResDef::ChapterType;
  const LevelCfgMgr& levels = LevelCfgMgr::Instance();
  if (levels.IsModeChapter(chapterId, CHAPTER_TYPE_MIJING)) return LevelLogicType::MiJingLevelType;
  if (levels.IsModeChapter(chapterId, CHAPTER_TYPE_GUARD_BLITZ)) return LevelLogicType::GuardBlitzLevelType;
  return LevelLogicType::NormalLevelType;
}

// Gathers what the load needs from the server's message into a value of its own, because the stage
// may be entered long after the message was handled.
LevelEntry EntryOf(const net::CSLevelNotifyEnterStage& stage) {
  LevelEntry entry;
  entry.mapID = stage.MapID;
  entry.battleParam = {stage.RandSeed, stage.MonsterWeakenHpRatio, LogicTypeOf(stage.Chapter.ChapterID)};
  entry.isAutoFinish = stage.IsCurrStageAutoFin == 1;
  BattleCore::BattleHelper::ModeParamsFromCs(stage, entry.modes);
  // In a room every peer knows of no mode but hell, and all must start the same battle.
  if (stage.IsHaveRelayRoomInfo) entry.modes = {.m_hellMonsterExtAddParam = entry.modes.m_hellMonsterExtAddParam};
  return entry;
}

// The milliseconds of a clock that tests move by hand, so that their guide is always the same.
int GetGuideRandSeed() { return static_cast<int>(static_cast<int64_t>(Engine::Clock::Real() * 1000) % 1000); }

}  // namespace

// The common first step of each new chapter or server stage. It replaces m_chapter as a whole and
// empties the run data, so callers must set flags, start time and players after it. On false the
// old battle has been left and nothing may be entered.
bool BattleSys::ChangeChapter(const net::ChapterInfo& chapter, int stage) {
  const auto difficult = static_cast<ResDef::LevelDifficultType>(chapter.Difficult);
  const LevelCfgMgr& levels = LevelCfgMgr::Instance();
  const ResDef::ChapterConfig* config = levels.GetChapterCfg(chapter.ChapterID, difficult);
  if (config == nullptr) {
    BackToHome();
    DLogger::EditorFatal("章节配置:{0}读取失败", chapter.ChapterID);
    return false;
  }
  m_chapter = {.config = config, .stages = levels.GetLevelCfgs(chapter.ChapterID, difficult), .stage = stage};
  m_listRunData.clear();
  DEngineUtil::SetFrameRate(kBattleFrameRate);
  return true;
}

void BattleSys::StartLevel(const net::CSLevelNotifyEnterStage& stage) {
  // Noted before the chapter is looked up and apart from the run data, so that
  // ReportMissingRunData can show whom the server named even if the two differ.
  m_stageRoster = {TimeUtil::GetServerSeconds(), {}};
  for (const auto& player : stage.PlayerData) m_stageRoster.roleIds.push_back(player.PlayerData.BaseData.RoleID);

  const bool isStageWon = stage.BattleStatus == net::BattleStatus::BATTLE_STATUS_FIN_STAGE;
  // A stage that is already won comes with the number of the next: Stage 4 with FIN_STAGE enters
  // index 3 again, and isStageWon lets OnLevelEnd open its gate.
  if (!ChangeChapter(stage.Chapter, isStageWon ? stage.Stage - 1 : stage.Stage)) return;
  m_chapter.isStageWon = isStageWon;
  m_chapter.stageStartTime = stage.StartTime;
  for (const auto& player : stage.PlayerData) m_listRunData.emplace_back().InitData(stage.Chapter.ChapterID, player);
  // Asked again while the screen fades or the room is joined, the server would start this stage a second time.
  LevelMgr::Instance().StopResending();

  if (stage.IsHaveRelayRoomInfo) {
    // The relay hands this number back when the room is ready. If it was 1 and becomes 2, a late
    // answer to start 1 is refused by EnterLevelFromRelay.
    m_relayMgr->StartRelayLevel(++m_currBattleSeq, stage.RelayRoomInfo, EntryOf(stage));
  } else {
    EnterLevel(EntryOf(stage));
  }

  const bool isReported = BaseConfigInfo::LocalAreaType == LocalAreaType::TH && m_chapter.stage == kReportedStage;
  if (isReported && GuideSys::Instance().JustFinishGuide()) ReportMilestone("JustFinishGuideStartFourLevel");
}

// Takes the chapter from PvpSys, since the message names none, and goes through the relay in every
// case. The stage is entered later, by EnterLevelFromRelay.
void BattleSys::StartPvp(const net::CSPvpNotifyEnterBattle& match) {
  m_pvpRoster = {TimeUtil::GetServerSeconds(), {}};
  for (const auto& player : match.PlayerData) m_pvpRoster.roleIds.push_back(player.BattlePlayData.BaseData.RoleID);

  const ResDef::ChapterConfig* chapter = PvpSys::Instance().GetPvpChapterCfg();
  if (chapter == nullptr || !ChangeChapter({chapter->ChapterID, chapter->Difficult}, 0)) return;
  for (const auto& player : match.PlayerData) {
    // The match brings just the role's play data. Wrapped like a stage's player at level 1, it can
    // go through the same InitData.
    net::CSActorBattleData fresh;
    fresh.PlayerData = player.BattlePlayData;
    fresh.ActorLevel = 1;
    m_listRunData.emplace_back().InitData(chapter->ChapterID, fresh);
  }

  LevelEntry entry;
  entry.mapID = match.MapID;
  entry.battleParam = {.randSeed = match.RandSeed, .levelType = LevelLogicType::PVPLevelType};
  m_relayMgr->StartRelayLevel(++m_currBattleSeq, match.RelayRoomInfo, std::move(entry));
}

// The players are moved in after ChangeChapter, which would otherwise clear them.
bool BattleSys::StartClientOnly(const net::ChapterInfo& chapter, int stage, std::vector<BattleRunData> players) {
  if (!ChangeChapter(chapter, stage)) return false;
  m_chapter.clientOnly = true;
  m_listRunData = std::move(players);
  return true;
}

void BattleSys::StartBattleClient(int chapterId, int mapId) {
  std::vector<BattleRunData> players(1);
  players.front().InitWithPlayerDataForClient();
  const net::ChapterInfo chapter{chapterId, static_cast<int>(ResDef::LevelDifficultType::DifficultNormal)};
  // Stage 0 is made current but not entered: StartNextLevelForClient raises it to 1 before it
  // enters.
  if (StartClientOnly(chapter, 0, std::move(players))) StartNextLevelForClient(mapId);
}

void BattleSys::StartNextLevelForClient(int mapId) {
  // Raised before the map is chosen, because GetRandomMapID reads the current stage.
  ++m_chapter.stage;
  LevelEntry entry;
  entry.mapID = mapId != 0 ? mapId : GetRandomMapID();
  // The seed lies between 0 and 999: a clock at 12.345 seconds gives 12345 milliseconds and so
  // 345.
  entry.battleParam.randSeed = GetGuideRandSeed();
  EnterLevel(std::move(entry));
}

// A start with an old number is logged and dropped, and the current battle stays as it is.
void BattleSys::EnterLevelFromRelay(uint32_t battleSeq, LevelEntry entry) {
  if (battleSeq == m_currBattleSeq) return EnterLevel(std::move(entry));
  DLogger::EditorFatal("battle seq not match: {0}, {1}", battleSeq, m_currBattleSeq);
}

void BattleSys::CancelLevelByRelay(uint32_t battleSeq) {
  if (battleSeq == m_currBattleSeq) {
    // Makes the cancelled number stale, so that an entry for it which still arrives is refused.
    // With number 5 cancelled the current one is 6.
    ++m_currBattleSeq;
    return StopBattle(FightEnd::Regular);
  }
  const std::string message = Format("Invalid battle seq: {0}, {1}", battleSeq, m_currBattleSeq);
  DCrashTrace::ReportException("CancelLevelByRelay", message, CallStack().ToString());
  DLogger::EditorFatal("{0}", message);
}

// Prepares at once what can be done behind the old picture, and leaves the change of stage to
// `load`, which the fade or loading screen receives. The chapter and the run data must be in place
// before the call.
void BattleSys::EnterLevel(LevelEntry entry) {
  if (!IsInBattle()) return;
  // A battle without the relay leaves its room, whose end is then no lost line.
  if (!entry.relay) m_relayMgr->Reset();
  IBattleUI::CloseAllBattleUI(/*leaveBattle=*/false);
  if (m_cameraMgr) m_cameraMgr->OnEnterBattle();
  // Has to precede the lambda, which moves `entry` away.
  CacheStage(entry);

  const auto load = [this, entry = std::move(entry)] {
    // The battle may have been left between showing the screen and this call.
    if (!IsInBattle()) return;
    LevelMgr::Instance().LeaveLevel();
    // At most one load runs at a time; an older one would go on working on the stage that is just
    // being replaced.
    m_loadRout.Stop();
    m_loadRout = RoutineMgr::Instance().StartGlobalRoutine("CortStartLevel", CortStartLevel(entry));
  };
  LevelMgr::Instance().IsInBattleScene() ? ICommUI::ShowFadeUI(load) : ICommUI::ShowLoadingUI(load);
}

// Gives the cache the map and the build of each player ahead of the load. Without a row for the
// stage there is no map resource to name, so nothing is cached.
void BattleSys::CacheStage(const LevelEntry& entry) const {
  const ResDef::LevelBaseConfig* stage = GetCurLevelBaseCfg();
  if (stage == nullptr) return;
  BattleCore::StartLevelParam param;
  param.m_mapID = entry.mapID;
  param.LevelType = entry.battleParam.levelType;
  for (const BattleRunData& player : m_listRunData) param.m_playerCreateParam.push_back(player.GetPlayerParam());
  BattleCorePreCache::StartCacheStage(param, stage->MapResIdx);
}

// `entry` is taken by value because the routine lives on over several frames, after the lambda
// that started it may be gone.
Routine BattleSys::CortStartLevel(LevelEntry entry) {
  LevelMgr& level = LevelMgr::Instance();
  level.SetStatus(LevelStatus::StatusLoading);
  // The cover is drawn before the long frames, and each of these has its own work.
  co_await NextFrame();
  UISys::Mgr().CloseAllWindow(CloseReason::Clear);
  // A replay has no main player whose HUD could be shown.
  if (!entry.visit) IBattleUI::ShowBattleMainUI();

  co_await NextFrame();
  // Starts as false, so that a StartLevel which doesn't get to its end counts as failed.
  bool isLoaded = false;
  Guarded([&] { isLoaded = level.StartLevel(entry); });
  // The first drawn frame begins to paint the stage.
  do {
    // At least one frame passes in either case. After a failure the loop ends there, as no
    // painting of this stage is to be awaited.
    co_await NextFrame();
  } while (isLoaded && Backdrop::isBeingPainted);
  // The screen is closed after a failure too, or it would cover the way home.
  ICommUI::CloseLoadingUI();
  ICommUI::OnLevelLoaded();
  if (isLoaded) co_return;
  // Through LeaveBattle this can stop m_loadRout, which is this very routine, so nothing that
  // waits for another frame follows it.
  AbandonStage();
  Tip(net::StageResult::kOutOfStep);
}

}  // namespace TzGame
