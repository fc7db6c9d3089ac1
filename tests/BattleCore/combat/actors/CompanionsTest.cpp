/*
 * Checks the actors that fight beside a hero: pets, shadows and summons. The fixture's constructor
 * fills the shared tables and the role, a test adds its own rows, and Enter() then starts the
 * battle and spawns the hero. Pets and shadows are created directly and bound to him by Join(),
 * while summons come from the summoning event or from what the role says of an earlier stage. What
 * the hero himself needs must be set before Enter(), but a shadow is made from the role as it is
 * when it joins.
 */
#include "BattleCore/combat/actors/HeroFixture.h"
#include "BattleCore/combat/actors/PetEntity.h"
#include "BattleCore/combat/actors/ShadowPlayerEntity.h"
#include "BattleCore/combat/actors/SummonPetEntity.h"
#include "BattleCore/combat/buffs/BuffManger.h"
#include "BattleCore/combat/skills/SkillCaster.h"
#include "BattleCore/kernel/actor/ActorEntityEventHelper.h"
#include "BattleCore/kernel/config/SpiritConfigMgr.h"
#include "BattleCore/kernel/config/SummonConfigMgr.h"
#include "GameProto/BattleCore/AITaskConfig.h"
#include "GameProto/BattleCore/RandomSkillLibraryConfig.h"
#include "Support/QorFixLib/Numbers.h"

namespace BattleCore {
namespace {

using namespace ActorEntityEventHelper;

// The hero's own AI does nothing here.
class Companion : public HeroFixture {
 protected:
  // Buff 3 comes with the pet's own row, and the 0 before it must not get in its way. Buff 4 comes
  // only through library skill 40. A summon fights for 2 seconds, and the role brings two of them.
  Companion() {
    tables.PutJson<AITaskConfig>(R"([{"ID": 1, "Type": 15}, {"ID": 2, "Type": 13, "Param": [0.25]},
        {"ID": 3, "Type": 101, "Param": [1], "SubAIList": [4, 5]}, {"ID": 4, "Type": 7, "Param": [5]}, {"ID": 5, "Type": 8, "Param": [1, 2]}])");
    tables.PutJson<RandomSkillLibraryConfig>(R"([{"ID": 40, "Type": 4, "BuffID": 4, "IsPetUse": 1}])");
    tables.PutJson<PetBaseConfig>(R"([{"PetID": 1, "ModelID": 2, "AITaskID": 3, "BornBuff": [0, 3]}])");
    tables.PutJson<SummonStoveConfig>(R"([{"StoveLv": 1, "FightTime": 2}])");
    tables.PutJson<SummonBaseConfig>(
        R"([{"SummonID": 1, "ModelID": 2, "SummonAI": [1]}, {"SummonID": 2, "ModelID": 2, "SummonAI": [1]}])");
    role.summonData = {.StoveLevel = 1,
                       .m_elemDatas = {{.SummonID = 1, .AttrData = role.m_baseAttrData},
                                       {.SummonID = 2, .AttrData = role.m_baseAttrData}}};
  }

  // A failed creation passes through as null without an owner being set, so that a test can check
  // for it.
  ActorEntity* Join(const ActorEntityCreateData& createData) {
    auto* companion = static_cast<CompanionEntity*>(battle->Actors().CreateActorEntity(createData));
    if (companion) companion->SetOwnerEntity(*hero);
    return companion;
  }

  ActorEntity* JoinPet(int32_t petId) {
    const PetCreateParam pet{.m_petID = petId, .m_attrData = role.m_baseAttrData, .m_normalSkillID = 1001};
    return Join(ActorEntityCreateData::CreatePetCreateData(pet, ActorEntitySide::SideAtk));
  }

  ActorEntity* JoinShadow() {
    return Join(ActorEntityCreateData::CreateShadowPlayerCreateData(role, ActorEntitySide::SideAtk));
  }

