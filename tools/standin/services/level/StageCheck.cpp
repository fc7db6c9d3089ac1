/*
 * Decides whether a client's report of a stage can stand, by playing the battle again from the
 * server's own start data and the client's recorded commands. CheckStage leads the way:
 * StartRecordOf turns the stored push into start parameters, WriteBattleFile leaves a copy on disk
 * if a folder is set, and ReplayBattle runs the battle and compares the outcome. An accepted
 * verdict must then also pass the checks of player count and relives. CheckStage returns only a
 * replay that passed them all; anything else is logged and refused.
 */
#include "standin/services/level/StageCheck.h"

#include "BattleCore/kernel/battle/Battle.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/kernel/battle/BattleCoreMgr.h"
#include "BattleCore/levels/input/BattleSimulateInput.h"
#include "BattleCore/levels/input/InputCmdDataSet.h"
#include "BattleCore/verify/BattleHelper.h"
#include "BattleCore/verify/BattleNativeStepDebugger.h"
#include "BattleCore/verify/BattleReport.h"
#include "BattleCore/verify/HeadlessBattle.h"
#include "Engine/Io/Files.h"
#include "GameProto/ResDef/ChapterType.h"
#include "GameProto/net/BattleFps.h"
#include "GameProto/net/CSLevelVerifyBattleReq.h"
#include "GameProto/net/StageResult.h"
#include "QorProtoBase/PbReadBuf.h"
#include "QorProtoBase/PbWriteBuf.h"
#include "standin/Log.h"
#include "standin/services/level/CastCheck.h"

