/*
 * Tests actors in a running battle: the parts they wear, their poses, the manager that finds them,
 * their components, target marks and buff effects. A test sets up the role, the start script or
 * the tables before it calls BeginBattle, and then acts on the hero or on actors it creates.
 * Models and effects may need time to arrive, so most results are read after RunFor, often by
 * counting the shown objects of a name.
 */
#include <gmock/gmock.h>

#include "BattleCore/combat/buffs/BuffManger.h"
#include "BattleCore/kernel/actor/ActorEntityMgr.h"
#include "Engine/Physics/Collider.h"
#include "GameBase/agents/ActorBindTransformPool.h"
#include "GameLogic/app/GameLayer.h"
#include "GameLogic/battle/visual/HpBar.h"
#include "GameLogic/scene/actor/ActorAnimator.h"
#include "GameLogic/scene/actor/ActorDisplayCmpt.h"
#include "GameLogic/scene/actor/ActorTargetVisual.h"
#include "GameLogic/scene/effect/EffectForbiddenSys.h"
#include "GameLogic/scene/effect/EffectSys.h"
#include "GameProto/BattleCore/BuffConfig.h"
#include "GameProto/BattleCore/SummonBaseConfig.h"
#include "GameProto/ResDef/BuffConfig.h"
#include "GameProto/ResDef/PetFationModelConfig.h"
#include "GameProto/ResDef/SummonBaseConfig.h"
#include "Support/GameProto/TestTables.h"
#include "Support/startup/ShownBattle.h"

namespace TzGame {
namespace {

using testing::ElementsAre;

constexpr uint32_t kDeer = 27202;
constexpr uint32_t kCraneWings = 24201;
constexpr uint32_t kCrossbow = 702;

class Actors : public ShownBattle {
 protected:
  SceneObject* Part(ModelType type) const { return Hero().Display().GetModelGo(type); }
  std::string ParentOf(ModelType type) const { return Ref(Part(type))->Parent()->Name(); }
  std::string Clip() const { return std::string(Hero().Animator().MainAnimator()->StateName()); }