  // 0 while none is out.
  uint32_t LivingSummonId() const {
    for (const ActorEntity* actor : battle->Actors().GetAllActors()) {
      if (actor->CreateData.m_summonData && !actor->IsDied()) return actor->CreateData.m_summonData->SummonID;
    }
    return 0;
  }
};

// The hero chooses library skill 40, but IsPetUse directs it to the pet: buff 4 must be found
// there and not on him. The refresh comes after the join, when there is a pet to receive it.
TEST_F(Companion, APetGetsThePetSkillsThatItsPlayerChose) {
  role.SelectSkillList = {40};
  Enter();
  const ActorEntity* pet = JoinPet(1);
  hero->RefreshPetSkill();
  EXPECT_TRUE(pet->BuffMgr->FindBuff(3) && pet->BuffMgr->FindBuff(4));
  EXPECT_EQ(hero->BuffMgr->FindBuff(4), nullptr);
  EXPECT_EQ(JoinPet(404), nullptr);
  EXPECT_TRUE(log.Has("pet base config cant find 404"));
}

// The hero's AI does nothing, so the kill is the pet's, and yet the monster's 7 MP go to him.
TEST_F(Companion, APetKillsForItsPlayerAndFollowsWhenHeLeaves) {
  tables.PutJson<MonsterCfg>(R"([{"MonsterID": 1, "ModelID": 2, "Hp": 60, "HpCount": 1, "AITaskID": 1, "AddMP": 7}])");
  Enter();
  const ActorEntity* pet = JoinPet(1);
  const MonsterEntity* monster = SpawnMonster(*battle, 1, {0, 0, 6});
  battle->Tick(60);
  EXPECT_TRUE(monster->IsDied());
  EXPECT_EQ(hero->Data->MP(), 7);

  // This enemy has HP enough to keep the pet busy, so the pet must leave a fight to end within 2
  // of a hero who now stands 12 to the side.
  battle->Spawn({.position = {0, 0, 6}, .maxHp = 100'000});
  hero->SetPosition({12, 0, 0});
  battle->Tick(200);
  EXPECT_LE(TSVector::Distance(pet->Position(), hero->Position()), 2);
}

// Side and type are filled in, so that the record is all that is lacking. The number after a
// failure tells which kind was made nevertheless.
TEST_F(Companion, NoKindIsMadeWithoutItsCreationRecord) {
  using enum ActorEntityType;
  Enter();
  for (const ActorEntityType type : {eGamePlayer, ePet, eShadowPlayer, eSummonPet}) {
    ActorEntityCreateData bare;
    bare.m_side = ActorEntitySide::SideAtk;
    bare.m_actorType = type;
    EXPECT_EQ(battle->Actors().CreateActorEntity(bare), nullptr) << static_cast<int>(type);
  }
}

// While the hero walks, the shadow trails him by 0.8. Twenty ticks after he stops it has caught up
// to exactly his position and is idle too.
TEST_F(Companion, AShadowRepeatsItsPlayerAMomentLater) {
  Enter();
  ActorEntity* shadow = JoinShadow();
  EXPECT_FALSE(shadow->ColliderEnable);
  SendCtrlMove(hero, true, TSVector2::right);
  battle->Tick(20);
  EXPECT_THAT(hero->Position() - shadow->Position(), IsNear(TSVector(0.8_fp, 0, 0)));
  EXPECT_EQ(shadow->CurrState(), ActorStateID::Move);
  SendCtrlMove(hero, false, {});
  battle->Tick(20);
  EXPECT_EQ(shadow->Position(), hero->Position());
  EXPECT_EQ(shadow->CurrState(), ActorStateID::Idle);

  // The flagged skill goes first, while the shadow is idle, so that 0 means it ignored the skill.
  // The other one is repeated, but with the shadow's own 1001 instead of the 1002 that was sent.
  for (const bool isZhaoShi : {true, false}) {
    SendUseActiveSkill(hero, 1002, {.isZhaoShi = isZhaoShi, .haveDest = true, .destPos = {9, 0, 0}});
    battle->Tick(9);
    EXPECT_EQ(shadow->Caster->CurrSkillId(), isZhaoShi ? 0u : 1001u);
  }
}

// Two chains lead to buffs: skill 1 at level 2 gives buff 3 through effect 1 but refers to 40, and
// the star's skill 9 gives buff 4 through effect 2 and library skill 40. Only the first needs 40
// among the chosen skills, so a second shadow, made after the choice, gets buff 3.
TEST_F(Companion, ASpiritSkillThatRefersToAnotherNeedsThatOneChosen) {
  tables.PutJson<SpiritSkillLvUpConfig>(
      R"([{"SkillID": 1, "SkillLv": 2, "EffectID": 1, "ReferSkillID": 40}, {"SkillID": 9, "SkillLv": 1, "EffectID": 2}])");
  tables.PutJson<SpiritSkillEffectConfig>(R"([{"EffectID": 1, "BuffID": 3}, {"EffectID": 2, "SkillLibraryID": 40}])");
  tables.PutJson<SpiritUpStarLvConfig>(R"([{"SpiritID": 5, "StarLv": 1, "SkillID": 9}])");
  role.ShadowData = {.CurShadowEntry = {.SpiritID = 5, .StarLevel = 1}, .SkillList = {{1, 2}}};
  Enter();
  const ActorEntity* shadow = JoinShadow();
  EXPECT_EQ(shadow->BuffMgr->FindBuff(3), nullptr);
  EXPECT_NE(shadow->BuffMgr->FindBuff(4), nullptr) << "the star's skill counts at level 1";
  role.SelectSkillList = {40};
  EXPECT_NE(JoinShadow()->BuffMgr->FindBuff(3), nullptr);
}

// At 30 ticks a second a summon's 2 seconds are 60 ticks. It is still out after 55, where a second
// request must change nothing, and gone after 65. The third round finds both used up, hence 0.
TEST_F(Companion, SummonsComeOneAtATimeUntilNoneIsLeft) {
  Enter();
  for (const uint32_t summonId : {1u, 2u, 0u}) {
    SendActorSummonPet(hero);
    battle->Tick(55);
    SendActorSummonPet(hero);
    EXPECT_EQ(LivingSummonId(), summonId);
    battle->Tick(10);
    EXPECT_EQ(LivingSummonId(), 0u);
  }
  EXPECT_EQ(hero->SummonPets().size(), 2u);
}

// The side is changed after the hero has entered, so the summon must take the one its player has
// at that moment.
TEST_F(Companion, ASummonFightsForItsPlayerInAMatchToo) {
  Enter();
  hero->Side = ActorEntitySide::SidePvp1;
  SendActorSummonPet(hero);
  ASSERT_EQ(hero->SummonPets().size(), 1u);
  EXPECT_EQ(hero->SummonPets()[0]->Side, ActorEntitySide::SidePvp1);
}

// No event is sent here; entering alone brings the summon back. The index counts from 1, so 2 is
// the second summon and 3 is beyond the list. With 10 of 30 seconds used, 20 are left: it lives
// after 18 seconds and is gone after 21.
TEST_F(Companion, ASummonComesBackInTheNextStageForTheRestOfItsTime) {
  const struct {
    const char* what;
    int32_t useIndex;
    int32_t usedSeconds;
    uint32_t summonId;
  } cases[] = {{"time is left", 2, 10, 2}, {"its time is up", 2, 30, 0}, {"the server names one too many", 3, 10, 0}};
  role.m_curSummonFightTime = 30;
  for (const auto& c : cases) {
    role.m_curSummonUseIndex = c.useIndex;
    role.m_curSummonUseTime = c.usedSeconds;
    Enter();
    battle->Tick(18 * 30);
    EXPECT_EQ(LivingSummonId(), c.summonId) << c.what;
    battle->Tick(3 * 30);
    EXPECT_EQ(LivingSummonId(), 0u) << c.what;
  }
}

}  // namespace
}  // namespace BattleCore
