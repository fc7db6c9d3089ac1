/*
 * Checks how the role's data and the tables shape a hero: his entry, chosen skills,
 * transformations, dragon soul skills, rage, drops and targets. A test adds rows and fills `role`,
 * Enter() starts a battle and spawns him, and then events, hits and ticks drive him while the test
 * reads his data, buffs and log. A second Enter() replaces the battle and the hero, but role,
 * tables and log carry over from the first.
 */
#include "BattleCore/combat/actors/ActorBootyCmpt.h"
#include "BattleCore/combat/actors/HeroFixture.h"
#include "BattleCore/combat/actors/PlayerEntityRageCmpt.h"
#include "BattleCore/combat/buffs/BuffManger.h"
#include "BattleCore/combat/skills/SkillCaster.h"
#include "BattleCore/kernel/actor/ActorEntityEventHelper.h"
#include "BattleCore/kernel/config/BianShenCfgMgr.h"
#include "BattleCore/kernel/config/BootyCfgMgr.h"
#include "BattleCore/kernel/config/HellLevelCfgMgr.h"
#include "BattleCore/levels/LevelBootyHelper.h"
#include "GameProto/BattleCore/GoodsConfig.h"
#include "GameProto/BattleCore/LingQiParamConfig.h"
#include "GameProto/BattleCore/LongHunSkillConfig.h"
#include "GameProto/BattleCore/RandomSkillLibraryConfig.h"
#include "Support/QorFixLib/Numbers.h"

namespace BattleCore {
namespace {

using namespace ActorEntityEventHelper;
using testing::ElementsAre;

// The sample buffs 3 and 4 last for ever; the library skills 30 and 40 give them.
class Player : public HeroFixture {
 protected:
  Player() {
    tables.PutJson<RandomSkillLibraryConfig>(
        R"([{"ID": 30, "Type": 4, "BuffID": 3}, {"ID": 40, "Type": 4, "BuffID": 4, "IsBuffFunc": 1}])");
  }