  // Edits the role that the battle starts with, so it has to come before BeginBattle. Both
  // treasures have the id 1, which is why gourds and their effects are counted in pairs.
  void DressFully() {
    Role().horse.HorseID = kDeer;
    Role().wingData.WingID = kCraneWings;
    Role().equipSuitStar = 3;
    Role().m_fabaoList = {1, 1};
  }
  // Changes a copy of the present look and hands it back as a whole, so fields that the callback
  // leaves alone keep their values. The models follow only when the display is updated, by a
  // direct call or as time runs.
  void Change(const std::function<void(ActorDisplaySource&)>& change) {
    ActorDisplayInfo& info = Hero().Display().DisplayInfo();
    ActorDisplaySource look = info.Source();
    change(look);
    info.SetPlayerDisplay(look);
  }
};

TEST_F(Actors, EachPartHangsOnItsPoint) {
  using enum ModelType;
  DressFully();
  BeginBattle();
  EXPECT_EQ(ParentOf(WeaponModelType), "DM_ACTOR_R_WEAPON");
  EXPECT_EQ(ParentOf(ClothModelType), "DM_ACTOR_BIND");
  EXPECT_EQ(ParentOf(WingModelType), "DM_ACTOR_WING");
  EXPECT_EQ(ParentOf(EffectModelType), "DM_ACTOR_S_ROOT");
  // The two sides are no mirror images: 0.7 on the left, but -0.75 on the right.
  EXPECT_FLOAT_EQ(Part(FaBaoModelTypeLeft)->GetTransform().LocalPosition().x, 0.7f);
  EXPECT_FLOAT_EQ(Part(FaBaoModelTypeRight)->GetTransform().LocalPosition().x, -0.75f);
  EXPECT_EQ(CountShown("eff_treasure"), 2);

  // A right parent does not yet mean a right seat. The rider's point must lie within 0.01 of the
  // mount's point for him, and its up axis may lean by about 45 degrees at most, for which y is
  // 0.7.
  const Transform& seat = *Hero().GetDummyPoint(DummyPoint::DM_ACTOR_BIND);
  EXPECT_LT((seat.Position() - Hero().GetDummyPoint(DummyPoint::DM_HORSE_ACTOR)->Position()).Length(), 0.01f);
  EXPECT_GT(seat.Up().y, 0.7f) << "the rider does not sit upright";
}

TEST_F(Actors, AllPartsVanishUntilTheNewestWeaponHasArrived) {
  BeginBattle();
  Change([](auto& look) { look.m_weaponID = kCrossbow + 1; });
  // The direct update sends off the request for this weapon before the look changes again. No time
  // runs between the two changes, so the first model can still be on its way when the second is
  // asked for, and it must not be shown when it comes late.
  Hero().Display().Update();
  EXPECT_EQ(CountShown("HeroMale"), 0);
  Change([](auto& look) { look.m_weaponID = kCrossbow; });
  Hero().Display().Update();
  RunFor(0.2);
  // One body with one crossbow; neither the weapon worn at the start nor one asked for in between
  // may be left over.
  EXPECT_THAT((std::array{CountShown("HeroMale"), CountShown("Crossbow"), CountShown("Fan"), CountShown("Sword")}),
              ElementsAre(1, 1, 0, 0));
}

TEST_F(Actors, ARiderSitsOnlyWhileHeHasAMount) {
  Role().m_fabaoList = {1};
  BeginBattle();
  // Taken in world space, so it rises when the hero is lifted onto a mount. The local position
  // would not tell.
  const auto treasureHeight = [this] { return Part(ModelType::FaBaoModelTypeLeft)->GetTransform().Position().y; };
  const float heightOnFoot = treasureHeight();
  const std::string onFoot = Clip();
  Change([](auto& look) { look.m_horseID = kDeer; });
  RunFor(0.2);
  EXPECT_THAT(Clip(), testing::HasSubstr("ride"));
  EXPECT_GT(treasureHeight(), heightOnFoot + 0.5f);
  Change([](auto& look) { look.m_horseID = 0; });
  RunFor(0.2);
  EXPECT_EQ(Clip(), onFoot);
  EXPECT_FLOAT_EQ(treasureHeight(), heightOnFoot);
  // Getting off must give back each transform that was bound for the ride, and the hero's own
  // point must be near the ground again.
  EXPECT_EQ(ActorBindTransformPool::BindCount(), 0);
  EXPECT_LT(Hero().GetDummyPoint(DummyPoint::DM_ACTOR_BIND)->Position().y, 0.7f);
}

TEST_F(Actors, ANewBodyTakesOverGearAndPoseAndTheOldOneGoesBackBare) {
  Role().wingData.WingID = kCraneWings;
  BeginBattle();
  // Loads the old body with all that can hang on it, an effect and a running pose included, so
  // that the change of body has something to carry over or to leave behind.
  Hero().Display().DisplayInfo().SetSpiritID(1);
  Hero().Display().AddModel(ModelType::ShadowPlayerEffectType);
  Hero().Animator().SetBool(AnimatorParamDefine::Moving, true);
  RunFor(0.2);
  // Held as Refs because both objects are looked at after the change, and a Ref can tell whether
  // its object still lives.
  const Ref<SceneObject> oldBody = Part(ModelType::MainModelType);
  const Ref<SceneObject> sword = Part(ModelType::WeaponModelType);

  Change([](auto& look) { look.m_bodyType = ResDef::RoleBodyType::ROLE_BODY_FEMALE; });
  RunFor(0.2);
  const SceneObject& body = *Ref(Part(ModelType::MainModelType));
  EXPECT_EQ(body.Name(), "HeroFemale");
  // Compares the object and not just the name: the sword itself must move over, not a copy of it.
  EXPECT_EQ(body.FindBelow("Sword"), sword.Get());
  EXPECT_THAT((std::array{CountShown("WingCrane"), CountShown("eff_spirit")}), ElementsAre(1, 1));
  EXPECT_THAT(Clip(), testing::HasSubstr("run"));
  ASSERT_TRUE(oldBody) << "bodies are pooled";
  // Gear that stayed on the old body would turn up again on the next actor that gets it from the
  // pool.
  for (const char* gear : {"Sword", "Pendant", "WingCrane", "eff_spirit"}) EXPECT_EQ(oldBody->FindBelow(gear), nullptr);
}

TEST_F(Actors, TheSettingsHideATreasuresEffectButNotTheTreasure) {
  DressFully();
  BeginBattle();
  EffectForbiddenSys::Instance().IsForbiddenMagicWeapon = true;
  // The hero is already dressed when the setting changes, so his display is marked to be worked
  // out anew in the next frame. Two gourds stay and both effects go.
  Hero().Display().MarkModelDirty();
  RunFrame();
  EXPECT_THAT((std::array{CountShown("Gourd"), CountShown("eff_treasure")}), ElementsAre(2, 0));
}

TEST_F(Actors, APetShowsItsCostumeBeforeItsVariation) {
  TestTables tables;
  tables.PutJson<ResDef::PetFationModelConfig>(R"([{"PetFationID": 5, "PetModelID": 233}])");
  BeginBattle();
  // Reads the model's id from the display info, so no model has to load. Pet 22001 gives 231 when
  // plain and 22001 when varied; with costume 5 it gives 233, the PetModelID of the row above,
  // although it is varied as well.
  const auto modelOf = [this](bool isVaried, uint32_t fashionId) {
    BattleCore::PetCreateParam pet;
    pet.m_petID = 22001;
    pet.m_normalSkillID = 1001;
    pet.m_isVaried = isVaried;
    pet.m_fashionID = fashionId;
    const auto data = BattleCore::ActorEntityCreateData::CreatePetCreateData(pet, BattleCore::ActorEntitySide::SideAtk);
    const Ref<GameActor> actor = ActorManager::Instance().GetActorByEntity(context->actorMgr->CreateActorEntity(data));
    return actor->Display().DisplayInfo().BodyResId();
  };
  EXPECT_THAT((std::array{modelOf(false, 0), modelOf(true, 0), modelOf(true, 5)}), ElementsAre(231, 22001, 233));
}

TEST_F(Actors, ASummonComesInAFlashAndItsBarCountsItsTime) {
  TestTables tables;
  const char* summons = R"([{"SummonID": 1, "ModelID": 233, "SummonAI": [20]}])";
  tables.PutJson<ResDef::SummonBaseConfig>(summons);
  // The same row goes into both tables, as the battle core and the game side each have a
  // SummonBaseConfig of their own.
  tables.PutJson<BattleCore::SummonBaseConfig>(summons);
  BeginBattle();
  const auto data = BattleCore::ActorEntityCreateData::CreateSummonPetCreateData(
      {.SummonID = 1}, BattleCore::ActorEntitySide::SideAtk, /*summonShowedTime=*/10, /*summonShowTime=*/10);
  // Other effects may be running already, so the flash is counted as one more than before, and at
  // once, with no time in between.
  const size_t effects = EffectSys::Instance().EffectCount();
  const Ref<GameActor> beast = ActorManager::Instance().GetActorByEntity(context->actorMgr->CreateActorEntity(data));
  EXPECT_EQ(EffectSys::Instance().EffectCount(), effects + 1);
  RunFor(4);
  EXPECT_EQ(CountShown("PetDragon"), 1);
  // After 4 of 10 seconds 0.6 of the bar is left. The tolerance of 0.11 allows for about one
  // second more or less.
  EXPECT_NEAR(beast->GetCmpt<HpBar>()->GoHpBar().find<ImageHandle>("bar/m_imgHp")->FillAmount(), 0.6f, 0.11f);
}

TEST_F(Actors, AMateHasARingAndANamedBarButNoMarks) {
  // Starts from a copy of the hero's role, so only id, name and body differ. It must be in the
  // start script before the battle begins.
  BattleCore::PlayerCreateParam mate = Role();
  mate.roleId = 77;
  mate.roleName = "阿阮";
  mate.bodyType = static_cast<int32_t>(ResDef::RoleBodyType::ROLE_BODY_FEMALE);
  script.start.m_playerCreateParam.push_back(mate);
  BeginBattle();
  const Ref<GameActor> actor = ActorManager::Instance().GetActorByRoleID(77);
  EXPECT_NE(actor.Get(), &Hero());
  EXPECT_EQ(actor->GetCmpt<ActorTargetVisual>(), nullptr);
  // Two rings in all, one for the hero and one for the mate.
  EXPECT_EQ(CountShown("eff_xuanzhong01"), 2);
  const auto name = actor->GetCmpt<HpBar>()->GoHpBar().find<TextHandle>("bar/m_textName");
  EXPECT_TRUE(name.shown());
  EXPECT_EQ(name.text(), "阿阮");
}

TEST_F(Actors, TheManagerForgetsADestroyedActorAndItsPendingModel) {
  BeginBattle();
  ActorManager& actors = ActorManager::Instance();
  auto* entity = context->actorMgr->CreateActorEntity(
      BattleCore::ActorEntityCreateData::CreateMonsterCreateData(15, BattleCore::ActorEntitySide::SideDef));
  const Ref<GameActor> wolf = actors.GetActorByEntity(entity);
  EXPECT_EQ(actors.GetActor(*wolf->GoModel()), wolf.Get());
  EXPECT_EQ(wolf->GoModel()->Layer(), GameLayer::ActorDefLayer());
  EXPECT_FLOAT_EQ(wolf->GoModel()->Get<SphereCollider>()->center.y, 0.85f);
  // Updates the display just before the entity is destroyed, so that its model may still be on the
  // way. A model that arrives afterwards must not put a wolf into the scene.
  wolf->Display().Update();

  context->actorMgr->DestroyActor(entity);
  RunFor(0.2);
  // A Ref turns empty when its object is destroyed, which a plain pointer could not show.
  EXPECT_FALSE(wolf);
  EXPECT_EQ(actors.GetActorByEntity(entity), nullptr);
  EXPECT_EQ(CountShown("Wolf"), 0);
}

// Writes a letter for each call it gets, so that number and order of the calls can be compared as
// one string. On a step it removes itself and fires the same event again; if it were still bound,
// a second S would follow.
struct CountingCmpt : ActorCmpt {
  void Awake() override {
    RequestLoopUpdate();
    RequestLoopLateUpdate();
    OwnActor().Event.AnimRun += Bind<&CountingCmpt::OnStep>(this);
  }
  void Update() override { calls += 'U'; }
  void LateUpdate() override { calls += 'L'; }
  void OnDestroy() override { calls += 'D'; }
  // It ends inside a dispatch, which it then starts again.
  void OnStep() {
    calls += 'S';
    OwnActor().RemoveCmpt<CountingCmpt>();
    OwnActor().Event.AnimRun();
  }

