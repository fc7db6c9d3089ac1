/*
 * Checks the conversion of a battle's start between the network record and the form the battle
 * uses, in both directions, and the reports written from a battle's end. A full record is
 * converted in and out again and compared as JSON, which covers fields that no check names.
 * Further cases feed in entries the battle has no use for, and hand out more than a record can
 * hold. The reports are checked for their limits and their order.
 */
#include "BattleCore/verify/BattleHelper.h"

#include <gmock/gmock.h>

#include "BattleCore/kernel/battle/BattleRuntimeCheckSnap.h"
#include "BattleCore/verify/BattleAttrUtil.h"
#include "BattleCore/verify/BattleReport.h"
#include "GameProto/BattleCore/BootyConfig.h"
#include "GameProto/codec/RecordJson.h"
#include "GameProto/net/CSBattleLevelStartParam.h"
#include "GameProto/net/CSBootyAwardList.h"
#include "GameProto/net/MiJingBattleResult.h"
#include "GameProto/net/PvpBattleResult.h"
#include "Support/GameProto/SampleRecords.h"

namespace BattleCore {
namespace {

using testing::ElementsAre;

// Every field that reaches the battle has a value of its own.
net::CSBattleLevelStartParam FullStartRecord() {
  // The sample gives the fields values; what follows changes those that would not come back as
  // they are. A field the way back leaves at its default is cleared, a flag is set to the 1 it
  // returns with, and references between lists are made to match.
  auto record = FromJson<net::CSBattleLevelStartParam>(SampleJson(net::CSBattleLevelStartParam::kType));
  record.Fps = record.RandomSeed = record.MonsterHpWeakenRatio = 0;
  record.IsAutoFin = record.HasWorldBossData = record.HasCustomBossData = record.HasHellMonsterExtAddData = 1;
  record.HasWuXingDungeonData = record.HasGuardBlitzData = record.HasXianYuanData = 1;
  record.CustomBossData.WeakRatio = 0.25f;
  for (net::CSBattleLevelPlayData& player : record.PlayerData) {
    net::CSLevelActorBaseData& base = player.BaseData;
    base.Head = base.HeadSex = base.HeadFrame = 0;
    base.HeadURL.clear();
    base.EquipBuffList.clear();
    player.ActorRunData.ZhaoShiCdDataList.clear();
    base.SpiritData.IsWear = 1;
    for (const int i : {0, 1}) {
      base.PetData[i].IsVaried = i;
      // Positions count from 1 and name a slot, so 1 and 2 fill the two slots in order. An entry
      // with a position beyond them would be dropped on the way in.
      base.ZhaoShiSkillList[i].Pos = i + 1;
      base.ZhaoShiTotalList[i].Pos = 0;
      // The run data may only speak of a type that the base data has too, or it is dropped.
      player.ActorRunData.BianShenList[i].BianShenType = base.BianShenList[i].BianShenType;
    }
  }
  return record;
}

TEST(BattleHelper, AFullStartRecordComesBackAsItWentInButForTheWeakRatio) {
  net::CSBattleLevelStartParam sent = FullStartRecord();
  const StartLevelParam start = BattleHelper::CreateBattleParam(sent);
  // If both directions mixed up the same fields, the round trip would still agree. These checks
  // look at the inner form, where the names or units differ from the record's.
  EXPECT_EQ(start.m_customBossParam->WeakRatio, FP::One / 4);
  EXPECT_EQ(start.m_worldBossParam->m_curHPCount, sent.WorldBossData.HpMaxRecordCnt);
  EXPECT_EQ(start.m_playerCreateParam[1].m_baseAttrData.ZhaoShiCD.RawValue(), sent.PlayerData[1].AttrData.SkillCDSub);

  net::CSBattleLevelStartParam back;
  BattleHelper::ConvertInputParamToCsParam(start, back);
  // The ratio goes out as a raw fixed-point number: a quarter of 2 to the 32nd is 1073741824, a
  // power of two that a float holds exactly.
  sent.CustomBossData.WeakRatio = 1073741824.0f;
  EXPECT_TRUE(ToJson(back) == ToJson(sent));
}

TEST(BattleHelper, WhatABattleCannotUseIsDroppedOnTheWayIn) {
  const auto player = BattleHelper::GetPlayerCreateParamFromCSPlayerData(FromJsonText<net::CSBattleLevelPlayData>(R"({
    "BaseData": {"EquipBuffList": [4], "ZhaoShiSkillList": [{"ZhaoShiID": 7, "Pos": 3}, {"ZhaoShiID": 8, "Pos": 2}],
                 "BianShenList": [{"BianShenType": 1, "BianShenSkillList": [0, 5, 5]}],
                 "SpiritData": {"SkillList": [{"Level": 2}], "FormatIdList": [0, 6]}},
    "ActorRunData": {"BianShenList": [{"BianShenType": 2}], "BianShenSkillList": [0], "FiveElemActiveSkillList": [9, 0, 9]}
  })"));
  // Position 3 has no slot, so skill 7 is gone, while position 2 becomes index 1.
  EXPECT_EQ(player.m_zhaoShiList[0].m_id, 0);
  EXPECT_EQ(player.m_zhaoShiList[1].m_id, 8);
  // Zeros mean no skill and are left out, and a repeated id is kept once: 0, 5, 5 becomes 5.
  EXPECT_THAT(player.m_allBianShenList.at(0).m_allSkillIdList, ElementsAre(5));
  EXPECT_THAT(player.ShadowData.FormatIdList, ElementsAre(6));
  EXPECT_THAT(player.m_activeFiveElemSkillIdList, ElementsAre(9));
  // The run data names type 2 but the base data only type 1, so nothing is left to fight with. The
  // spirit's skill has a level but no id.
  EXPECT_TRUE(player.GetFightingBianShenData().empty() && player.ShadowData.SkillList.empty());
  EXPECT_TRUE(player.EquipBuffList.empty() && player.m_learnBianShenSkillIdList.empty());
}

TEST(BattleHelper, NothingGoesOutThatTheRecordCannotHold) {
  // Seven players are one more than the record takes.
  StartLevelParam start{.m_playerCreateParam = std::vector<PlayerCreateParam>(7)};
  PlayerCreateParam& crowded = start.m_playerCreateParam[0];
  crowded.EquipBuffList.assign(8, 1);
  crowded.m_petList.resize(3);
  crowded.m_zhaoShiList[1].m_id = 8;
  // The first of the two has no level and is not written, so one remains.
  crowded.m_allLongHunSkillList = {{.m_skillID = 1}, {.m_skillID = 2, .m_skillLevel = 1}};
  for (int i = 0; i < 21; ++i) crowded.m_baseAttrData.AddZhaoShiAttr(8, 2, i);
  PlayerCreateParam& overlearned = start.m_playerCreateParam[1];
  // A list of 101 is too long for the record. The player's HP still arrives but the rage doesn't:
  // filling the run data ends at the list, and what would follow keeps its default.
  overlearned.SelectSkillList.assign(101, 1);
  overlearned.HP = overlearned.m_rage = 5;

  net::CSBattleLevelStartParam record;
  BattleHelper::ConvertInputParamToCsParam(start, record);
  ASSERT_EQ(record.PlayerData.size(), 6u);
  const net::CSLevelActorBaseData& base = record.PlayerData[0].BaseData;
  EXPECT_THAT((std::vector{base.EquipBuffList.size(), base.PetData.size(), base.ZhaoShiSkillList.size(),
                           base.LongHunSkillList.size(), record.PlayerData[0].AttrData.ZhaoShiAttrList.size()}),
              ElementsAre(6, 2, 1, 1, 20));
  // The only skill sits at index 1 and goes out as position 2; the empty slot before it isn't
  // written.
  EXPECT_EQ(base.ZhaoShiSkillList[0].Pos, 2);
  EXPECT_EQ(record.PlayerData[1].ActorRunData.Hp, 5);
  EXPECT_EQ(record.PlayerData[1].ActorRunData.Rage, 0);
}

TEST(BattleReport, GoldLeadsTheBootyWhichEndsAtSixtyFour) {
  const BootyConfig iron{.ItemType = 1, .ItemID = 2004, .ItemCnt = 3};
  for (const int32_t gold : {0, 50}) {
    net::CSBootyAwardList booty;
    // The limit of 64 includes the gold. With 50 gold one entry of type 4 leads and 63 of iron
    // follow; with none there is no gold entry, and 64 of iron are kept from the 70.
    BattleReport::SetStageBootyList({.m_gold = gold, .m_bootAwardCfgs = std::vector(70, &iron)}, booty);
    EXPECT_EQ(booty.AwardItem.size(), 64u);
    EXPECT_EQ(booty.AwardItem[0].AwardItemType, gold ? 4 : 1);
    EXPECT_EQ(booty.AwardItem[0].AwardItemCnt, gold ? gold : 3);
  }
}

TEST(BattleReport, PvpRanksByKillsThenDeathsThenTimeThenRoleAndMiJingTakesTheLastPlayer) {
  const BattlePlayRuntimePvpExtraData scores[] = {
      {1, 0, 0, 9}, {1, 0, 0, 9}, {1, 0, 0, 5}, {1, 1, 0, 1}, {2, 7, 0, 99}};
  BattleRuntimeCheckSnap snap;
  for (const auto& score : scores) {
    // Role ids fall from 9 to 5 as players are added, so a tie decided by role can be told from
    // one that keeps the order of entry.
    const int32_t roleId = 9 - snap.m_playerCount;
    snap.m_playerData[snap.m_playerCount++] = {
        .m_roleID = uint64_t(roleId), .m_pvpExtraData = score, .m_mijingScore = roleId};
  }
  net::PvpBattleResult pvp;
  BattleReport::FillCSPvpBattleResult(snap, pvp);
  std::vector<uint64_t> ranking;
  for (const auto& player : pvp.PlayerData) ranking.push_back(player.RoleID);
  // Role 5 leads with two kills despite seven deaths. Of those with one kill, 7 has the better
  // time, 8 and 9 are equal and go by role id, and 6 comes last for its one death in spite of the
  // best time.
  EXPECT_THAT(ranking, ElementsAre(5, 7, 8, 9, 6));

  net::MiJingBattleResult miJing;
  BattleReport::FillCSMiJingBattleResult(snap, miJing);
  // The score equals the role id, so 5 is that of the player added last.
  EXPECT_EQ(miJing.MiJingScore, 5);
}

}  // namespace
}  // namespace BattleCore
