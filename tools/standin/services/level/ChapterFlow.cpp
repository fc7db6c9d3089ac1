/*
 * Leads a player and his team through a chapter: start, stage after stage, gate, win, relive, stop
 * and finish. Each fighter has his own ChapterRun, which holds the open stage, his hero's state,
 * the booty and the damage of all. Start lets everyone join and begins the first stage; WinStage
 * checks the claim by a replay and counts it for each fighter; EnterGate then leads to the next
 * stage, at once or after a wait. Finish pays out and clears the run. What differs between kinds
 * of chapter is asked of the ChapterMode.
 */
#include "standin/services/level/ChapterFlow.h"

#include "BattleCore/kernel/config/BattleLevelConfigMgr.h"
#include "BattleCore/levels/LevelData.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/FuncIdDef.h"
#include "GameProto/ResDef/LevelMapGroupConfig.h"
#include "GameProto/ResDef/MapConfig.h"
#include "GameProto/net/BattleStatus.h"
#include "GameProto/net/CSNotifyEnterStageLeftTime.h"
#include "standin/services/level/BattlePlayer.h"
#include "standin/services/level/ChapterMode.h"
#include "standin/services/level/ChapterProgress.h"
#include "standin/services/level/LevelEvents.h"
#include "standin/services/level/StageCheck.h"
#include "standin/services/relay/RelayRooms.h"

