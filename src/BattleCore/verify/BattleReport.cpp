/*
 * Gathers what a battle reports. FillCSLevelStartParam joins three parts: the start parameters,
 * the recorded commands as bytes, and the check data taken from the current snapshot, against
 * which a replay is later judged. The two functions for mode results read only the snapshot.
 * SetStageBootyList serves both the report and the check of a replay, so a change to its order or
 * limit reaches both sides together.
 */
#include "BattleCore/verify/BattleReport.h"

#include <tuple>

#include "BattleCore/kernel/battle/Battle.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/levels/input/InputCmdDataSet.h"
#include "BattleCore/verify/BattleHelper.h"
#include "BattleCore/verify/WireCopy.h"
#include "GameProto/BattleCore/BootyConfig.h"
#include "GameProto/ResDef/BootyItemType.h"
#include "GameProto/net/CSBattleLevelStartParam.h"
#include "GameProto/net/CSBattlePackData.h"
#include "GameProto/net/CSBattlePlayerRunCheckData.h"
#include "GameProto/net/MiJingBattleResult.h"
#include "GameProto/net/PvpBattleResult.h"
#include "QorProtoBase/BLogger.h"
#include "QorProtoBase/PbWriteBuf.h"

namespace BattleCore::BattleReport {
namespace {

// The commands of the whole battle have to fit into this, or FillCSLevelStartParam returns false.
constexpr size_t kMaxRecordBytes = 204'800;
constexpr size_t kMaxAwards = 64;
// The same two limits apply to these lists in BattleHelperPlayer.cpp, where they belong to the
// player's start record.
constexpr size_t kMaxLearnedBianShenSkills = 256;
constexpr size_t kMaxActiveFiveElemSkills = 50;

// Only the first m_playerCount entries count as players. The span points into the snapshot, which
// must therefore outlive it.
std::span<const BattlePlayRuntimeData> PlayersOf(const BattleRuntimeCheckSnap& snap) {
  return std::span(snap.m_playerData).first(snap.m_playerCount);
}

// Appends the forms, so it expects a fresh record, as FillCheckData hands it.
void SetSkillCheckLists(const BattlePlayRuntimeData& data, net::CSBattlePlayerRunData& csData) {
  for (const BattleBianShenExtraData& form : std::span(data.m_bianShenExtraDatas).first(data.BianShenExtraDataCount)) {
    csData.BianShenCheckDataList.push_back({form.BianShenType, form.LeftBianShenCount, form.AddBianShenCount});
  }
  const ToWire link;
  link.Each(csData.BianShenSkillList, data.LearnBianShenSkillIdList, kMaxLearnedBianShenSkills, link);
  link.Each(csData.FiveElemActiveSkillList, data.ActiveFiveElemSkillIdList, kMaxActiveFiveElemSkills, link);
}

void FillPlayerCheck(const BattlePlayRuntimeData& data, net::CSBattlePlayerRunData& csData) {
  csData.RoleID = data.m_roleID;
  csData.HP = data.m_HP;
  csData.MP = data.m_MP;
  csData.AutoReliveNum = data.m_autoReliveNum;
  csData.TotalReliveNum = data.m_totalReliveNum;
  csData.Shield = data.Shield;
  csData.NoDeathCount = data.NoDeathCount;
  csData.Damage = data.m_damage;
  csData.MaxDamageCount = data.m_maxDamageCount;
  csData.MiJingMaxWave = data.m_mijingWave;
  csData.MiJingScore = data.m_mijingScore;
  // Copied whether or not the player has this extra data; CheckPlayer looks at the flag before it
  // compares.
  csData.GuardBlitzCheckDataEntry.TotalScore = data.m_guardBlitzExtraData.GuardBlitzTotalScore;
  csData.ZhaoShiTotalUseCount = data.TotalUseZhaoShiNum;
  csData.LongHunSkillUseIndex = data.CurLongHunSkillIndex;
  csData.SummonUseIndex = data.CurSummonIndex;
  csData.SummonUseTime = data.SummonUseTime;
  csData.SummonFightTime = data.SummonFightTime;
  csData.Rage = data.Rage;
  csData.RageDeclineTime = data.RageDeclineTime;
  SetSkillCheckLists(data, csData);
  SetStageBootyList(data, csData.BootyAwardList);
}

auto PvpRankKey(const BattlePlayRuntimeData* player) {
  const BattlePlayRuntimePvpExtraData& score = player->m_pvpExtraData;
  // Smaller keys rank higher. Kills are negated so that more of them come first, then fewer
  // deaths, the lower time of the last kill and the lower role id decide. 5 kills with 2 deaths
  // rank before 5 with 3, and both before 4 with none. Widening to 64 bits before negating keeps
  // the sign right.
  return std::tuple(-int64_t{score.KillCnt}, score.DiedCnt, score.LastKillTime, player->m_roleID);
}

}  // namespace

// On failure `csParam` is already filled, while `csInputData` and `checkData` are as they came in,
// so a caller must not use the set unless true is returned.
bool FillCSLevelStartParam(Battle& battle, const StartLevelParam& startParam, net::CSBattleLevelStartParam& csParam,
                           net::CSBattlePackData& csInputData, net::CSBattlePlayerRunCheckData& checkData,
                           int32_t& totalMoveFrame) {
  totalMoveFrame = 0;
  FillCsInputData(battle, startParam, csParam);

  PbWriteBuf record(kMaxRecordBytes);
  if (!battle.InputSet().ToSerilizeData(record, totalMoveFrame)) {
    BLogger::Error("save serilize data failed");
    return false;
  }
  csInputData.Data.assign(record.getUsedBytes());
  FillCheckData(battle.GetCurrSnap(), checkData);
  return true;
}

// Three values come from the running battle's context, because the conversion of `startParam`
// leaves them to its caller.
void FillCsInputData(const Battle& battle, const StartLevelParam& startParam, net::CSBattleLevelStartParam& csParam) {
  const BattleContext& context = battle.Context();
  csParam.Fps = context.fps;
  csParam.RandomSeed = context.randomSeed;
  // Goes out as the raw value of the fixed-point number, not as the ratio itself.
  csParam.MonsterHpWeakenRatio = context.monsterWeakHpRatio.RawValue();
  BattleHelper::ConvertInputParamToCsParam(startParam, csParam);
}

void FillCheckData(const BattleRuntimeCheckSnap& snap, net::CSBattlePlayerRunCheckData& checkData) {
  checkData.MonsterCount = snap.m_monsterCount;
  // Cleared first, so that a second call replaces the players. They stay in the snapshot's order,
  // on which CheckResult relies when it compares them by index.
  checkData.PlayerRunData.clear();
  for (const BattlePlayRuntimeData& player : PlayersOf(snap)) FillPlayerCheck(player, checkData.PlayerRunData.add());
}

void FillCSPvpBattleResult(const BattleRuntimeCheckSnap& snap, net::PvpBattleResult& pvpBattleResult) {
  // Sorts pointers, which leaves the snapshot in its own order; they are valid only as long as the
  // snapshot is.
  std::vector<const BattlePlayRuntimeData*> ranking;
  for (const BattlePlayRuntimeData& player : PlayersOf(snap)) ranking.push_back(&player);
  std::stable_sort(ranking.begin(), ranking.end(), [](auto* a, auto* b) { return PvpRankKey(a) < PvpRankKey(b); });

  pvpBattleResult.PlayerData.clear();
  for (const BattlePlayRuntimeData* player : ranking) {
    const BattlePlayRuntimePvpExtraData& score = player->m_pvpExtraData;
    pvpBattleResult.PlayerData.push_back({.RoleID = player->m_roleID,
                                          .KillCnt = score.KillCnt,
                                          .DiedCnt = score.DiedCnt,
                                          .Level = score.Level,
                                          .AssistCnt = score.AssistCnt,
                                          .Damage = static_cast<uint32_t>(player->m_damage)});
    BLogger::Info("pvp result, role:{0} assists:{1}", player->m_roleID, score.AssistCnt);
  }
}

void FillCSMiJingBattleResult(const BattleRuntimeCheckSnap& snap, net::MiJingBattleResult& miJingBattleResult) {
  // Without players the result is left as it was, and back() is never called on an empty span.
  if (snap.m_playerCount == 0) return;
  // Wave and score are taken from the last player in the snapshot alone, not summed or compared
  // over all.
  miJingBattleResult.MiJingMaxWave = PlayersOf(snap).back().m_mijingWave;
  miJingBattleResult.MiJingScore = PlayersOf(snap).back().m_mijingScore;
}

// Appends without clearing, so callers pass an empty list.
void SetStageBootyList(const BattlePlayRuntimeData& data, net::CSBootyAwardList& bootyList) {
  List<net::CSBootyAwardItem>& awards = bootyList.AwardItem;
  // Gold is one entry with its amount as the count; with none there is no entry, and the drops
  // start at index 0.
  if (data.m_gold > 0) {
    awards.push_back({.AwardItemType = static_cast<int32_t>(ResDef::BootyItemType::BOOTY_ITEM_TYPE_GOLD),
                      .AwardItemCnt = data.m_gold});
  }
  for (const BootyConfig* drop : data.m_bootAwardCfgs) {
    // The gold entry counts towards the 64: with gold and 70 drops, the first 63 drops go in. A
    // null drop is skipped and takes no place.
    if (drop && awards.size() < kMaxAwards)
      awards.push_back({drop->ItemType, drop->ItemID, drop->ItemCnt, drop->ItemParam});
  }
}

}  // namespace BattleCore::BattleReport
