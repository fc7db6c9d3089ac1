/*
 * Translates a battle's start parameters between the protocol's records and StartLevelParam. Each
 * mode has a field list that works in either direction: ReadModes runs it with FromWire,
 * WriteModes with ToWire. In the records a flag beside each mode's data tells whether it is
 * present; in StartLevelParam an optional does. CreateBattleParam and ConvertInputParamToCsParam
 * add the level's own fields and the players around the modes, while a stage's push supplies the
 * modes alone.
 */
#include "BattleCore/verify/BattleHelper.h"

#include "BattleCore/kernel/battle/BattleRuntimeCheckSnap.h"
#include "BattleCore/verify/WireCopy.h"
#include "GameProto/net/CSBattleLevelStartParam.h"
#include "GameProto/net/CSLevelNotifyEnterStage.h"

namespace BattleCore::BattleHelper {
namespace {

// These limits are handed to Each along with the two lists that it links.
constexpr size_t kMaxModeBuffs = 20;
constexpr size_t kMaxXianYuanAttrs = 10;
// Tied to the snapshot's limit, so that a battle does not start with more players than a snapshot
// has room for.
constexpr size_t kMaxStagePlayers = BattleRuntimeCheckSnap::kMaxPlayers;

// As in the other field lists, the record comes first and the parameter second. Both are generic
// because either one may be the const side.
constexpr auto kWorldBossFields = [](auto& record, auto& boss, auto link) {
  link(record.HP, boss.m_currHP);
  link(record.MaxHP, boss.m_maxHP);
  link(record.Damage, boss.m_damage);
  link(record.HpMaxRecordCnt, boss.m_curHPCount);
  link(record.MaxHpMaxRecordCnt, boss.m_maxHPCount);
  link(record.DamageReduce, boss.m_damageReduce);
  link(record.AttrData, boss.m_attrData);
};

constexpr auto kCustomBossFields = [](auto& record, auto& boss, auto link) {
  link(record.BossID, boss.BossID);
  link(record.IsWeak, boss.IsWeak);
  // The link serves twice here: its Each walks the two lists, and the link itself converts each
  // buff.
  link.Each(record.BuffList, boss.BuffList, kMaxModeBuffs, link);
};

constexpr auto kHellFields = [](auto& record, auto& hell, auto link) {
  link(record.HpAddRatio, hell.HpAddRatio);
  link(record.CurHellLevelType, hell.CurHellLevelType);
};

constexpr auto kWuXingBossFields = [](auto& record, auto& boss, auto link) {
  link.Each(record.BuffList, boss.BuffList, kMaxModeBuffs, link);
  // The record has room for one set of attributes, so only the first travels. An empty list has no
  // front, and then just the buffs are linked.
  if (!boss.m_attrData.empty()) link(record.AttrData, boss.m_attrData.front());
};

constexpr auto kGuardBlitzFields = [](auto& record, auto& blitz, auto link) {
  link(record.Difficult, blitz.Difficult);
};

constexpr auto kXianYuanFields = [](auto& record, auto& boss, auto link) {
  link(record.XianYuanID, boss.XianYuanID);
  link(record.XianYuanRank, boss.XianYuanRank);
  link(record.MonsterID, boss.MonsterID);
  // An entry has two fields, so the link alone is not enough and a small function links them one
  // by one.
  link.Each(record.Attr, boss.m_attrData, kMaxXianYuanAttrs, [link](auto& entry, auto& inherited) {
    link(entry.AttrID, inherited.AttrID);
    link(entry.AttrVal, inherited.AttrVal);
  });
};

// A stage's push and a start record call these fields alike.
template <class Record>
void ReadModes(const Record& record, StartLevelParam& start) {
  const auto read = [](uint8_t isPresent, const auto& data, auto& param, auto fields) {
    // A mode that is present gets a fresh parameter, which replaces an older one. A mode that is
    // absent is skipped rather than reset, so a parameter already in the target stays there.
    if (isPresent) fields(data, param.emplace(), FromWire{});
  };
  read(record.HasWorldBossData, record.WorldBossData, start.m_worldBossParam, kWorldBossFields);
  read(record.HasCustomBossData, record.CustomBossData, start.m_customBossParam, kCustomBossFields);
  read(record.HasHellMonsterExtAddData, record.HellMonsterExtAddData, start.m_hellMonsterExtAddParam, kHellFields);
  read(record.HasWuXingDungeonData, record.WuXingDungeonData, start.m_wuxingBossParam, kWuXingBossFields);
  read(record.HasGuardBlitzData, record.GuardBlitzData, start.m_guardBlitzParam, kGuardBlitzFields);
  read(record.HasXianYuanData, record.XianYuanData, start.m_xianYuanStartParam, kXianYuanFields);
  if (record.HasCustomBossData) start.m_customBossParam->WeakRatio = FP::FromFloat(record.CustomBossData.WeakRatio);
}

void WriteModes(const StartLevelParam& start, net::CSBattleLevelStartParam& record) {
  const auto write = [](uint8_t& isPresent, auto& data, const auto& param, auto fields) {
    // Both the flag and the data are written even for an absent mode. Emptying the data first
    // keeps values from an earlier use of the record out of it.
    isPresent = param.has_value();
    data = {};
    if (param) fields(data, *param, ToWire{});
  };
  write(record.HasWorldBossData, record.WorldBossData, start.m_worldBossParam, kWorldBossFields);
  write(record.HasCustomBossData, record.CustomBossData, start.m_customBossParam, kCustomBossFields);
  write(record.HasHellMonsterExtAddData, record.HellMonsterExtAddData, start.m_hellMonsterExtAddParam, kHellFields);
  write(record.HasWuXingDungeonData, record.WuXingDungeonData, start.m_wuxingBossParam, kWuXingBossFields);
  write(record.HasGuardBlitzData, record.GuardBlitzData, start.m_guardBlitzParam, kGuardBlitzFields);
  write(record.HasXianYuanData, record.XianYuanData, start.m_xianYuanStartParam, kXianYuanFields);
  if (start.m_customBossParam) {
    record.CustomBossData.WeakRatio = static_cast<float>(start.m_customBossParam->WeakRatio.RawValue());
  }
}

}  // namespace

// Only the modes are touched; the level, the map and the players in the target remain as they are.
void ModeParamsFromCs(const net::CSLevelNotifyEnterStage& stage, StartLevelParam& modes) { ReadModes(stage, modes); }

void ModeParamsFromCs(const net::CSBattleLevelStartParam& csStartParam, StartLevelParam& modes) {
  ReadModes(csStartParam, modes);
}

StartLevelParam CreateBattleParam(const net::CSBattleLevelStartParam& csStartParam) {
  StartLevelParam start;
  start.LevelType = static_cast<LevelLogicType>(csStartParam.BattleType);
  start.m_mapID = csStartParam.MapID;
  start.m_levelID = csStartParam.LevelID;
  start.m_progress = csStartParam.Progress;
  // Exactly 1 counts as true, which is what ConvertInputParamToCsParam writes for it; a 2 would
  // read as false.
  start.m_isAutoFinish = csStartParam.IsAutoFin == 1;
  ModeParamsFromCs(csStartParam, start);
  // Players beyond the limit are dropped without an error, and the first ones keep their order.
  for (size_t i = 0; i < std::min(csStartParam.PlayerData.size(), kMaxStagePlayers); ++i) {
    start.m_playerCreateParam.push_back(GetPlayerCreateParamFromCSPlayerData(csStartParam.PlayerData[i]));
  }
  return start;
}

// Overwrites the level's fields and every mode in the given record, so an absent mode comes out
// with its flag at 0.
void ConvertInputParamToCsParam(const StartLevelParam& startParam, net::CSBattleLevelStartParam& csParam) {
  csParam.BattleType = static_cast<int32_t>(startParam.LevelType);
  csParam.MapID = startParam.m_mapID;
  csParam.LevelID = startParam.m_levelID;
  csParam.Progress = startParam.m_progress;
  csParam.IsAutoFin = startParam.m_isAutoFinish;
  WriteModes(startParam, csParam);
  // The same limit as in CreateBattleParam, so both directions agree on how many players a record
  // carries. The small function is there because PlayerCreateParamToCs takes the player first and
  // the record second.
  ToWire{}.Each(csParam.PlayerData, startParam.m_playerCreateParam, kMaxStagePlayers,
                [](auto& record, const auto& player) { PlayerCreateParamToCs(player, record); });
}

}  // namespace BattleCore::BattleHelper