namespace StandIn::ChapterFlow {
namespace {

using namespace ResDef;

constexpr size_t kMostEventsOfStage = 5;
constexpr size_t kMostRewardsShown = 64;

const ChapterMode& ModeIn(const Player& player) { return ModeOf(player.GetServer(), player.Kept<ChapterRun>().Row()); }

// Draws by weight among the maps of the stage's group; a group without a map is refused.
int32_t DrawMap(Player& player, const LevelBaseConfig& stage) {
  const auto maps = Table<LevelMapGroupConfig>().Where(&LevelMapGroupConfig::GroupID, stage.LevelGroupID);
  return static_cast<int32_t>(
      Require(player.Luck().ByWeight(maps, &LevelMapGroupConfig::Weight), "本关没有地图")->MapID);
}

bool HasMonsters(const MapConfig& map) {
  const auto layout = BattleCore::BattleLevelConfigMgr::Instance().LoadLevelData(map.LevelCfgPath);
  // A layout that can't be loaded counts as having monsters, so such a map is never chosen as an
  // empty one.
  return !layout || !layout->m_Monsters.empty();
}

// One of its size, of the same look if there is any; the map itself when there is none.
int32_t MapWithoutMonstersLike(int32_t mapId) {
  const MapConfig& own = Require(Table<MapConfig>().Get(mapId), Refusal::ServerFault);
  if (!HasMonsters(own)) return mapId;
  const MapConfig* found = nullptr;
  // The first empty map of the same size and background wins at once. Failing that, the first of
  // the same size is remembered, so the order of the table decides.
  for (const MapConfig& map : Table<MapConfig>()) {
    if (map.Width != own.Width || map.Height != own.Height || HasMonsters(map)) continue;
    const bool looksAlike = std::ranges::equal(map.BackgroundPath, own.BackgroundPath);
    if (looksAlike) return static_cast<int32_t>(map.MapID);
    if (found == nullptr) found = &map;
  }
  return found ? static_cast<int32_t>(found->MapID) : mapId;
}

// The battle that the clients will fight.
net::CSRoomInfo OpenRoom(Player& leader, const net::CSLevelNotifyEnterStage& push) {
  const ChapterRun& run = leader.Kept<ChapterRun>();
  net::CSBattleLevelStartParam battle = StartRecordOf(push);
  battle.Progress = run.stage;
  return RelayRooms::Open(leader.GetServer(), battle, ModeIn(leader).MaxRelives(run.Row()));
}

// Sends one and the same push to all fighters and keeps it in each run. Map and seed come from the
// caller, so that EnterAgain can set up the same battle once more.
void PushStage(Player& player, int32_t mapId, int32_t seed) {
  std::vector<Player> fighters = FightersOf(player);
  Player& leader = fighters.front();
  const ChapterRun& run = leader.Kept<ChapterRun>();
  // The old room is found only through the kept push, which is overwritten below, so it must be
  // closed before that.
  RelayRooms::Close(player.GetServer(), run.open.push.RelayRoomInfo);
  net::CSLevelNotifyEnterStage push = {
      .Chapter = run.chapter,
      .Stage = run.stage,
      .MapID = mapId,
      .LevelID = static_cast<int32_t>(run.StageRow().LevelID),
      .RandSeed = seed,
      .BattleStatus = static_cast<int32_t>(net::BattleStatus::BATTLE_STATUS_START_STAGE),
      .StartTime = player.Now()};
  for (const Player& fighter : fighters) push.PlayerData.push_back(ChapterPlayerOf(fighter));
  // The mode gets the push with all fighters in it, and before the map and the room are settled,
  // so that its changes still reach both.
  ModeIn(leader).PrepareStage(leader, push);
  // The client reports the win once more, and so hears again of the events that are still open.
  if (run.IsStageWon()) push.IsCurrStageAutoFin = 1;
  // Holds for the flag whether it was set above or by the mode. The map must be final before
  // OpenRoom, which takes its start record from the push.
  if (push.IsCurrStageAutoFin) push.MapID = MapWithoutMonstersLike(push.MapID);
  // Only a team needs a relay room; whoever fights alone gets the push without one.
  if (fighters.size() > 1) {
    push.IsHaveRelayRoomInfo = 1;
    push.RelayRoomInfo = OpenRoom(leader, push);
  }
  for (Player& fighter : fighters) {
    const bool isHere = fighter.GetServer().IsConnected(fighter.Id());
    // Assigning the whole of open also clears what belonged to the last stage, such as the report,
    // the wait in the gate and the granted relives.
    fighter.Kept<ChapterRun>().open = {.push = push, .hasBegunWithoutHim = !isHere};
    fighter.PushAfter(push);
  }
}

// Nobody checks a report, so it can't give back what the stage began without.
void TakeReport(const net::CSLevelReportActorRunData& report, net::CSLevelActorRunData& state) {
  // Values can only go down, and not below 0: from a kept 50, a report of 80 leaves 50, one of 20
  // gives 20 and one of -5 gives 0.
  const auto lower = [](int32_t& kept, int32_t reported) { kept = std::min(kept, std::max(reported, 0)); };
  state.Hp = report.Hp;
  lower(state.Mp, report.Mp);
  lower(state.AutoReliveNum, report.AutoReliveNum);
  lower(state.Shield, report.Shield);
  lower(state.NoDeathCount, report.NoDeathCount);
}

void TellOpenEvents(const ChapterRun& run, net::CSFinStagePlayerData& hero) {
  hero.EventList.assign(std::span(run.events).first(std::min(run.events.size(), kMostEventsOfStage)));
}

// Books a replay into the run of one fighter. The damage of all fighters goes into his run, for
// the statistics at the end, but state and booty come from his own result.
void CountResult(Player& player, const Replay& replay) {
  ChapterRun& run = player.Kept<ChapterRun>();
  for (const net::CSBattlePlayerRunData& result : replay.result.PlayerRunData) {
    // Damage comes in full blocks and a rest: with blocks of 1000000, a count of 3 and a rest of
    // 25 make 3000025. The count is widened first, so that the product doesn't overflow 32 bits.
    run.damageOf[result.RoleID] +=
        int64_t{result.MaxDamageCount} * IntParam(FuncIdDef::RecordMaxDamage) + result.Damage;
    if (result.RoleID == player.Id()) run.lastResult = result;
  }
  run.fightSeconds = replay.seconds;
  // The checked result takes the place of the report, which would otherwise be applied over it in
  // EnterAgain.
  run.open.report.reset();
  CarryOver(run.lastResult, run.hero.state);
  Rewards::Add(run.booty, run.lastResult.BootyAwardList);
  // A battle that was stopped short has now given its damage, state and booty, but it clears no
  // stage and is no deed.
  if (replay.verdict != net::CSBattleCheckResult::CS_BATTLE_CHECK_OK) return;
  // BeginStage sets both numbers equal, so clearedCount runs ahead of stage only from the win
  // until the next stage begins.
  run.clearedCount = run.stage + 1;
  // Damage by any of the fighters is enough. Without it, Finish reports stage 0 however many
  // stages were passed.
  run.hasWonFight = std::ranges::any_of(run.damageOf, [](const auto& entry) { return entry.second > 0; });
  player.Did({Deed::kWonStage, 1, run.chapter.ChapterID});
}

net::CSFinChapterStatDataEntry StatisticsOf(const Player& player, int64_t damage) {
  const net::CSRoleBaseData& base = player.Base();
  // Splits the damage the way that CountResult puts it together: 3000025 becomes 3 blocks of
  // 1000000 and a rest of 25. At least 1, as it is a divisor.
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

// The mode may look who leads. The computer's roles pay nothing and make no progress.
void JoinChapter(Player& player, const net::ChapterInfo& chapter, const std::vector<uint64_t>& team) {
  const ChapterConfig& row = ChapterRow(chapter);
  // The old chapter is finished properly first, because the next line overwrites its run and with
  // it the booty not yet granted.
  if (player.Kept<ChapterRun>().IsUnderWay()) Finish(player);
  ChapterRun& run = player.Kept<ChapterRun>() = {.chapter = chapter, .team = team};
  if (!IsComputer(player)) {
    const ChapterMode& mode = ModeOf(player.GetServer(), row);
    mode.Admit(player, row);
    net::CSChapterDataEntry& progress = ProgressIn(player, chapter);
    ++progress.BattleCount;
    ++progress.DailyBattleCount;
    const int limit = mode.MaxBattlesToday(player, row);
    // The battle that is just beginning is already counted: with a limit of 3 the third passes and
    // the fourth is refused. A limit of 0 means none.
    Require(limit == 0 || progress.DailyBattleCount <= limit, "今日挑战次数已用完");
  }
  // Takes the state of a fresh hero, at full HP, into the run; from here on each stage carries it
  // further.
  run.hero.state = BattlePlayerOf(player).ActorRunData;
  OnChapterStarted.Run(player.GetServer(), player);
}

// They go on without him; the computer's roles fight only beside a real one.
void LeaveMates(Player& player) {
  ChapterRun& own = player.Kept<ChapterRun>();
  if (own.team.empty()) return;
  // Collected before the team is changed below, since the run is where the team is kept.
  std::vector<Player> mates = FightersOf(player);
  std::erase_if(mates, [&](const Player& fighter) { return fighter.Id() == player.Id(); });
  // True as well when no mate is left at all. If only the computer's roles remain, their runs are
  // cleared and the room is closed; otherwise the room stays open for the real players who fight
  // on.
  const bool isOver = std::ranges::all_of(mates, IsComputer);
  if (isOver) RelayRooms::Close(player.GetServer(), own.open.push.RelayRoomInfo);
  for (Player& mate : mates) {
    ChapterRun& run = mate.Kept<ChapterRun>();
    if (isOver) {
      run = {};
    } else {
      std::erase(run.team, player.Id());
    }
  }
  // Last, so that the player's own run no longer points to mates who have gone on without him.
  own.team.clear();
}

bool IsInGate(const Player& fighter) { return fighter.Kept<ChapterRun>().open.isInGate; }

// One whose line is lost may come back, but only for what he would lose, and nobody waits for him at each stage.
bool IsAwaited(const Player& fighter) {
  const ChapterRun& run = fighter.Kept<ChapterRun>();
  if (run.open.isInGate) return false;
  if (fighter.GetServer().IsConnected(fighter.Id())) return true;
  const bool mayComeBack = fighter.GetRole().isInGame && !run.open.hasBegunWithoutHim;
  return mayComeBack && LevelEvents::WouldLeaveOneBehind(run);
}

// Looks round every second, since those who are awaited may also leave. So may whoever waits: then it counts on for the
// others, who have been told when they go on.
void WaitInGate(Player& player, int seconds) {
  const ChapterRun& run = player.Kept<ChapterRun>();
  // The seed and the team are copied, not referred to, because the run may have changed or been
  // cleared when the timer fires.
  player.Later(1, [seconds, seed = run.open.push.RandSeed, team = run.team](Player& later) {
    const auto isStillHere = [&](uint64_t roleId) {
      const ChapterRun& now = std::as_const(later).Other(roleId).Kept<ChapterRun>();
      // The seed tells this stage from any other. If the next one has begun, or the mate has
      // stopped or left the chapter, he no longer keeps the count going.
      return now.IsStageWon() && !now.isStopped && now.open.push.RandSeed == seed;
    };
    // The count passes to the first of the team who is still behind this gate. When there is
    // nobody, it ends without beginning a stage.
    const auto next = std::ranges::find_if(team, isStillHere);
    if (next == team.end()) return;
    Player waiting = later.Other(*next);
    std::vector<Player> fighters = FightersOf(waiting);
    // Also waits while nobody stands in the gate, as when the only one there has left.
    const bool isOneMissing = std::ranges::none_of(fighters, IsInGate) || std::ranges::any_of(fighters, IsAwaited);
    // Counting from 10, it looks ten times, one second apart; at the tenth look seconds is 1 and
    // the stage begins whoever is missing.
    if (seconds > 1 && isOneMissing) return WaitInGate(waiting, seconds - 1);
    // Must come before BeginStage, which leaves open events behind.
    for (Player& fighter : fighters) LevelEvents::TakeFirstSkills(fighter);
    BeginStage(waiting, ModeIn(waiting).NextStage(waiting));
  });
}

}  // namespace

void Start(Player& player, const net::ChapterInfo& chapter, const std::vector<uint64_t>& team) {
  // The player joins before his mates, and all of them before BeginStage, which reads the run of
  // each fighter for the push.
  JoinChapter(player, chapter, team);
  for (const uint64_t roleId : team) {
    Player mate = player.Other(roleId);
    if (roleId == player.Id()) continue;
    try {
      JoinChapter(mate, chapter, team);
    } catch (const Reason& reason) {
      // A mate's refusal is passed on as that of the whole start, with his name before the reason,
      // so that the player learns whom it concerns.
      Refuse(Format("队友{0}：{1}", mate.Base().RoleName, reason.AsText()));
    }
  }
  BeginStage(player, ModeIn(player).FirstStage(player));
}

// Whoever lay dead when his mate won gets up again.
void BeginStage(Player& player, int stage) {
  for (Player& fighter : FightersOf(player)) {
    ChapterRun& run = fighter.Kept<ChapterRun>();
    // Puts each fighter on the same stage, with the stages before it counted as cleared and this
    // one as not yet won.
    run.stage = run.clearedCount = stage;
    LevelEvents::LeaveBehind(run);
    if (run.hero.state.Hp > 0) continue;
    const float share = Param(FuncIdDef::SkillReliveRecoveryHpPercent);
    // The share is taken from MaxHP with his picked buffs, and cut to a whole number: with 1001
    // and a share of 0.5 he gets 500.
    run.hero.state.Hp = static_cast<int32_t>(ChapterPlayerOf(fighter).PlayerData.AttrData.MaxHP * share);
  }
  const int32_t mapId = DrawMap(player, player.Kept<ChapterRun>().StageRow());
  // Map and seed are drawn once for all fighters, so everyone fights the same battle. The new seed
  // also tells a waiting timer that its stage is over.
  PushStage(player, mapId, static_cast<int32_t>(player.Luck().Below(INT32_MAX)));
}

// The first to come chooses the gate for all.
void EnterGate(Player& player, int gateType) {
  ChapterRun& run = player.Kept<ChapterRun>();
  std::vector<Player> fighters = FightersOf(player);
  // Asked before the player himself is marked as in the gate; otherwise the first to come would
  // never count as the first.
  if (std::ranges::none_of(fighters, IsInGate)) {
    for (Player& fighter : fighters) fighter.Kept<ChapterRun>().gateType = gateType;
  }
  if (std::exchange(run.open.isInGate, true)) return;  // he asks again, and still waits
  // Whoever is alone goes on at once, since by now he stands in the gate and there is no one else
  // to await.
  if (std::ranges::none_of(fighters, IsAwaited)) return BeginStage(player, ModeIn(player).NextStage(player));

  const int seconds = IntParam(FuncIdDef::MultiPlayerStartStageTime);
  for (Player& fighter : fighters) {
    // Everyone's run gets the time, but only those still awaited are told to hurry.
    fighter.Kept<ChapterRun>().open.nextStageTime = player.Now() + seconds;
    if (IsAwaited(fighter)) fighter.PushAfter(net::CSNotifyEnterStageLeftTime{static_cast<uint32_t>(seconds)});
  }
  WaitInGate(player, seconds);
}

void EnterAgain(Player& player) {
  ChapterRun& run = player.Kept<ChapterRun>();
  Require(run.IsUnderWay() && !run.isStopped, "没有进行中的章节");
  run.open.hasBegunWithoutHim = false;
  run.reRollCount = 0;  // the client begins to count anew, too
  // It hears of them again with the win.
  run.advertPicks.clear();
  LevelEvents::PartBoxes(run);
  // The room is still open, so the battle goes on in it: he gets the same push again and nothing
  // is set up anew.
  if (RelayRooms::IsOpen(player.GetServer(), run.open.push.RelayRoomInfo)) return player.PushAfter(run.open.push);
  if (run.open.report) TakeReport(*run.open.report, run.hero.state);
  // The same map and seed as before, so coming back doesn't draw a different stage. PushStage also
  // drops the report that has just been taken over.
  PushStage(player, run.open.push.MapID, run.open.push.RandSeed);
}

// Repeats the kept answer to the last win, but renews what may have changed since: PushStage may
// have put an empty map in place of the old one, and some events may have been settled.
net::CSLevelFinStageRes LastWin(const Player& player) {
  const ChapterRun& run = player.Kept<ChapterRun>();
  net::CSLevelFinStageRes answer = run.lastWin;
  if (!run.IsStageWon()) return answer;
  answer.MapID = static_cast<uint32_t>(run.open.push.MapID);
  for (net::CSFinStagePlayerData& hero : answer.PlayerList) {
    if (hero.RoleID == player.Id()) TellOpenEvents(run, hero);
  }
  return answer;
}

net::CSLevelFinStageRes WinStage(Player& player, const net::CSLevelFinStageClientData& claim) {
  // One replay serves the whole team; the loop below books it for each fighter in turn.
  const Replay replay = CheckStage(player, claim, StageEnd::Won);
  const ChapterRun& own = player.Kept<ChapterRun>();
  net::CSLevelFinStageRes answer = {.MapID = static_cast<uint32_t>(own.open.push.MapID),
                                    .LevelID = own.StageRow().LevelID};
  std::vector<Player> fighters = FightersOf(player);
  for (Player& fighter : fighters) {
    // Comes first, so that the offers and the mode find the win, the booty and the new state
    // already in the run.
    CountResult(fighter, replay);
    // The list is emptied as it is read, so each extra event is offered for one win only.
    for (const auto type : std::exchange(fighter.Kept<ExtraEvents>().types, {})) LevelEvents::Offer(fighter, type);
    ModeIn(fighter).OnStageWon(fighter, answer);
    if (IsComputer(fighter)) LevelEvents::ChooseForComputer(fighter);

    const ChapterRun& run = fighter.Kept<ChapterRun>();
    net::CSFinStagePlayerData& hero = answer.PlayerList.push_back(
        {.RoleID = fighter.Id(), .ActorLevel = run.hero.level, .ActorExp = run.hero.exp, .RunData = run.hero.state});
    // Comes after the offers, the mode and the computer's choices, so the answer lists the events
    // that are open in the end.
    TellOpenEvents(run, hero);
  }
  // A loop of its own, because the answer holds all fighters only when the first loop is done.
  for (Player& fighter : fighters) fighter.Kept<ChapterRun>().lastWin = answer;
  return answer;
}

// Behind a gate, until the next stage has begun, the claim is that of the stage before, which has been counted.
void Stop(Player& player, const net::CSLevelFinStageClientData& claim) {
  ChapterRun& run = player.Kept<ChapterRun>();
  const bool isOfOpenStage = claim.StartParam.Progress == run.open.push.Stage;
  // The check must run while the run is still under way and not yet marked as stopped. A claim for
  // another stage is left uncounted.
  if (run.IsFighting() && isOfOpenStage) CountResult(player, CheckStage(player, claim, StageEnd::WonOrStopped));
  // A player without a running chapter isn't marked, and for him this changes nothing else in the
  // run itself.
  run.isStopped = run.IsUnderWay();
  LeaveMates(player);
}

void GrantRelive(Player& player) {
  ChapterRun& run = player.Kept<ChapterRun>();
  Require(run.IsFighting(), "现在无法复活");
  // Counts first and compares then: with a maximum of 2 the second relive passes and the third is
  // refused.
  Require(++run.hero.reliveCount <= ModeIn(player).MaxRelives(run.Row()), "复活次数已用完");
  ++run.open.grantedRelives;
  run.open.isReliveUnused = true;
  // Should the game be closed now, he comes back with what he has paid for.
  if (run.open.report) TakeReport(*std::exchange(run.open.report, std::nullopt), run.hero.state);
  // Must follow the report, which brings its own HP and would overwrite the full HP.
  run.hero.state.Hp = ChapterPlayerOf(player).PlayerData.AttrData.MaxHP;
}

net::CSFinChapterRes Finish(Player& player) {
  ChapterRun& run = player.Kept<ChapterRun>();
  net::CSFinChapterRes result = {.Chapter = run.chapter,
                                 .Stage = run.hasWonFight ? run.clearedCount : 0,
                                 .BootyAwardList = run.booty,
                                 .MiJingScore = run.lastResult.MiJingScore,
                                 .IsFinChapter = run.IsAllCleared(),
                                 .GuardBlitzScore = run.lastResult.GuardBlitzCheckDataEntry.TotalScore};
  // Gives the player an entry of 0 if no battle was counted, so that he appears in the statistics;
  // damage already there stays as it is.
  run.damageOf.try_emplace(player.Id());
  for (const auto& [roleId, damage] : run.damageOf) {
    result.PlayerStatDataList.push_back(StatisticsOf(player.Other(roleId), damage));
  }
  // The mode and then the features get the result while the run is still there, and may change the
  // rewards before they are granted.
  ModeIn(player).Finish(player, result);
  OnChapterEnded.Run(player.GetServer(), player, result);
  OnChapterRewarded.Run(player.GetServer(), player, result);
  // Needs the team and the room of the run, so it must come before the run is cleared. From there
  // on only the copy in result is used.
  LeaveMates(player);
  run = {};

  // From here the list holds what the grant returns instead of what was asked for.
  result.BootyAwardList = player.Grant(result.BootyAwardList);
  player.Did({result.IsFinChapter ? Deed::kWonChapter : Deed::kLostChapter, 1, result.Chapter.ChapterID});
  List<net::CSBootyAwardItem>& shown = result.BootyAwardList.AwardItem;
  // Shortens only what is shown and kept; the grant above has already taken the full list.
  shown.resize(std::min(shown.size(), kMostRewardsShown));
  return player.Kept<net::CSFinChapterRes>() = result;
}

}  // namespace StandIn::ChapterFlow