  std::string calls;
};

TEST_F(Actors, AComponentRunsFromItsStartUntilItIsRemoved) {
  BeginBattle();
  const CountingCmpt* cmpt = Hero().AddCmpt<CountingCmpt>();
  // Adding a component that is already there must return the present one and not start another.
  EXPECT_EQ(Hero().AddCmpt<CountingCmpt>(), cmpt);
  RunFrame();
  RunFrame();
  Hero().Event.AnimRun();
  RunFrame();
  // The first frame after the start gives only L, the second U and L, and the event S and D. The
  // third frame adds nothing, for the component is gone by then.
  EXPECT_EQ(cmpt->calls, "LULSD");
  EXPECT_EQ(Hero().GetCmpt<CountingCmpt>(), nullptr);
}

TEST_F(Actors, TheMarksMoveToEachTargetAndHideWithoutOne) {
  BeginBattle();
  GameActor& boar = Spawn(16);
  // First another actor, then the hero himself, then nobody. The cast gives the null the same type
  // as the other entries, without which the list would have no common element type.
  for (GameActor* target : {&boar, &Hero(), static_cast<GameActor*>(nullptr)}) {
    Hero().BindEntity->SetTarget(target ? target->BindEntity : nullptr);
    Hero().BindEntity->FlushVisualEvent();
    RunFor(0.1);
    ASSERT_EQ(CountShown("eff_biaoji_01") + CountShown("eff_biaoji_02"), target ? 2 : 0);
    if (!target) break;
    // There is a single pair of marks, so it has to travel from one target to the next. Comparing
    // z is enough to see whether it did.
    EXPECT_NEAR(SceneObject::FindInScene("eff_biaoji_01")->GetTransform().Position().z, target->Position().z, 0.01);
  }
}

class Buffs : public Actors {
 protected:
  static constexpr int kShield = 4;
  static constexpr int kSavedFromDeath = 3;
  static constexpr int kBurning = 111;
  static constexpr int kChilled = 112;