  bool HasBuff(int32_t id) const { return hero->BuffMgr->FindBuff(id) != nullptr; }
};

// Five seconds at 30 ticks each. The hero's lost HP shows that the bandit fought back.
TEST_F(Player, FightsABanditByHimselfWithTheSampleContent) {
  Enter();
  MonsterEntity* bandit = SpawnMonster(*battle, 1, {0, 0, 4});
  battle->Tick(5 * 30);
  EXPECT_TRUE(bandit->IsDied());
  EXPECT_LT(hero->Data->HP(), 1000);
  EXPECT_FALSE(hero->IsDied());
}

TEST_F(Player, NeedsAWeaponAndEntersDeadWithoutHp) {
  for (const auto& [weapon, message] :
       {std::pair{404u, "Invalid weapon equip config: 404"}, {0u, "invalid weaponId[0]"}}) {
    role.weaponID = weapon;
    Enter();
    EXPECT_EQ(hero, nullptr);
    EXPECT_TRUE(log.Has(message)) << message;
  }
  // The role still has weapon 0, which would keep him out before his HP mattered, so it is made
  // anew.
  role = NewHero();
  role.HP = 0;
  Enter();
  EXPECT_TRUE(hero->IsDied());
  EXPECT_EQ(hero->Data->HP(), 0);
}

// Type 2 is not fighting and takes no slot, which puts type 3 at index 1. Of the twelve dragon
// soul skills the tenth still finds its place, at index 9.
TEST_F(Player, WhatTheServerSendsBeyondTheSlotsIsDropped) {
  for (int32_t type = 1; type <= 4; ++type)
    role.m_allBianShenList.push_back({.m_bianShenType = type, .m_isFighting = type != 2});
  for (int32_t id = 1; id <= 12; ++id) role.m_allLongHunSkillList.push_back({id, 1});
  Enter();
  EXPECT_EQ(hero->Data->BianShenEntrys[1].m_bianShenType, 3);
  EXPECT_EQ(hero->Data->LongHunSkillEntrys[9].m_skillID, 10);
  EXPECT_EQ(hero->Data->CurLongHunSkillIndex, 0);
}

// Skill 30 is a plain buff and 40 is marked with IsBuffFunc. The unknown 404 stands between them
// to show that it is logged and does not stop the ones after it.
TEST_F(Player, AChosenPlainBuffIsAppliedOnlyWhereTheServerHasNotCountedIt) {
  role.SelectSkillList = {30, 404, 40};
  Enter();
  EXPECT_FALSE(HasBuff(3));
  EXPECT_TRUE(HasBuff(4));
  EXPECT_TRUE(log.Has("找不到随机技能配置:404"));
  // Here the same role does get the plain buff: the kind of level decides, not the skill alone.
  Enter({.start = {.LevelType = LevelLogicType::MiJingLevelType}});
  EXPECT_TRUE(HasBuff(3));
}

TEST_F(Player, AFiveElementSkillIsRecordedInOneStageAndWorksFromTheNext) {
  tables.PutJson<WuXingSkillActiveAddAttrConfig>(
      R"([{"RandomSkillLibGroupID": 1, "AddSkillLibID": 40, "ActiveNeedNum": 2},
                                                     {"RandomSkillLibGroupID": 2, "AddSkillLibID": 41, "ActiveNeedNum": 3}])");
  tables.PutJson<RandomSkillLibGroupConfig>(
      R"([{"RandomSkillLibGroupID": 1, "RandomSkillLibID": 30}, {"RandomSkillLibGroupID": 2, "RandomSkillLibID": 30}])");
  // The same skill chosen twice counts twice. That meets the 2 which group 1 needs but not the 3
  // of group 2, so 40 is recorded and 41 is not.
  role.SelectSkillList = {30, 30};
  battle.emplace();
  // The flag must stand before the hero spawns, so the steps of Enter() are done by hand here.
  battle->Context().IsHellLevel = true;
  hero = SpawnHero(*battle, role);
  EXPECT_THAT(hero->Data->m_activeFiveElemSkillIdList, ElementsAre(40));
  EXPECT_FALSE(HasBuff(4));

  // The next stage gets the recorded skill back through the role, and only now does it give buff
  // 4.
  role.m_activeFiveElemSkillIdList = {40};
  Enter();
  EXPECT_TRUE(HasBuff(4));
}

// The base gives 1 second, the star level 0.5 and the bond 1. These 2.5 become three whole
// seconds, or 90 ticks: at tick 85 he is still transformed, at 95 no longer. Skill 1 lends buff 3
// for that time, while skill 2 gives buff 4 only afterwards, for good, and is recorded as learned.
TEST_F(Player, ATransformationLastsWholeSecondsAndLeavesOnlyWhatIsLearnedForGood) {
  tables.PutJson<BianShenParamConfig>(R"([{"BianShenFuncID": 2, "FuncVal": 2}])");
  tables.PutJson<BianShenBaseConfig>(R"([{"BianShenType": 5, "BianShenTime": 1, "SkillID": 1002}])");
  tables.PutJson<BianShenUpStarLvConfig>(R"([{"BianShenType": 5, "StarLv": 3, "BianShenAddTime": 0.5}])");
  tables.PutJson<BianShenBondLevelConfig>(R"([{"BondID": 1, "BondLevel": 1, "BianShenTime": 1}])");
  tables.PutJson<BianShenSkillIDConfig>(R"([{"BianShenSkillID": 1, "BianShenSkillTriggerType": 5, "SkillLibraryID": 30},
                                            {"BianShenSkillID": 2, "BianShenSkillTriggerType": 3, "SkillLibraryID": 40}])");
  role.m_allBianShenList = {{.m_bianShenType = 5,
                             .m_leftBianShenCount = 2,
                             .m_bianShenStarLv = 3,
                             .m_isFighting = true,
                             .m_allSkillIdList = {1, 2}}};
  role.m_bianshenBondList = {{1, 1}};
  Enter();
  SetActorBianShenStart(hero, 404);
  EXPECT_TRUE(log.Has("Invalid bianshen base config: 404"));