namespace StandIn {
namespace {

using BattleCore::LevelLogicType;
using Verdict = net::CSBattleCheckResult;

// The client stops a stage when its time is up, but may have to catch up some ticks first.
constexpr int64_t kOvertimeSeconds = 10;
// Turned into ticks by the battle's Fps, and allowed only when more than one player fights; a lone
// player's allowance is 0.
constexpr uint32_t kLongestTapDelaySeconds = 1;
// In bytes, so 1 MiB. A battle that does not pack into it is simply not written.
constexpr size_t kLargestBattleFile = 1 << 20;

// Chapter types not named here fall through to the normal logic, so a new type with a battle logic
// of its own needs a line here.
LevelLogicType LogicOf(const ResDef::ChapterConfig& chapter) {
  using enum ResDef::ChapterType;
  if (chapter.ChapterType == CHAPTER_TYPE_MIJING) return LevelLogicType::MiJingLevelType;
  if (chapter.ChapterType == CHAPTER_TYPE_GUARD_BLITZ) return LevelLogicType::GuardBlitzLevelType;
  return chapter.ChapterType == CHAPTER_TYPE_PVP ? LevelLogicType::PVPLevelType : LevelLogicType::NormalLevelType;
}

// A relive command is the client's own to give; the battle does not know whether it was paid for.
bool HasUnpaidRelive(const Player& player, const Replay& replay) {
  const OpenStage& stage = player.Kept<ChapterRun>().open;
  for (const net::CSActorBattleData& hero : stage.push.PlayerData) {
    if (hero.PlayerData.BaseData.RoleID != player.Id()) continue;
    // The numbers come from the server's own run. A hero who is missing there is refused at once,
    // not reported as unpaid.
    const auto& result = Require(FindIn(replay.result.PlayerRunData, &net::CSBattlePlayerRunData::RoleID, player.Id()),
                                 net::StageResult::kOutOfStep);
    // Automatic relives used are those he started with less those left. With 2 at the start, 1
    // left and 3 relives in total, 1 was automatic and 2 came by command; if only 1 was granted,
    // the result is true.
    const int automatic = hero.PlayerData.ActorRunData.AutoReliveNum - result.AutoReliveNum;
    return result.TotalReliveNum - automatic > stage.grantedRelives;
  }
  // A role that is not in its own open push has nothing to show for itself and counts as unpaid.
  return true;
}

// Writes the same bytes under two names: one made of role, chapter, difficulty and stage, and
// "last", which is easy to find after a single battle.
void WriteBattleFile(const Player& player, const net::CSLevelVerifyBattleReq& battle) {
  const std::string& folder = player.GetServer().State<BattleFiles>().folder;
  PbWriteBuf bytes(kLargestBattleFile);
  if (folder.empty() || battle.pack(bytes) != PbError::PB_NO_ERROR) return;
  const std::string name =
      Format("{0}-{1}-{2}-{3}", battle.RoleID, battle.Chapter.ChapterID, battle.Chapter.Difficult, battle.Stage);
  try {
    for (const std::string& each : {name, std::string("last")}) {
      Engine::Files::Write(folder + "/" + each, bytes.getUsedBytes());
    }
  } catch (const GameError& error) {
    Log("{0}", error.what());  // and the player keeps his win
  }
}

}  // namespace

// The cheap checks come first and the battle runs only if they pass. Every early return leaves the
// result empty and the seconds at 0, so look at the verdict before using either.
Replay ReplayBattle(const net::CSBattleLevelStartParam& start, const net::CSLevelFinStageClientData& claim,
                    int timeLimitSeconds, const std::vector<Player>& fighters) {
  using namespace BattleCore;
  if (claim.BattleVersion != BattleCoreMgr::GetBattleVersion()) return {Verdict::CS_BATTLE_CHECK_BATTLE_VERSION_FAIL};

  InputCmdDataSet commands;
  PbReadBuf bytes({claim.InputData.Data.data(), claim.InputData.Data.size()});
  // CheckStage passes on the client's Fps, so only the two known rates may come through: the rate
  // also scales the frame limit and the tap delay below.
  if ((start.Fps != net::BattleFps::kUsual && start.Fps != net::BattleFps::kSlow) ||
      !commands.FromSerilizeData(bytes)) {
    return {Verdict::CS_BATTLE_CHECK_INPUT_INVALID};
  }
  // A limit of 60 seconds allows 70; a limit of 0 means that the stage has none, and kHour bounds
  // the replay instead.
  const int64_t longestSeconds = timeLimitSeconds > 0 ? timeLimitSeconds + kOvertimeSeconds : kHour;
  // Must come before the loop, which takes its length from this same count.
  if (commands.TotalRunFrameCount > longestSeconds * start.Fps) return {Verdict::CS_BATTLE_CHECK_FRAMECOUNT_ERR};

  const bool isRoom = start.PlayerData.size() > 1;
  CastCheck casts(commands, isRoom ? kLongestTapDelaySeconds * start.Fps : 0);
  BattleSimulateInput input;
  input.BindRelayData(commands);
  HeadlessBattle battle(start);
  if (!battle.Start(BattleHelper::CreateBattleParam(start), input))
    return {Verdict::CS_BATTLE_CHECK_CREATE_BATTLE_FAILED};
  // Notes the heroes as they stand before the first tick; the loop then notes them after each one,
  // so that no state between casts is skipped.
  casts.NoteHeroes(battle.Context(), 0);
  // Stops at the end of the battle or of the commands, whichever comes first. If the commands run
  // out first, the battle is left undecided.
  for (uint32_t tick = 1; tick <= commands.TotalRunFrameCount && !battle.Context().IsBattleFinish; ++tick) {
    battle.Tick();
    casts.NoteHeroes(battle.Context(), tick);
  }
  // Asked only after the loop, because the answers rest on what was noted at every tick. An unfair
  // cast gets the same verdict as unreadable commands.
  const bool isEveryCastFair =
      casts.WasEveryMoveKnown() && casts.HadEveryRage() && (fighters.empty() || casts.OwnedEveryArtefact(fighters));
  if (!isEveryCastFair) return {Verdict::CS_BATTLE_CHECK_INPUT_INVALID};

  Replay replay = {BattleNativeStepDebugger::CheckResult(battle.Core(), commands, claim.PlayerRunCheckData,
                                                         BattleNativeStepDebugger::Undecided::IsUsual)};
  // Filled from the replayed battle and not from the claim; the checks in CheckStage count players
  // and relives in it.
  BattleReport::FillCheckData(battle.Core().GetCurrSnap(), replay.result);
  replay.seconds = battle.Context().time.AsInt();
  return replay;
}

// Each optional block is copied together with its Has flag; a new one in the push must be carried
// over here too, or the replay would start from other data than the client did.
net::CSBattleLevelStartParam StartRecordOf(const net::CSLevelNotifyEnterStage& push) {
  const LevelLogicType logic = LogicOf(ChapterRow(push.Chapter));
  net::CSBattleLevelStartParam start = {
      .MapID = static_cast<uint32_t>(push.MapID),
      .LevelID = static_cast<uint32_t>(push.LevelID),
      .Progress = push.Stage,
      .Fps = logic == LevelLogicType::MiJingLevelType ? net::BattleFps::kSlow : net::BattleFps::kUsual,
      .MonsterHpWeakenRatio = push.MonsterWeakenHpRatio,
      .RandomSeed = push.RandSeed,
      .IsAutoFin = push.IsCurrStageAutoFin,
      .HasWorldBossData = push.HasWorldBossData,
      .WorldBossData = push.WorldBossData,
      .BattleType = static_cast<int32_t>(logic),
      .HasCustomBossData = push.HasCustomBossData,
      .CustomBossData = push.CustomBossData,
      .HasHellMonsterExtAddData = push.HasHellMonsterExtAddData,
      .HellMonsterExtAddData = push.HellMonsterExtAddData,
      .HasWuXingDungeonData = push.HasWuXingDungeonData,
      .WuXingDungeonData = push.WuXingDungeonData,
      .HasGuardBlitzData = push.HasGuardBlitzData,
      .GuardBlitzData = push.GuardBlitzData,
      .HasXianYuanData = push.HasXianYuanData,
      .XianYuanData = push.XianYuanData};
  // Only the inner PlayerData of each actor goes in, in the order of the push.
  for (const net::CSActorBattleData& player : push.PlayerData) start.PlayerData.push_back(player.PlayerData);
  return start;
}

Replay CheckStage(const Player& player, const net::CSLevelFinStageClientData& claim, StageEnd end) {
  const ChapterRun& run = player.Kept<ChapterRun>();
  net::CSBattleLevelStartParam start = StartRecordOf(run.open.push);
  // The one start value taken from the client; all others come from the stored push.
  start.Fps = claim.StartParam.Fps;
  // Written before the replay, so that a refused battle is left on disk as well.
  WriteBattleFile(player, {.Uin = static_cast<int32_t>(player.GetRole().uin),
                           .RoleID = player.Id(),
                           .Chapter = run.chapter,
                           .Stage = run.stage,
                           .StartParam = start,
                           .InputData = claim.InputData,
                           .PlayerRunCheckData = claim.PlayerRunCheckData,
                           .BattleVersion = claim.BattleVersion,
                           .IsBattleFin = end == StageEnd::Won});

  const std::vector<Player> fighters = FightersOf(player);
  Replay replay = ReplayBattle(start, claim, run.StageRow().TimeLimit, fighters);
  // Reads the verdict anew at each call. Once a check below has changed it, the later ones are
  // skipped and the first reason stays for the log.
  const auto isAccepted = [&] {
    return replay.verdict == Verdict::CS_BATTLE_CHECK_OK ||
           (replay.verdict == Verdict::CS_BATTLE_CHECK_BATTLE_NOT_FIN && end == StageEnd::WonOrStopped);
  };
  // Each fighter is measured against his own open stage and the relives granted there; computers
  // are left out.
  const auto hasUnpaidRelive = [&](const Player& fighter) {
    return !IsComputer(fighter) && HasUnpaidRelive(fighter, replay);
  };
  if (isAccepted() && replay.result.PlayerRunData.size() != run.open.push.PlayerData.size()) {
    replay.verdict = Verdict::CS_BATTLE_CHECK_PLAYER_COUNT;
  }
  if (isAccepted() && std::ranges::any_of(fighters, hasUnpaidRelive)) {
    replay.verdict = Verdict::CS_BATTLE_CHECK_PLAYER_AUTORELIVE_NUM;
  }
  if (isAccepted()) return replay;
  // The caller sees the same kOutOfStep for every failure, so the exact verdict is found only in
  // this line.
  Log("role {0}, chapter {1}, stage {2}: {3} ({4})", player.Id(), run.chapter.ChapterID, run.stage,
      EnumName(replay.verdict), static_cast<int>(replay.verdict));
  Refuse(net::StageResult::kOutOfStep);
}

}  // namespace StandIn