  // Takes a const actor and still gives a manager that can be changed, because the manager is
  // reached through the actor's pointer to its entity.
  BattleCore::BuffManger& Of(const GameActor& actor) { return *actor.BindEntity->BuffMgr; }
};

TEST_F(Buffs, TheNewestRimWinsAndEffectsLastAsLongAsTheirBuff) {
  BeginBattle();
  std::vector<float> blues;
  // Notes the blue of each rim that is announced, or -1 for none. Burning has 0 and chilled 0.7,
  // so the list reads: burning, chilled over it, burning again once the chill is gone, and nothing
  // at last. The chill must be removed first, or burning would never come back.
  Hero().Event.BuffImpactRimEffect += [&](auto rim) { blues.push_back(rim ? rim->m_color.z : -1); };
  Of(Hero()).AddBuff(kBurning, Hero().BindEntity);
  Of(Hero()).AddBuff(kChilled, nullptr);
  RunFor(0.1);
  EXPECT_EQ(CountShown("eff_burning") + CountShown("eff_chilled"), 2);
  Of(Hero()).RmvBuff(kChilled);
  Of(Hero()).RmvBuff(kBurning);
  RunFor(0.1);
  EXPECT_EQ(CountShown("eff_burning") + CountShown("eff_chilled"), 0);
  EXPECT_THAT(blues, ElementsAre(0, 0.7f, 0, -1));
}

TEST_F(Buffs, OnlyTheBuffThatTriggersShowsItsEffect) {
  BeginBattle();
  Of(Hero()).AddBuffs(std::array<uint32_t, 2>{kSavedFromDeath, kShield});
  // Only the shield is reported as triggered and then removed, which must give one hit and one
  // break. The other buff is present but does nothing, so eff_level_up must not appear.
  Of(Hero()).VisualInter.OnBuffTriggerEffect(*Of(Hero()).FindBuff(kShield));
  Of(Hero()).RmvBuff(kShield);
  RunFor(0.1);
  EXPECT_THAT((std::array{CountShown("eff_shield_hit"), CountShown("eff_shield_break"), CountShown("eff_level_up")}),
              ElementsAre(1, 1, 0));
}

TEST_F(Buffs, ASleepThatAHitEndsLosesItsEffect) {
  const char* sleep =
      R"([{"BuffID": 123, "TimeType": 1, "State": {"StateID": 7}}, {"BuffID": 90001}, {"BuffID": 90002}])";
  TestTables tables;
  tables.PutJson<BattleCore::BuffConfig>(sleep);
  tables.PutJson<ResDef::BuffConfig>(R"([{"BuffID": 123, "BuffVisualID": 7}])");
  BeginBattle();
  const GameActor& sleeper = Spawn(12);
  Of(sleeper).AddBuff(123, nullptr);
  RunFor(0.1);
  EXPECT_EQ(CountShown("eff_stun"), 1);
  // Runs until the buff has ended, but no longer than 150 ticks. The ASSERT then stops the test if
  // it has not, as the count after it would mean nothing.
  for (int tick = 0; tick < 150 && Of(sleeper).FindBuff(123); ++tick) Tick();
  ASSERT_EQ(Of(sleeper).FindBuff(123), nullptr);
  // No more time runs before this check, so the effect must go together with its buff.
  EXPECT_EQ(CountShown("eff_stun"), 0);
}

}  // namespace
}  // namespace TzGame
