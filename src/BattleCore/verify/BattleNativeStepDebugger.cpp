/*
 * Checks that a battle can be repeated from its record. Init turns the live battle's start into a
 * record, rebuilds the parameters from it and, if they equal the originals, starts a shadow battle
 * with them. StepNext then packs the live tick's commands into bytes, lets the shadow read them
 * back and run one tick, and compares the two battles. CheckResult is static and uses no shadow:
 * it holds the last snapshot of a finished replay against the player's report and returns the
 * first difference as a verdict.
 */
#include "BattleCore/verify/BattleNativeStepDebugger.h"

#include "BattleCore/kernel/battle/Battle.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/kernel/debug/BattleDebugerCheck.h"
#include "BattleCore/kernel/debug/QorObjectCompare.h"
#include "BattleCore/levels/input/BattleStepInput.h"
#include "BattleCore/levels/input/InputCmdDataSet.h"
#include "BattleCore/verify/BattleHelper.h"
#include "BattleCore/verify/BattleReport.h"
#include "BattleCore/verify/HeadlessBattle.h"
#include "GameProto/net/CSBattleLevelStartParam.h"
#include "GameProto/net/CSBattlePlayerRunCheckData.h"
#include "QorProtoBase/BLogger.h"
#include "QorProtoBase/PbReadBuf.h"
#include "QorProtoBase/PbWriteBuf.h"

namespace BattleCore {
namespace {

using Verdict = net::CSBattleCheckResult;
using enum net::CSBattleCheckResult;

// Room for the packed commands of a single tick. A tick that needs more ends the shadow battle.
constexpr size_t kLargestTickBytes = 1024;
constexpr int64_t kFrameCountTolerance = 3;

// Builds the replay's list with the function that also filled the reported one, so gold, order and
// upper limit follow the same rules and the lists can be compared place by place.
Verdict CheckBooty(const BattlePlayRuntimeData& player, const List<net::CSBootyAwardItem>& reported) {
  net::CSBootyAwardList bootyList;
  BattleReport::SetStageBootyList(player, bootyList);
  const List<net::CSBootyAwardItem>& found = bootyList.AwardItem;
  // Equal sizes are what allows the loop below to index both lists with one counter.
  if (found.size() != reported.size()) {
    BLogger::Error("check award num failed:{0},{1} role:{2}", found.size(), reported.size(), player.m_roleID);
    return CS_BATTLE_CHECK_PLAYER_AWARD_COUNT;
  }
  for (size_t i = 0; i < found.size(); ++i) {
    if (found[i].AwardItemID != reported[i].AwardItemID) {
      BLogger::Error("check award item failed, index: {0}, ItemID:{1},{2} role:{3}", i, found[i].AwardItemID,
                     reported[i].AwardItemID, player.m_roleID);
      return CS_BATTLE_CHECK_PLAYER_AWARD_ID;
    }
    if (found[i].AwardItemCnt != reported[i].AwardItemCnt) {
      BLogger::Error("check award item count failed, Index:{0} ItemID:{1}, ItemCount: {2},{3} role:{4}", i,
                     found[i].AwardItemID, found[i].AwardItemCnt, reported[i].AwardItemCnt, player.m_roleID);
      return CS_BATTLE_CHECK_PLAYER_AWARD_ITEM_COUNT;
    }
  }
  return CS_BATTLE_CHECK_OK;
}

Verdict CheckPlayer(const BattlePlayRuntimeData& player, const net::CSBattlePlayerRunData& reported) {
  const int32_t reportedGuardScore = reported.GuardBlitzCheckDataEntry.TotalScore;
  // A player without this extra data has no score to compare, so the reported score is held
  // against itself and the row always agrees.
  const int32_t guardScore =
      player.HaveGuardBlitzExtraData ? player.m_guardBlitzExtraData.GuardBlitzTotalScore : reportedGuardScore;
  const struct {
    const char* name;
    int32_t found;
    int32_t reported;
    Verdict verdict;
  } values[] = {
      {"hp", player.m_HP, reported.HP, CS_BATTLE_CHECK_PLAYER_HP_ERR},
      {"auto relive num", player.m_autoReliveNum, reported.AutoReliveNum, CS_BATTLE_CHECK_PLAYER_AUTORELIVE_NUM},
      {"total relive num", player.m_totalReliveNum, reported.TotalReliveNum, CS_BATTLE_CHECK_PLAYER_AUTORELIVE_NUM},
      {"auto NoDeathCount", player.NoDeathCount, reported.NoDeathCount, CS_BATTLE_CHECK_PLAYER_NODEATH},
      {"shield", player.Shield, reported.Shield, CS_BATTLE_CHECK_PLAYER_SHILED},
      {"auto MiJingMaxWave", player.m_mijingWave, reported.MiJingMaxWave, CS_BATTLE_CHECK_MIJING_MAX_WAVE},
      {"auto MiJingScore", player.m_mijingScore, reported.MiJingScore, CS_BATTLE_CHECK_MIJING_SCORE},
      {"GuardBlitzTotalScore", guardScore, reportedGuardScore, CS_BATTLE_CHECK_GUARDSCORE_VAL},
  };
  // The order of the rows decides the verdict when several values differ: with both hp and shield
  // wrong, hp is returned. Both relive counts share one verdict, and only the log tells them
  // apart.
  for (const auto& value : values) {
    if (value.found == value.reported) continue;
    BLogger::Error("check simulate {0} failed:{1},{2} role:{3}", value.name, value.found, value.reported,
                   player.m_roleID);
    return value.verdict;
  }
  return CheckBooty(player, reported.BootyAwardList.AwardItem);
}

}  // namespace

// The input is declared before the battle, so it is destroyed after it and outlives the battle
// that was started with it.
struct BattleNativeStepDebugger::Shadow {
  explicit Shadow(const net::CSBattleLevelStartParam& record) : battle(record) {}