  SetActorBianShenStart(hero, 5);
  battle->Tick(85);
  EXPECT_EQ(hero->GetSkillByIdx(0), 1002u);
  EXPECT_TRUE(HasBuff(2) && HasBuff(3) && !HasBuff(4));
  EXPECT_EQ(hero->Data->BianShenEntrys[0].m_leftBianShenCount, 1);
  battle->Tick(10);
  EXPECT_EQ(hero->GetSkillByIdx(0), 1001u);
  EXPECT_TRUE(!HasBuff(2) && !HasBuff(3) && HasBuff(4));
  EXPECT_THAT(hero->Data->m_learnBianShenSkillIdList, ElementsAre(40));

  // A rate of 1 makes the next transformation free for certain, so the count stays at 1.
  hero->Data->BianShenBondFreePlayRate = 1;
  SetActorBianShenStart(hero, 5);
  EXPECT_EQ(hero->Data->BianShenEntrys[0].m_leftBianShenCount, 1);
}

// The index moves on only when a skill really starts. Lack of MP leaves it at 0, and success takes
// it to 1.
TEST_F(Player, ADragonSoulSkillIsUsedUpOnlyWhenItStarts) {
  tables.PutJson<LongHunSkillConfig>(R"([{"SkillID": 7, "SkillLv": 2, "ActiveSkillID": 1002, "SkillCoolTime": 1}])");
  role.m_allLongHunSkillList = {{7, 2}};
  Enter();
  SendActorUseLongHunSkill(hero);
  EXPECT_EQ(hero->Data->CurLongHunSkillIndex, 0) << "he lacks the MP";

  hero->Data->SetMP(100);
  SendActorUseLongHunSkill(hero);
  EXPECT_EQ(hero->Caster->CurrSkillId(), 1002u);
  EXPECT_EQ(hero->Data->CurLongHunSkillIndex, 1);
  // This request falls within the cooldown of one second. After 40 ticks that is over, and the
  // next one meets the empty slot behind the only skill, which is logged. The order matters, since
  // the log keeps what it has.
  SendActorUseLongHunSkill(hero);
  EXPECT_FALSE(log.Has("OnActorUseLongHunSkill")) << "the cooldown is silent";
  battle->Tick(40);
  SendActorUseLongHunSkill(hero);
  EXPECT_TRUE(log.Has("OnActorUseLongHunSkill Error Skill Index: 1,SkillID : 0,SkillLv : 0"));
}

TEST_F(Player, RageGrowsInStepsOfDamageAndRestsAfterItIsSpent) {
  // A step is an eighth of MaxHP, 8000 * 0.125 = 1000 damage, and brings 10 rage up to a limit of
  // 35. After use, rage rests for 2 seconds.
  tables.PutJson<LingQiParamConfig>(
      R"([{"FuncID": 2, "FuncVal": 0.125}, {"FuncID": 3, "FuncVal": 10}, {"FuncID": 4, "FuncVal": 35}, {"FuncID": 9, "FuncVal": 2}])");
  role.HP = role.m_baseAttrData.MaxHP = 8000;
  // The hero deals no damage and the enemy stands far off, so that only the test's own hits count.
  role.m_baseAttrData.Damage = 0;
  Enter();
  ActorEntity* enemy = battle->Spawn({.position = {0, 0, 40}});
  const auto rageAfter = [&](int32_t damage) {
    battle->Tick(20);
    battle->Hit(hero, damage, enemy);
    return hero->Data->Rage();
  };
  EXPECT_EQ(rageAfter(1000), 0) << "the enemy is after nobody";
  enemy->SetTarget(hero);
  // 2500 is two steps with 500 left over, and the next 500 complete a third. 1900 more would bring
  // 40, so rage stops at 35 and the remaining 900 are dropped.
  EXPECT_EQ(rageAfter(2500), 20);
  EXPECT_EQ(rageAfter(500), 30);
  EXPECT_FALSE(hero->GetRageMgr()->IsCanUseSkill());
  EXPECT_EQ(rageAfter(1900), 35);
  EXPECT_TRUE(hero->GetRageMgr()->IsCanUseSkill());

  // The hits so far have taken 5900 HP, so he is filled up to survive the next ones.
  hero->Data->SetHP(8000);
  SendUseLingQiSkill(hero);
  // Twenty ticks after use he is still resting, and this full step is lost. By the next hit 70
  // ticks have passed and rage can grow again. Had anything been kept, 999 would complete a step,
  // but it takes one point more.
  EXPECT_EQ(rageAfter(1000), 0);
  EXPECT_EQ(hero->Data->RageDeclineTime, 1);
  battle->Tick(30);
  EXPECT_EQ(rageAfter(999), 0) << "what was left over at the limit is gone";
  EXPECT_EQ(rageAfter(1), 10);
}

