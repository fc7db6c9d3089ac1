/*
 * Covers the life of buffs on one actor: adding again, stacking, expiry and removal, and the
 * states, attributes and visuals that follow from them. Tests define their rows, begin a battle
 * and then read the effect from the owner's data, its collider or the recorded visual events. Some
 * removals act at once and others with the next tick, so the place of a Tick call matters in the
 * checks.
 */
#include "BattleCore/combat/damage/SkillDamageHelper.h"
#include "BattleCore/kernel/actor/ActorEntityLayer.h"
#include "BuffFixture.h"

namespace BattleCore {
namespace {

using BuffMangerTest = BuffFixture;

// Attack is attribute 2 here and add type 1 a flat amount, so the expected values are the base of
// 500 plus the sum.
std::string AddsAttack(int32_t amount) {
  return Format(R"("AttrData": [{{"DataType": 2, "AddType": 1, "Value": {0}}}])", amount);
}

std::string InState(int32_t stateId, int32_t param = 0) {
  return Format(R"("TimeType": 1, "State": {{"StateID": {0}, "StateParam": {1}}})", stateId, param);
}

TEST_F(BuffMangerTest, AddingAgainRestartsRefusesExtendsOrStacks) {
  // By replace type 0 to 3, for a buff of 5 seconds added again after 2: it restarts and ends at 2
  // + 5 = 7, refuses and ends at 5, extends to 5 + 5 = 10, or gains a stack but keeps its end at
  // 5.
  const struct {
    bool accepted;
    int32_t stacks;
    int32_t endsAfterSeconds;
  } byReplaceType[] = {{true, 1, 7}, {false, 1, 5}, {true, 1, 10}, {true, 2, 5}};
  for (int32_t type = 0; type < 4; ++type) Define(type + 1, Format(R"("ReplaceType": {0})", type), {R"("DurTime": 5)"});

  for (int32_t id = 1; id <= 4; ++id) {
    const auto& expected = byReplaceType[id - 1];
    Begin();
    Buffs().AddBuff(id, nullptr);
    m_battle->Tick(60);
    EXPECT_EQ(Buffs().AddBuff(id, nullptr), expected.accepted) << id;
    // Together with the 60 ticks before, this stops one tick short of the end: for 7 seconds 60 +
    // 149 = 209, and the buff goes in tick 210.
    m_battle->Tick(30 * expected.endsAfterSeconds - 61);
    EXPECT_EQ(Stacks(id), expected.stacks) << id;
    m_battle->Tick();
    EXPECT_EQ(Stacks(id), 0) << id;
  }
  EXPECT_FALSE(Buffs().AddBuff(404, nullptr));
}

TEST_F(BuffMangerTest, StacksBeyondTheLastLevelUseItAndLosingOneDropsThePromotion) {
  Define(1, kStacking, {AddsAttack(10), AddsAttack(20), AddsAttack(30)});
  Begin();
  std::vector<FP> attacks;
  for (int32_t i = 0; i < 4; ++i) {
    Buffs().AddBuff(1, nullptr, {.promoteVal = 1});
    attacks.push_back(Data().AttrData().Damage);
  }
  for (int32_t i = 0; i < 4; ++i) {
    Buffs().LoseBuff(1);
    attacks.push_back(Data().AttrData().Damage);
  }
  // A level's row holds the whole amount, not a step: 500 + 10 + 1 = 511, then 521 and 531. The
  // fourth stack falls back on the third row, and so does the first loss, which just takes the
  // promotion away and leaves 530.
  EXPECT_THAT(attacks, testing::ElementsAre(511, 521, 531, 531, 530, 520, 510, 500));

  // A buff from a random skill gets its stacks but leaves the attack unchanged.
  Buffs().AddBuff(1, nullptr, {.fromRandomSkill = true, .stackNum = 2});
  EXPECT_EQ(Stacks(1), 2);
  EXPECT_EQ(Data().AttrData().Damage, 500);
}

TEST_F(BuffMangerTest, AZhaoShiPromotesTheBuffsOfItsSkill) {
  Define(1, kForEver, {AddsAttack(10)});
  Begin();
  PlayerCreateParam player;
  // Skill 77 is the link: it leads to ZhaoShi 3, whose attribute adds 5 to the buff's 10, so the
  // attack becomes 500 + 15 = 515.
  player.m_zhaoShiList[0] = {.m_id = 3, .m_level = 1, .m_skillID = 77};
  player.m_baseAttrData.AddZhaoShiAttr(3, static_cast<int32_t>(ActorAttrDataType::BuffAttrPromote), 5);
  SkillDamageHelper::AddBuff(m_owner, m_battle->Spawn({.type = ActorEntityType::eGamePlayer, .player = player}), 1, 77,
                             0);
  EXPECT_EQ(Data().AttrData().Damage, 515);
}

TEST_F(BuffMangerTest, AStateLastsUntilItsLastBuffIsGone) {
  Define(1, InState(1));
  Define(2, InState(1));
  Begin();
  Buffs().AddBuff(1, nullptr);
  Buffs().AddBuff(2, nullptr);
  Buffs().RmvBuff(1);
  // RmvBuff acts at once, but a marked buff stays until the next tick, so the stun has to hold
  // here.
  Buffs().MarkBuffToRemove(2);
  EXPECT_EQ(m_owner->CurrState(), ActorStateID::Stun);
  EXPECT_FALSE(Buffs().CanMove() || Buffs().CanSkill());
  m_battle->Tick();
  EXPECT_EQ(m_owner->CurrState(), ActorStateID::Idle);
  EXPECT_TRUE(Buffs().CanMove() && Buffs().CanSkill());
  // One event for entering the state and one for leaving it, though two buffs carried it.
  EXPECT_EQ(VisualOf(*m_owner).ParamsOf<EntityBuffStateChangeParam>().size(), 2u);
}

TEST_F(BuffMangerTest, TheHighestStateDecidesOnTheColliderAndWaterOpensTheMask) {
  for (const int32_t state : {3, 8, 10, 13}) Define(state, InState(state));
  Begin();
  std::vector<bool> solid, visible;
  Buffs().VisualInter.OnVisibleChange = [&](bool isVisible) { visible.push_back(isVisible); };
  // Twice a lower state follows a higher one, 3 after 10 and 8 after 13, and the collider has to
  // stay as the higher one left it.
  for (const int32_t state : {10, 3, 13, 8}) {
    Buffs().AddBuff(state, nullptr);
    solid.push_back(m_owner->ColliderEnable);
  }
  EXPECT_THAT(solid, testing::ElementsAre(true, true, false, false));
  EXPECT_EQ(m_owner->MoveColliderMask, ActorEntityLayer::GetActorWalkColliderLayerMask(false, true));
  Buffs().ClearAllBuffOnLeaveLevel();
  EXPECT_TRUE(m_owner->ColliderEnable);
  // Four overlapping states hide the actor once, and clearing them shows it once.
  EXPECT_THAT(visible, testing::ElementsAre(false, true));
}

TEST_F(BuffMangerTest, GrowingTurnsBackFromWhereItHasGot) {
  m_driver.SetParam(ResDef::FuncIdDef::BuffStateBiggerChangeTime, 1);
  Define(1, InState(4, 3));
  Begin();
  const auto scale = [&] { return m_owner->transform.Scale().x.AsFloat(); };
  Buffs().AddBuff(1, nullptr);
  // Half of the change time of 1 second: 1 + (3 - 1) / 2 = 2. The reported parameter is the target
  // 3, not the size reached so far.
  m_battle->Tick(15);
  EXPECT_NEAR(scale(), 2, 1e-4);
  EXPECT_EQ(Buffs().StateMgr().GetStateParamFromVisual(4), 3.0f);
  Buffs().RmvBuff(1);
  // Shrinking starts at 2 and not at 3, so half a second later the scale is 2 - (2 - 1) / 2 = 1.5.
  m_battle->Tick(15);
  EXPECT_NEAR(scale(), 1.5, 1e-4);
  m_battle->Tick(30);
  EXPECT_EQ(scale(), 1);
  // State 4 has ended by now and the other two ids name no active state, so none has a parameter.
  for (const int32_t id : {-1, 4, 25}) EXPECT_EQ(Buffs().StateMgr().GetStateParamFromVisual(id), std::nullopt);
}

TEST_F(BuffMangerTest, OnlyAPvpDeathRemovesTheBuffsThatAreMarkedForIt) {
  Define(1, kForEver, {R"("RemoveWhenDie": 1)"});
  Define(2, kForEver);
  for (const LevelLogicType type : {LevelLogicType::NormalLevelType, LevelLogicType::PVPLevelType}) {
    Begin({.start = {.LevelType = type}});
    Buffs().AddBuff(1, nullptr);
    Buffs().AddBuff(2, nullptr);
    // Far more than the owner's HP, so it dies in both kinds of level.
    m_battle->Hit(m_owner, 5000);
    EXPECT_EQ(Stacks(1), type == LevelLogicType::PVPLevelType ? 0 : 1);
    EXPECT_EQ(Stacks(2), 1);
  }
}

TEST_F(BuffMangerTest, ARevivedPlayerComesBackInvulnerable) {
  m_driver.SetParam(ResDef::FuncIdDef::UnDeadBuffId, 9);
  Define(9, InState(2));
  Begin();
  // Reviving a living actor must change nothing, neither the buff nor the count of revivals, which
  // is 1 at the end.
  m_battle->Logic().RelivePlayer(m_owner, FP::One, 0);
  EXPECT_EQ(Stacks(9), 0) << "the living are not revived";
  m_battle->Hit(m_owner, 5000);
  m_battle->Logic().RelivePlayer(m_owner, FP::Half, 0);
  m_battle->Tick();
  // Half of the maximum of 1000 HP.
  EXPECT_EQ(std::pair(Data().HP(), Data().TotalReliveCnt), std::pair(500, 1));
  EXPECT_FALSE(Buffs().CanBeDamaged());
  EXPECT_THAT(VisualOf(m_battle->Logic()).ParamsOf<ActorEntity*>(), testing::ElementsAre(m_owner));
}

}  // namespace
}  // namespace BattleCore
