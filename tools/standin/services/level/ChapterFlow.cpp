#include "standin/services/level/ChapterFlow.h"

#include "BattleCore/kernel/config/BattleLevelConfigMgr.h"
#include "BattleCore/levels/LevelData.h"
#include "GameProto/ResDef/LevelMapGroupConfig.h"
#include "GameProto/ResDef/MapConfig.h"
#include "GameProto/net/BattleStatus.h"
#include "standin/services/level/BattlePlayer.h"
#include "standin/services/level/ChapterMode.h"
#include "standin/services/level/ChapterProgress.h"
#include "standin/services/level/LevelEvents.h"
#include "standin/services/level/StageCheck.h"

namespace StandIn::ChapterFlow {
namespace {

using namespace ResDef;

constexpr size_t kMostEventsOfStage = 5;
constexpr size_t kMostRewardsShown = 64;

const ChapterMode& ModeIn(const Player& player) { return ModeOf(player.GetServer(), player.Kept<ChapterRun>().Row()); }

int32_t DrawMap(Player& player, const LevelBaseConfig& stage) {
  const auto maps = Table<LevelMapGroupConfig>().Where(&LevelMapGroupConfig::GroupID, stage.LevelGroupID);
  return static_cast<int32_t>(
      Require(player.Luck().ByWeight(maps, &LevelMapGroupConfig::Weight), "本关没有地图")->MapID);
}

// The map itself when there is none of its size.
int32_t MapWithoutMonstersLike(int32_t mapId) {
  const MapConfig& own = Require(Table<MapConfig>().Get(mapId), Refusal::ServerFault);
  for (const MapConfig& map : Table<MapConfig>()) {
    if (map.Width != own.Width || map.Height != own.Height) continue;
    const auto layout = BattleCore::BattleLevelConfigMgr::Instance().LoadLevelData(map.LevelCfgPath);
    if (layout && layout->m_Monsters.empty()) return static_cast<int32_t>(map.MapID);
  }
  return mapId;
}

void PushStage(Player& player, int32_t mapId, int32_t seed, uint32_t startTime) {
  ChapterRun& run = player.Kept<ChapterRun>();
  net::CSLevelNotifyEnterStage push = {
      .Chapter = run.chapter,
      .Stage = run.stage,
      .MapID = mapId,
      .LevelID = static_cast<int32_t>(run.StageRow().LevelID),
      .RandSeed = seed,
      .PlayerData = {ChapterPlayerOf(player)},
      .BattleStatus = static_cast<int32_t>(net::BattleStatus::BATTLE_STATUS_START_STAGE),
      .StartTime = startTime};
  ModeIn(player).PrepareStage(player, push);
  if (run.IsStageWon()) {
    push.BattleStatus = static_cast<int32_t>(net::BattleStatus::BATTLE_STATUS_FIN_STAGE);
    ++push.Stage;
    push.IsCurrStageAutoFin = 1;
    push.MapID = MapWithoutMonstersLike(push.MapID);
  }
  run.open = {.push = push};
  player.PushAfter(std::move(push));
}

// Nobody checks a report, so it can't give back what the stage began without.
void TakeReport(const net::CSLevelReportActorRunData& report, net::CSLevelActorRunData& state) {
  const auto lower = [](int32_t& kept, int32_t reported) { kept = std::min(kept, std::max(reported, 0)); };
  state.Hp = report.Hp;
  lower(state.Mp, report.Mp);
  lower(state.AutoReliveNum, report.AutoReliveNum);
  lower(state.Shield, report.Shield);
  lower(state.NoDeathCount, report.NoDeathCount);
}

void CountResult(Player& player, const Replay& replay) {
  ChapterRun& run = player.Kept<ChapterRun>();
  run.lastResult = replay.result.PlayerRunData[0];
  run.open.report.reset();
  CarryOver(run.lastResult, run.hero.state);
  Rewards::Add(run.booty, run.lastResult.BootyAwardList);
  run.damage += int64_t{run.lastResult.MaxDamageCount} * IntParam(FuncIdDef::RecordMaxDamage) + run.lastResult.Damage;
  if (replay.verdict != net::CSBattleCheckResult::CS_BATTLE_CHECK_OK) return;
  run.clearedCount = run.stage + 1;
  player.Did({Deed::kWonStage, 1, run.chapter.ChapterID});
}

net::CSFinChapterStatDataEntry StatisticsOf(const Player& player, int64_t damage) {
  const net::CSRoleBaseData& base = player.Base();
  const int64_t block = std::max(IntParam(FuncIdDef::RecordMaxDamage), 1);
  return {.RoleID = base.RoleID,
          .WorldID = base.WorldID,
          .RoleName = base.RoleName,
          .BodyType = static_cast<uint8_t>(base.BodyType),
          .MaxDamageCount = static_cast<int32_t>(damage / block),
          .TotalDamage = static_cast<int32_t>(damage % block),
          .Head = base.Head,
          .HeadSex = base.HeadSex,
          .HeadURL = base.HeadURL,
          .HeadFrame = base.HeadFrame};
}

}  // namespace

void Start(Player& player, const net::ChapterInfo& chapter) {
  const ChapterConfig& row = ChapterRow(chapter);
  if (player.Kept<ChapterRun>().IsUnderWay()) Finish(player);
  ModeOf(player.GetServer(), row).Admit(player, row);

  net::CSChapterDataEntry& progress = ProgressIn(player, chapter);
  ++progress.BattleCount;
  ++progress.DailyBattleCount;
  Require(row.DailyMaxBattleCount == 0 || progress.DailyBattleCount <= row.DailyMaxBattleCount, "今日挑战次数已用完");

  player.Kept<ChapterRun>() = {.chapter = chapter, .hero = {.state = BattlePlayerOf(player).ActorRunData}};
  OnChapterStarted.Run(player.GetServer(), player);
  BeginStage(player, 0);
}

void BeginStage(Player& player, int stage) {
  ChapterRun& run = player.Kept<ChapterRun>();
  run.stage = run.clearedCount = stage;
  LevelEvents::LeaveBehind(run);
  const int32_t mapId = DrawMap(player, run.StageRow());
  PushStage(player, mapId, static_cast<int32_t>(player.Luck().Below(INT32_MAX)), player.Now());
}

void EnterAgain(Player& player) {
  ChapterRun& run = player.Kept<ChapterRun>();
  Require(run.IsUnderWay() && !run.isStopped, "没有进行中的章节");
  if (run.open.report) TakeReport(*run.open.report, run.hero.state);
  PushStage(player, run.open.push.MapID, run.open.push.RandSeed, run.open.push.StartTime);
}

net::CSLevelFinStageRes WinStage(Player& player, const net::CSLevelFinStageClientData& claim) {
  CountResult(player, CheckStage(player, claim, StageEnd::Won));
  ChapterRun& run = player.Kept<ChapterRun>();
  net::CSLevelFinStageRes answer = {.MapID = static_cast<uint32_t>(run.open.push.MapID),
                                    .LevelID = run.StageRow().LevelID};
  for (const auto type : std::exchange(player.Kept<ExtraEvents>().types, {})) LevelEvents::Offer(player, type);
  ModeIn(player).OnStageWon(player, answer);

  net::CSFinStagePlayerData& hero = answer.PlayerList.push_back(
      {.RoleID = player.Id(), .ActorLevel = run.hero.level, .ActorExp = run.hero.exp, .RunData = run.hero.state});
  hero.EventList.assign(std::span(run.events).first(std::min(run.events.size(), kMostEventsOfStage)));
  return run.lastWin = answer;
}

// After the last gate the claim is that of a stage which has been counted.
void Stop(Player& player, const net::CSLevelFinStageClientData& claim) {
  ChapterRun& run = player.Kept<ChapterRun>();
  if (run.IsFighting()) CountResult(player, CheckStage(player, claim, StageEnd::WonOrStopped));
  run.isStopped = run.IsUnderWay();
}

void GrantRelive(Player& player) {
  ChapterRun& run = player.Kept<ChapterRun>();
  Require(run.IsFighting(), "现在无法复活");
  Require(++run.hero.reliveCount <= ModeIn(player).MaxRelives(run.Row()), "复活次数已用完");
  ++run.open.grantedRelives;
  run.open.isReliveUnused = true;
  // Should the game be closed now, he comes back with what he has paid for.
  if (run.open.report) TakeReport(*std::exchange(run.open.report, std::nullopt), run.hero.state);
  run.hero.state.Hp = run.open.push.PlayerData[0].PlayerData.AttrData.MaxHP;
}

net::CSFinChapterRes Finish(Player& player) {
  ChapterRun& run = player.Kept<ChapterRun>();
  net::CSFinChapterRes result = {.Chapter = run.chapter,
                                 .Stage = run.clearedCount,
                                 .BootyAwardList = run.booty,
                                 .PlayerStatDataList = {StatisticsOf(player, run.damage)},
                                 .MiJingScore = run.lastResult.MiJingScore,
                                 .IsFinChapter = run.IsAllCleared(),
                                 .GuardBlitzScore = run.lastResult.GuardBlitzCheckDataEntry.TotalScore};
  ModeIn(player).Finish(player, result);
  run = {};

  player.Grant(result.BootyAwardList);
  player.Did({result.IsFinChapter ? Deed::kWonChapter : Deed::kLostChapter, 1, result.Chapter.ChapterID});
  List<net::CSBootyAwardItem>& shown = result.BootyAwardList.AwardItem;
  shown.resize(std::min(shown.size(), kMostRewardsShown));
  return player.Kept<net::CSFinChapterRes>() = result;
}

}  // namespace StandIn::ChapterFlow