// No row has FuncID 2, so the step is zero, and damage cannot be divided into steps. The hit still
// costs its 100 HP, but the rage he brought along stays at 50.
TEST_F(Player, RageStandsStillWhenItsStepIsConfiguredAsNothing) {
  tables.PutJson<LingQiParamConfig>(R"([{"FuncID": 3, "FuncVal": 10}, {"FuncID": 4, "FuncVal": 100}])");
  role.m_rage = 50;
  Enter();
  ActorEntity* enemy = battle->Spawn({.position = {0, 0, 40}});
  enemy->SetTarget(hero);
  battle->Tick(20);
  battle->Hit(hero, 100, enemy);
  EXPECT_EQ(hero->Data->HP(), 900);
  EXPECT_EQ(hero->Data->Rage(), 50);
}

// Item 50 opens drop 1, which yields item 50 again. Opening it would go on without end, so the
// pack itself remains as the single award.
TEST_F(Player, ADroppedPackThatContainsItselfStaysClosed) {
  tables.PutJson<MonsterCfg>(
      R"([{"MonsterID": 1, "ModelID": 2, "Hp": 1, "HpCount": 1, "AITaskID": 11, "BootyId": [1]}])");
  tables.PutJson<GoodsConfig>(R"([{"ItemID": 50, "Func": {"FuncValue": 2, "ArrFuncParam": [1]}}])");
  tables.PutJson<BootyConfig>(
      R"([{"BootyID": 1, "BootyType": 1, "RandParam": 10001, "ItemType": 1, "ItemID": 50, "ItemCnt": 9}])");
  Enter();
  battle->Hit(SpawnMonster(*battle, 1), 1, hero);
  EXPECT_EQ(hero->GetBootyMgr()->BootyAwardCfg().size(), 1u);
  EXPECT_TRUE(log.Has("the pack 50 contains itself"));
}

TEST_F(Player, ADropWithANegativeCountDrawsNothing) {
  tables.PutJson<BootyConfig>(R"([{"BootyID": 1, "BootyType": 3, "AwardCnt": -1, "RandParam": 1, "ItemID": 50}])");
  Enter();
  EXPECT_TRUE(LevelBootyHelper::RandomBooty(battle->Context(), 1, 1).empty());
  // Not one number is drawn, so later random results in the battle do not shift.
  EXPECT_EQ(battle->Context().random.DrawCount(), 0u);
}

