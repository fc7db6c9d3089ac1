// Chapters, from the choice to the result. The client sends the requests that move a stage on until it is answered, so
// each of them is answered again as before, and neither pays nor advances twice.
#include "GameProto/ResDef/ReliveCostConfig.h"
#include "GameProto/net/BattleStatus.h"
#include "GameProto/net/CSNotifyEnterStageLeftTime.h"
#include "GameProto/net/CSReportLevelRunDataReq.h"
#include "GameProto/net/ChapterMessages.h"
#include "GameProto/net/StageMessages.h"
#include "GameProto/net/StageResult.h"
#include "standin/Login.h"
#include "standin/services/level/ChapterFlow.h"
#include "standin/services/level/ChapterMode.h"
#include "standin/services/level/ChapterProgress.h"
#include "standin/services/modes/pvp/PvpMatches.h"
#include "standin/services/relay/RelayRooms.h"
#include "standin/services/social/Teams.h"

namespace StandIn {
namespace {

const ChapterRun& RunOf(const Player& player) { return player.Kept<ChapterRun>(); }

// After a login, with a chapter that he has left open. Another would end it before he is asked.
bool IsAboutToBeAsked(const Player& player) {
  const uint32_t login = player.Base().LastLoginTime;
  const ChapterRun& run = RunOf(player);
  return run.IsUnderWay() && run.open.push.StartTime < login && player.Now() <= login + kSecondsUntilHome;
}

// His team is fighting, and another chapter would take him out of it.
bool IsInTeamFight(const Player& player) {
  const ChapterRun& run = RunOf(player);
  return !run.team.empty() && !run.isStopped && RelayRooms::IsOpen(player.GetServer(), run.open.push.RelayRoomInfo);
}

net::CSStartChapterRes StartChapter(Player& player, const net::CSStartChapterReq& request) {
  Require(!IsInPvp(player), "论剑期间无法挑战章节");
  Require(!IsAboutToBeAsked(player), "上次的挑战尚未了结");
  Require(!IsInTeamFight(player), "你的队伍已经出发");
  const Team* team = TeamOf(player);
  if (team != nullptr && team->IsFor(request.Chapter)) {
    StartTogether(player);
  } else {
    ChapterFlow::Start(player, request.Chapter);
  }
  return {.Chapter = request.Chapter};
}

net::CSStartChapterRes ContinueChapter(Player& player, const net::CSContinueChapterReq&) {
  ChapterFlow::EnterAgain(player);
  return {.Chapter = RunOf(player).chapter, .Stage = RunOf(player).stage};
}

net::CSLevelFinStageRes FinishStage(Player& player, const net::CSLevelFinStageReq& request) {
  const ChapterRun& run = RunOf(player);
  const bool isOfLastWin =
      !run.lastWin.PlayerList.empty() && request.ClientData.StartParam.Progress == run.clearedCount - 1;
  if (isOfLastWin) return ChapterFlow::LastWin(player);
  Require(run.IsFighting(), net::StageResult::kOutOfStep);
  return ChapterFlow::WinStage(player, request.ClientData);
}

void PassGate(Player& player, const net::CSLevelOpenNextStageReq& request) {
  ChapterRun& run = player.Kept<ChapterRun>();
  if (run.IsFighting() && run.stage > 0) return player.PushAfter(run.open.push);
  Require(run.IsStageWon() && !run.isStopped && !run.IsAllCleared(), net::StageResult::kOutOfStep);
  // Only hell's gates have types; the others send 0.
  const List<int32_t>& gates = run.lastWin.StageTypeList;
  ChapterFlow::EnterGate(player,
                         std::ranges::count(gates, request.SelectStageType) > 0 ? request.SelectStageType : gates[0]);
}

// The result window adds the gain to the values that the role had before.
net::CSFinChapterRes FinishChapter(Player& player, const net::CSFinChapterReq&) {
  player.TellChangesLast();
  if (RunOf(player).IsUnderWay()) return ChapterFlow::Finish(player);
  const auto& last = std::as_const(player).Kept<net::CSFinChapterRes>();
  Require(!last.PlayerStatDataList.empty(), "没有进行中的章节");
  return last;
}

void PayForRelive(Player& player, const net::CSLevelReliveReq& request) {
  using enum ResDef::CurrencyType;
  const ChapterRun& run = RunOf(player);
  Require(run.IsFighting() && request.Stage == run.stage && request.MapID == run.open.push.MapID, "现在无法复活");
  if (run.open.isReliveUnused) return;  // he has not got the answer, and asks again
  ChapterFlow::GrantRelive(player);
  if (player.Balance(CURRENCY_FREERELIVE) > 0) return player.Pay(CURRENCY_FREERELIVE, 1);
  const auto* cost = Table<ResDef::ReliveCostConfig>().Find(run.hero.reliveCount);
  if (cost != nullptr) player.Pay(CURRENCY_DIAMOND, cost->Diamond);
}

void NoteReport(Player& player, const net::CSLevelReportActorRunData& report) {
  if (!RunOf(player).IsFighting()) return;
  OpenStage& stage = player.Kept<ChapterRun>().open;
  stage.report = report;
  stage.isReliveUnused = false;
}

// A fight that has been stopped can't go on, so its result comes instead of the question.
void OfferUnfinishedChapter(Player& player) {
  const ChapterRun& run = RunOf(player);
  if (run.isStopped) return player.Push(FinishChapter(player, {}));
  if (run.IsUnderWay()) player.Push(net::CSNotifyUnFinishLevelData{.Chapter = run.chapter, .Stage = run.stage});
}

void ForgetGoneMates(Player& player) {
  const auto isGone = [&server = player.GetServer()](uint64_t roleId) { return server.IsGone(roleId); };
  ChapterRun& run = player.Kept<ChapterRun>();
  std::erase_if(run.team, isGone);
  std::erase_if(run.damageOf, [&](const auto& entry) { return isGone(entry.first); });
}

void OfferChapterOnceHome(Player& player) {
  if (!RunOf(player).IsUnderWay()) return;
  player.Later(kSecondsUntilHome, [seed = RunOf(player).open.push.RandSeed](Player& later) {
    if (later.GetRole().isInGame && RunOf(later).open.push.RandSeed == seed) OfferUnfinishedChapter(later);
  });
}

// Without a chapter nothing is said: he may be in the guide, or still waiting for a result, which he asks for again.
void TellRoomStatus(Player& player) {
  using enum net::BattleStatus;
  const ChapterRun& run = RunOf(player);
  if (!run.IsUnderWay()) return;
  const net::CSLevelNotifyEnterStage& stage = run.open.push;
  const bool isRoomGone = stage.IsHaveRelayRoomInfo && !RelayRooms::IsOpen(player.GetServer(), stage.RelayRoomInfo);
  if (isRoomGone && !run.isStopped) return ChapterFlow::EnterAgain(player);
  player.Push(net::CSNotifyLevelRoomStatus{
      .Chapter = run.chapter,
      .Stage = run.clearedCount,
      .MapID = run.open.push.MapID,
      .LevelID = run.open.push.LevelID,
      .BattleStatus = static_cast<int32_t>(run.IsStageWon() ? BATTLE_STATUS_FIN_STAGE : BATTLE_STATUS_START_STAGE)});
  if (run.open.isInGate || run.open.nextStageTime <= player.Now()) return;
  player.Push(net::CSNotifyEnterStageLeftTime{run.open.nextStageTime - player.Now()});
}

void ResetDailyChapterCounts(Player& player) {
  for (net::CSChapterDataEntry& progress : player.Data().LevelData.ChapterDataList) {
    progress.DailyBattleCount = progress.DailyMaxStage = 0;
  }
}

}  // namespace

void RegisterChapterService(Server& server) {
  SetChapterMode(server, ResDef::ChapterType::CHAPTER_TYPE_NORMAL, std::make_shared<ChapterMode>());

  Serve<net::CSStartChapterReq>(server, StartChapter);
  Serve<net::CSLevelFinStageReq>(server, FinishStage);
  Serve<net::CSLevelOpenNextStageReq>(server, PassGate);
  Serve<net::CSLevelFailStageReq>(
      server, [](Player& player, const auto& request) { ChapterFlow::Stop(player, request.ClientData); });
  Serve<net::CSFinChapterReq>(server, FinishChapter);
  Serve<net::CSLevelReliveReq>(server, PayForRelive);
  Serve<net::CSContinueChapterReq>(server, ContinueChapter);
  Serve<net::CSForceEnterStageReq>(server, [](Player& player, const auto&) { ChapterFlow::EnterAgain(player); });
  Serve<net::CSQueryUnFinishLevelData>(server, [](Player& player, const auto&) { OfferUnfinishedChapter(player); });
  // Not through Serve, which would answer it.
  server.Game().On<net::CSReportLevelRunDataReq>(
      [&server](GameSession& session, const net::CSReportLevelRunDataReq& request) {
        Role* role = session.State<Login>().role;
        if (role != nullptr) server.Act(*role, [&](Player& player) { NoteReport(player, request.ActorRunData); });
      });

  OnNewRole(server, RefreshUnlocks);
  BeforeLogin(server, RefreshUnlocks);  // the tables may have grown
  BeforeLogin(server, ForgetGoneMates);
  OnDeed(server, [](Player& player, const Deed& deed) {
    if (deed.kind == Deed::kLevelled) RefreshUnlocks(player);
  });
  OnLogin(server, OfferChapterOnceHome);
  OnReconnect(server, TellRoomStatus);
  OnNewDay(server, ResetDailyChapterCounts);
}

}  // namespace StandIn
