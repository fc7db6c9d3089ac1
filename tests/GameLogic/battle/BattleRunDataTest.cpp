/*
 * Checks the data a hero carries through a battle: his skills, level, experience and attributes,
 * and which changes the HUD hears of. The fixture fills the skill table, starts the game and logs
 * in role 7 at level 3; a run built for that role counts as the main player's, one for another
 * role does not. The runs come from server data through RunOf, or from the logged-in role itself.
 */
#include "GameLogic/battle/flow/BattleRunData.h"

#include "GameLogic/battle/flow/AddExpParam.h"
#include "GameLogic/events/IBattleUI.h"
#include "GameLogic/role/PlayerData.h"
#include "GameProto/ResDef/RandomSkillConfig.h"
#include "GameProto/net/CSActorAttrData.h"
#include "GameProto/net/CSActorBattleData.h"
#include "GameProto/net/CSEquipData.h"
#include "GameProto/net/CSNotifyLevelAttrKvDataEntry.h"
#include "Support/GameLogic/HeadlessGame.h"

namespace TzGame {
namespace {

class RunData : public HeadlessGame {
 protected:
  RunData() {
    // Two rows offer skill library 4 in chapter 1. With one skill held a run reports 4 as its
    // random skill, and with two held it reports 0.
    tables.PutJson<ResDef::RandomSkillConfig>(R"([{"ID": 1, "RandomSkillLibraryId": 4, "ChapterID": 1},
        {"ID": 2, "RandomSkillLibraryId": 4, "ChapterID": 1}, {"ID": 3, "RandomSkillLibraryId": 6, "ChapterID": 2}])");
    StartGame();
    Enter();
    LogIn({.RoleID = 7, .Level = 3});
  }

  static BattleRunData RunOf(uint64_t roleId) {
    BattleRunData run;
    run.InitData(1,
                 {.PlayerData = {.BaseData = {.RoleID = roleId}, .SkillList = {4}}, .ActorLevel = 3, .ActorExp = 80});
    return run;
  }
};

TEST_F(RunData, OnlyWhatTheMainPlayerGainsInPlayReachesTheHud) {
  std::vector<int> heard;
  GameEvent::AddListener(IBattleUI::ChooseRandomSkillId, [&](int skillId) { heard.push_back(skillId); });
  GameEvent::AddListener(IBattleUI::OnInsideExpChange, [&](const AddExpParam& gain) {
    heard.insert(heard.end(), {gain.OldLv, gain.Count, gain.BeginVal, gain.TargetVal});
  });
  // Role 8 goes first and changes its run in the same way, but nothing of it is heard.
  for (const uint64_t roleId : {8, 7}) {
    BattleRunData run = RunOf(roleId);
    EXPECT_EQ(run.GetRandomSkillID(), 4);
    run.AddSkill(4, /*isInit=*/false);
    EXPECT_EQ(run.GetRandomSkillID(), 0);
    run.OnLevelResult(5, 120);
    EXPECT_EQ(run.m_heroLv, 5);
    EXPECT_THAT(run.GetSkillList(), testing::ElementsAre(4, 4));
  }
  // The 4 is the added skill, not the one from InitData. Then come old level 3, a gain of 5 - 3 =
  // 2 levels, and experience from 80 to 120.
  EXPECT_THAT(heard, testing::ElementsAre(4, 3, 2, 80, 120));
}

TEST_F(RunData, APushChangesOnlyTheLimitsOfHpAndMp) {
  BattleRunData run = RunOf(7);
  // Key 1 sets the HP limit and key 41 the MP limit; key 2 leaves Damage at 0.
  run.SetAttrKvData({.AttrItem = {{1, 1200}, {41, 90}, {2, 55}}});
  EXPECT_EQ(run.GetInitAttr().MaxHP, 1200);
  EXPECT_EQ(run.GetInitAttr().MaxMP, 90);
  EXPECT_EQ(run.GetInitAttr().Damage, 0);
}

TEST_F(RunData, TheGuidesHeroIsMadeOfTheRole) {
  Role().SetAttrData({.MaxHP = 900, .Damage = 60, .CritAtkRatio = 0.15f, .MoveSpeed = 3.5f, .MpAdd = 2});
  Role().UpdataEquipData(FromJsonText<net::CSEquipData>(R"({"EquipList": [{"ItemID": 1, "ItemType": "ITEM_EQUIP"}]})"));
  BattleRunData run;
  run.InitWithPlayerDataForClient();
  const BattleCore::PlayerCreateParam& hero = run.GetPlayerParam();
  // Id and level come from the login, HP from the role's maximum. The one equipped item is the
  // weapon, so the clothing stays 0.
  EXPECT_THAT((std::vector<int64_t>{int64_t(hero.roleId), hero.playerLv, hero.HP, hero.weaponID, hero.clothID}),
              testing::ElementsAre(7, 3, 900, 1, 0));
  const BattleCore::ActorAttrData& attributes = run.GetInitAttr();
  // The ratio is converted to ten-thousandths, 0.15 becoming 1500, and the speed to fixed point.
  // MpAdd is not carried over, so the role's 2 ends as 0.
  EXPECT_THAT((std::vector{attributes.Damage, attributes.CritAtkRatio, attributes.MoveSpeed, attributes.MpAdd}),
              testing::ElementsAre(60, 1500, 3 + BattleCore::FP::Half, 0));
}

}  // namespace
}  // namespace TzGame