// MP stops at its limit: 50 + 70 gives 100. It goes to the killer alone, while gold reaches the
// bystander too. Pack 50 is replaced by two draws of 53 from drop 2, 52 is missing because of its
// MinLevel, and the 0 in BootyId does no harm.
TEST_F(Player, AKillBringsMpGoldItemsAndASecondLaterRecovery) {
  tables.PutJson<MonsterCfg>(R"([{"MonsterID": 1, "ModelID": 2, "Hp": 1, "HpCount": 1, "AITaskID": 11, "AddMP": 70,
                                  "BootyId": [0, 1], "GoldNum": 5, "RecoverNum": 1}])");
  tables.PutJson<GoodsConfig>(R"([{"ItemID": 50, "Func": {"FuncValue": 2, "ArrFuncParam": [2]}}])");
  tables.PutJson<BootyConfig>(R"([
      {"BootyID": 1, "BootyType": 1, "RandParam": 10001, "ItemType": 1, "ItemID": 50, "ItemCnt": 2},
      {"BootyID": 1, "RandParam": 10001, "ItemType": 2, "ItemID": 51},
      {"BootyID": 1, "RandParam": 10001, "ItemType": 1, "ItemID": 52, "MinLevel": 2},
      {"BootyID": 2, "BootyType": 3, "AwardCnt": 2, "RandParam": 1, "ItemType": 11, "ItemID": 53}])");
  role.HP = 500;
  role.MP = 50;
  Enter();
  PlayerEntity* bystander = SpawnHero(*battle);
  battle->Hit(SpawnMonster(*battle, 1, {0, 0, 9}), 1, hero);
  EXPECT_EQ(hero->Data->MP(), 100);
  EXPECT_EQ(bystander->Data->MP(), 0);
  EXPECT_EQ(bystander->GetBootyMgr()->Gold(), 5u);
  std::vector<int32_t> awarded;
  for (const BootyConfig* row : hero->GetBootyMgr()->BootyAwardCfg()) awarded.push_back(row->ItemID);
  EXPECT_THAT(awarded, ElementsAre(51, 53, 53));

  // One tick short of a second the recovery item has not been taken yet. Five ticks more pass that
  // point, and his HP rises above 500.
  battle->Tick(29);
  EXPECT_EQ(VisualOf(battle->Logic()).ParamsOf<LevelDropParam>().size(), 2 * 4u)
      << "each sees two items, gold and recovery";
  EXPECT_FALSE(hero->GetBootyMgr()->NoRecoveryItem());
  battle->Tick(5);
  EXPECT_TRUE(hero->GetBootyMgr()->NoRecoveryItem());
  EXPECT_GT(hero->Data->HP(), 500);
}

TEST_F(Player, TargetsTheNearestEnemyInSightAndChangesItsMindOnlyWhenMovingOrBlocked) {
  // The box hides both enemies on the +z side. With no speed the hero cannot walk round it, and
  // with no damage he kills none of them.
  driver.AddBox({0, 2}, {1, 1}, "Collider_Scene_Box");
  role.m_baseAttrData.Damage = 0;
  role.m_baseAttrData.MoveSpeed = 0;
  Enter();
  ActorEntity* hidden = battle->Spawn({.position = {0, 0, 3}});
  battle->Spawn({.position = {0, 0, 4}});
  battle->Tick();
  EXPECT_EQ(hero->Target(), hidden) << "nobody is in sight";

  // Both newcomers are in plain sight and equally far away, and the one spawned first is chosen.
  // His old target is blocked, so he changes without moving, but only once the interval has
  // passed.
  ActorEntity* first = battle->Spawn({.position = {10, 0, 0}});
  battle->Spawn({.position = {-10, 0, 0}});
  battle->Tick(10);
  EXPECT_EQ(hero->Target(), hidden) << "the interval has not passed";
  battle->Tick(10);
  EXPECT_EQ(hero->Target(), first);

  // Though much nearer, it does not draw him off a target that he can see. The order to move does,
  // even at speed 0.
  ActorEntity* nearest = battle->Spawn({.position = {0, 0, -2}});
  battle->Tick(30);
  EXPECT_EQ(hero->Target(), first);
  SendCtrlMove(hero, true, TSVector2::left);
  battle->Tick(20);
  EXPECT_EQ(hero->Target(), nearest);
}

}  // namespace
}  // namespace BattleCore