  BattleStepInput input;
  HeadlessBattle battle;
};

// Constructor and destructor are defined here because the unique_ptr member needs the complete
// Shadow, which the header only declares.
BattleNativeStepDebugger::BattleNativeStepDebugger() = default;

BattleNativeStepDebugger::~BattleNativeStepDebugger() = default;

void BattleNativeStepDebugger::Init(const Battle& battle, const StartLevelParam& startParam) {
  net::CSBattleLevelStartParam record;
  BattleReport::FillCsInputData(battle, startParam, record);
  // Our own records hold the ratio's raw value, where a reader expects the ratio.
  record.CustomBossData.WeakRatio *= FP::Precision.AsFloat();

  StartLevelParam rebuilt = BattleHelper::CreateBattleParam(record);
  // Set for the comparison with the live battle's parameters only. It is turned off again before
  // the start, as the shadow gets its commands from the live battle's input set.
  rebuilt.m_needRecordInputSet = true;
  if (std::string difference; !QorObjectCompare::Compare(rebuilt, startParam, difference)) {
    return BLogger::EditorFatal("start param copy failed: {0}, err:{1}", "StartLevelParam", difference);
  }

  rebuilt.m_needRecordInputSet = false;
  // Held in a local until the start has succeeded, so a battle that failed to start never reaches
  // StepNext.
  auto shadow = std::make_unique<Shadow>(record);
  // Has to be set before Start, so that the context is already marked while the battle starts.
  shadow->battle.Context().isStepDebugBattle = true;
  if (!shadow->battle.Start(std::move(rebuilt), shadow->input))
    return BLogger::Error("the shadow battle doesn't start");
  m_shadow = std::move(shadow);
}

void BattleNativeStepDebugger::StepNext(const Battle& mainBattle, uint32_t frameId) {
  if (m_stepLastFrame || !m_shadow) return;
  // Noted before the comparison, so the tick in which the live battle finishes is still compared,
  // and the calls after it do nothing.
  m_stepLastFrame = mainBattle.Context().IsBattleFinish;

  Battle& shadowBattle = m_shadow->battle.Core();
  // The shadow can only run the tick that follows its own: standing at 41, it accepts 42 and
  // nothing else. On a mismatch it isn't moved on.
  if (frameId != shadowBattle.CurrFrameId() + 1) {
    return BLogger::Error("step next failed, frameId not match: {0}, {1}", shadowBattle.CurrFrameId() + 1, frameId);
  }

  std::array<uint8_t, kLargestTickBytes> bytes;
  PbWriteBuf packed(bytes);
  // Without this tick's commands the shadow could no longer be expected to match, so it is
  // dropped, and later calls return at once.
  if (!mainBattle.InputSet().GetCurrStepSerilizeData(frameId, packed)) {
    m_shadow.reset();
    return BLogger::Error("the commands of tick {0} are too long for the shadow battle, which ends here", frameId);
  }
  PbReadBuf commands(packed.getUsedBytes());
  // The commands must be in place before Tick, which runs the shadow's next step with them.
  m_shadow->input.SetFrameInputData(&commands);
  m_shadow->battle.Tick();

  const BattleDebugerCheckResult result = BattleDebugerCheck::CheckBattleSync(mainBattle, shadowBattle);
  if (result != BattleDebugerCheckResult::CheckOK) return BLogger::EditorFatal("check battle failed: {0}", result);
  // Reached only when the comparison found no difference, so ticks that differ are logged but not
  // counted.
  ++m_agreedTickCount;
}

// Goes from the coarse to the fine: length, number of players, monsters, then each player, and
// last whether the battle ended at all.
Verdict BattleNativeStepDebugger::CheckResult(Battle& battle, const InputCmdDataSet& inputDataSet,
                                              const net::CSBattlePlayerRunCheckData& checkData, Undecided undecided) {
  const BattleRuntimeCheckSnap& snap = battle.GetCurrSnap();
  // The cast turns a wrapped unsigned difference into a negative one: frame 100 against 102 gives
  // -2. A distance of 3 either way passes, 4 doesn't. The wider type lets std::abs take even the
  // smallest 32-bit value.
  const int64_t extraFrames = static_cast<int32_t>(battle.CurrFrameId() - inputDataSet.TotalRunFrameCount);
  if (std::abs(extraFrames) > kFrameCountTolerance) {
    BLogger::Error("check simulate framecount failed:{0},{1}, playerCount:{2} playerHP:{3},{4}", battle.CurrFrameId(),
                   inputDataSet.TotalRunFrameCount, snap.m_playerCount, snap.m_playerData.front().m_HP,
                   checkData.PlayerRunData[0].HP);
    return CS_BATTLE_CHECK_FRAMECOUNT_ERR;
  }
  // Must come before the loop over the players, which indexes the reported list by the snapshot's
  // count.
  if (snap.m_playerCount != std::ssize(checkData.PlayerRunData)) {
    BLogger::Error("check player countfailed:{0},{1}", snap.m_playerCount, checkData.PlayerRunData.size());
    return CS_BATTLE_CHECK_PLAYER_COUNT;
  }
  if (snap.m_monsterCount != checkData.MonsterCount) {
    BLogger::Error("check simulate monster count failed:{0},{1} ", snap.m_monsterCount, checkData.MonsterCount);
    return CS_BATTLE_CHECK_PLAYER_MONSTERCNT_ERR;
  }
  for (int32_t i = 0; i < snap.m_playerCount; ++i) {
    const Verdict verdict = CheckPlayer(snap.m_playerData[i], checkData.PlayerRunData[i]);
    if (verdict != CS_BATTLE_CHECK_OK) return verdict;
  }
  // Everything agreed up to here. An unfinished battle still gets its own verdict; `undecided`
  // changes only whether it is logged.
  if (battle.Context().IsBattleFinish) return CS_BATTLE_CHECK_OK;
  if (undecided == Undecided::IsLogged) {
    BLogger::Error("check battle finish failed, monster count: {0}", checkData.MonsterCount);
  }
  return CS_BATTLE_CHECK_BATTLE_NOT_FIN;
}

}  // namespace BattleCore
