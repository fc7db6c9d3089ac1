/*
 * Creates effects through the effect system and follows them from the load of their template to
 * their end. An effect is known by an id, and its scene object arrives some frames later, so tests
 * wait for it before they look at it. Destroyed instances go to a pool and may return under a new
 * id, which is why several tests look for traces of an earlier use. The last tests cover what
 * stands beside it: animators, skeletons, faces, the settings that hide effects, and the content
 * itself.
 */
#include "BattleCore/kernel/actor/ActorEntityLayer.h"
#include "Engine/Animation/Animator.h"
#include "Engine/Animation/Skeleton.h"
#include "Engine/Animation/SkeletonAnimation.h"
#include "Engine/Effects/Line.h"
#include "Engine/Effects/Particles.h"
#include "Engine/Frame/Clock.h"
#include "Engine/Template/TemplateLibrary.h"
#include "GameBase/battle/BattleCoreUtil.h"
#include "GameBase/effects/ComplexLineRenderController.h"
#include "GameBase/effects/Delay.h"
#include "GameBase/services/DResources.h"
#include "GameBase/util/DEngineUtil.h"
#include "GameLogic/app/save/ClientSaveData.h"
#include "GameLogic/app/save/SaveRecords.h"
#include "GameLogic/scene/actor/GameActor.h"
#include "GameLogic/scene/effect/EffectForbiddenSys.h"
#include "GameLogic/scene/effect/EffectSys.h"
#include "GameLogic/scene/effect/EmjioDisplay.h"
#include "GameLogic/ui/UISys.h"
#include "GameProto/ResDef/FuncParamConfig.h"
#include "GameProto/ResDef/MultiplayerExpressionConfig.h"
#include "Support/BattleCore/TestBattle.h"
#include "Support/Engine/LogCapture.h"
#include "Support/GameLogic/HeadlessGame.h"
#include "Support/Paths.h"
#include "startup/services/ScriptBehaviourImp.h"
#include "startup/services/SkelAnimImp.h"

namespace TzGame {
namespace {

constexpr char kHitEffect[] = "Effect/Common/eff_hit";

// A root with its static dummy points, and nothing else.
struct BareActor : GameActor {
  // Called from this constructor, virtual calls already reach the CreateObject below. From the
  // base's constructor they would not.
  BareActor() { BaseInit(); }
  // Some tests destroy the actor themselves, so Destroy must bear a second call.
  ~BareActor() override { Destroy(); }

  SceneObject& CreateObject() override {
    SceneObject& root = SceneObject::Create("actor");
    CreateStaticDummies(root);
    return root;
  }
};

class SceneEffects : public HeadlessGame {
 protected:
  void SetUp() override {
    // The script and skeleton services are registered before the game starts, and so are the rows.
    // Face 7 has a row and face 8 has none, which the test of the faces needs.
    DScriptBehaviour::RegistImp(std::make_shared<ScriptBehaviourImp>());
    DSkelAnim::RegistImp(std::make_shared<SkelAnimImp>());
    tables.PutJson<ResDef::FuncParamConfig>(R"([{"FuncID": 227, "FuncVal": 2}, {"FuncID": 135, "FuncVal": 3}])");
    tables.PutJson<ResDef::MultiplayerExpressionConfig>(R"([{"GifID": 7, "FrameNo": 1, "FormatStr": "hi"}])");
    StartGame();
    // Without the pool no instance would come back, and the tests of reuse would have nothing to
    // look at.
    DResources::SetGoPoolEnable(true);
  }

  static EffectSys& Sys() { return EffectSys::Instance(); }
  static uint64_t Hit(const EffectOptions& options) {
    return Sys().CreateWorldPosEffect(kHitEffect, {1, 0, 2}, Vector3::Right(), options);
  }
  static bool IsAlive(uint64_t id) { return Sys().GetEffectObject(id) != nullptr; }
  // Waits for the load in steps of 0.001 s, so that at most 0.02 s of the effect's own time is
  // used up. The id must belong to a living effect, since its object is used unchecked.
  SceneObject& Arrived(uint64_t id) {
    for (int frame = 0; frame < 20 && !Sys().GetEffectObject(id)->EffectGo(); ++frame) RunFrame(0.001);
    return *Ref(Sys().GetEffectObject(id)->EffectGo());
  }
};

TEST_F(SceneEffects, AnEffectIsShownAfterItsDelayAndLivesItsDurationAndItsAfterlife) {
  const uint64_t id = Hit({.scale = 2, .duration = 2, .delayDestroy = 0.5f, .delayShowTime = 1});
  // Held as a Ref because the object may be gone at the end. The last check accepts both an
  // instance that is destroyed and one that rests in the pool.
  const Ref<SceneObject> effect = Arrived(id);
  EXPECT_FALSE(effect->IsActive());
  RunFor(1.05);
  EXPECT_EQ(effect->GetBelow<Particles>()->Count(), 1u) << "it plays from when it is shown";
  EXPECT_EQ(effect->GetTransform().Position(), (Vector3{1, 0, 2}));
  EXPECT_FLOAT_EQ(effect->GetTransform().WorldScale().x, 2);
  EXPECT_NEAR(effect->GetTransform().Forward().x, 1, 1e-5);
  // Now 2.35 s have passed, and 2.6 s after the next step. The end lies between them at 2 + 0.5,
  // counted from creation: the delay of 1 s before it is shown is not added.
  RunFor(1.3);
  EXPECT_TRUE(IsAlive(id));
  RunFor(0.25);
  EXPECT_FALSE(IsAlive(id));
  EXPECT_FALSE(effect && effect->IsActiveInHierarchy());
}

TEST_F(SceneEffects, AKindIsRefusedAtItsLimitUnlessForced) {
  const EffectOptions limited{.numLimit = {EffectNumLimitType::HitEffect}};
  const uint64_t first = Hit(limited);
  EXPECT_NE(Hit(limited), 0u);
  EXPECT_EQ(Hit(limited), 0u);
  // A forced effect passes the limit of two but still counts, so there are now three.
  const uint64_t forced = Hit({.numLimit = {EffectNumLimitType::HitEffect, /*ForceCreate=*/true}});
  Sys().DestroyEffect(first);
  // A second destroy of the same id must not count. Three less one leaves two, and the next is
  // refused; counted twice, it would be let in.
  Sys().DestroyEffect(first);
  EXPECT_EQ(Hit(limited), 0u);
  Sys().DelayDetroyEffect(forced);
  RunFrame();
  // One is left after the forced effect has ended, so there is room. Ids grow and are not used
  // again, so a late call with an old id cannot hit a new effect.
  EXPECT_GT(Hit(limited), forced);
  EXPECT_EQ(Hit({.numLimit = {EffectNumLimitType::SkillEffect}}), 0u) << "its parameter has no row here";
}

TEST_F(SceneEffects, ALoadThatOutlivesItsEffectDoesNotReachTheNextAndLeavingEndsOnlyWhatHasALifetime) {
  AllowMissing("effect: Effect/none");
  // Destroyed before its load can arrive. The late object must not end up below the holder of the
  // effect created next.
  Sys().DestroyEffect(Hit({}));
  const uint64_t missing = Sys().CreateWorldPosEffect("Effect/none", {}, Quaternion(), {.duration = 9});
  const uint64_t ring = Hit({});
  RunFor(0.2);
  EXPECT_TRUE(Sys().GetEffectObject(missing)->Holder()->Children().empty());
  EXPECT_EQ(log->Count("load effect failed: Effect/none"), 1);
  // Ends the effect with a duration of 9, although its time is not up and its load failed. The
  // ring was given no duration and stays.
  Sys().ClearDurEffect();
  RunFrame();
  EXPECT_FALSE(IsAlive(missing));
  EXPECT_TRUE(IsAlive(ring));
}

TEST_F(SceneEffects, AFollowerSitsAtItsDummysOffsetAndHidesWhenTheActorIsGone) {
  BareActor actor;
  const EffectPos source(actor, "DM_ACTOR_S_ROOT", {0, 1, 0});
  const uint64_t id = Sys().CreateFollowingEffect(kHitEffect, source, Quaternion(), {.syncRot = true});
  // The actor has no such dummy, so this follower is hidden and its name is logged.
  const uint64_t lost = Sys().CreateFollowingEffect(kHitEffect, {actor, "DM_TAIL"}, Quaternion(), {});
  const SceneObject& effect = Arrived(id);
  EXPECT_FALSE(Arrived(lost).IsActive());
  EXPECT_EQ(log->Count("Invalid dummy name: DM_TAIL"), 1);

  actor.ModelTrans()->SetLocalScale({2, 2, 2});
  // The offset {0, 1, 0} grows to {0, 2, 0} by the scale, and the quarter turn about x takes it to
  // {0, 0, 2}. The effect's own up turns along z too, because syncRot is set.
  actor.ModelTrans()->SetRotation(Quaternion::Euler({90, 0, 0}));
  RunFrame();
  EXPECT_NEAR((effect.GetTransform().Position() - Vector3{0, 0, 2}).Length(), 0, 1e-5);
  EXPECT_NEAR(effect.GetTransform().Up().z, 1, 1e-5);
  actor.Destroy();
  RunFrame();
  EXPECT_FALSE(effect.IsActive());
}

TEST_F(SceneEffects, ABondIsDrawnBetweenTwoPointsAndHidesWithoutOneOfThem) {
  constexpr char kLine[] = "Effect/Common/eff_lightning";
  const uint64_t plain = Sys().CreateWorldPosEffect(kLine, {}, Vector3::Forward(), {});
  // This component goes into the pool with the instance. The bond that gets the instance next must
  // be drawn between its own two points all the same.
  Arrived(plain).Add<ComplexLineRenderController>();
  Sys().DestroyEffect(plain);
  RunFor(0.5);  // it rests in the pool, and comes back as a bond

  BareActor actor;
  const EffectPos tail(actor, "DM_ACTOR_S_ROOT");
  const uint64_t id = Sys().CreateConnectionEffect(kLine, EffectPos({1, 0, 0}), tail, {});
  SceneObject& bond = Arrived(id);
  RunFrame();
  actor.ModelTrans()->SetPosition({1, 0, 8});
  // The two ends move in different ways: the start is set anew by hand, the other end follows the
  // actor.
  Sys().GetEffectObject(id)->SetEffectPos(EffectPos({1, 0, 2}));
  RunFrame();
  const std::vector<Vector3>& points = bond.Get<Line>()->points;
  EXPECT_LT((points.front() - Vector3{1, 0, 2}).Length(), 0.01f);
  EXPECT_LT((points.back() - Vector3{1, 0, 8}).Length(), 0.01f);
  actor.Destroy();
  RunFrame();
  EXPECT_FALSE(bond.IsActive());
}

TEST_F(SceneEffects, ABeamIsReflectedByAWallAndRepeatsItsEndWithoutOne) {
  // The beam has two legs of up to 5 each, so three points.
  const EffectLineOptions course{BattleCore::ActorEntityLayer::GetAllSceneColliderLayerMask(), 2, 5};
  const EffectPos source(Vector3::Up());
  const uint64_t id = Sys().CreateLineRenderEffect("Effect/Common/eff_lightning", source, Quaternion(), {}, course);
  const Line& line = *Arrived(id).Get<Line>();
  RunFor(0.05);
  // Without a wall there is nothing to reflect from. The end is given twice, which keeps the
  // number of points the same.
  EXPECT_EQ(line.points, (std::vector<Vector3>{{0, 1, 0}, {0, 1, 5}, {0, 1, 5}}));

  BattleCore::TestDriver driver;
  // The box is 2 deep around z 3, so its near face lies at z 2.
  driver.AddBox({0, 3}, {20, 2});
  BattleCore::TestBattle battle;
  BattleCoreUtil::CurrBattle = &battle.Core();
  Sys().GetEffectTransform(id)->SetForward({3, 0, 4});
  // Updated by hand, so that the battle is set for this one step only. It is a local object, and
  // the global pointer must be empty again before it goes.
  Sys().OnLateUpdate();
  BattleCoreUtil::CurrBattle = nullptr;
  ASSERT_EQ(line.points.size(), 3u);
  // Along {3, 0, 4} the wall at z 2 is met after 2.5, at x 1.5. The second leg still gets its full
  // 5: 3 to the right and 4 back, from 2 to -2.
  EXPECT_LT((line.points[1] - Vector3{1.5f, 1, 2}).Length(), 0.05f);
  EXPECT_LT((line.points[2] - Vector3{4.5f, 1, -2}).Length(), 0.05f);
}

TEST_F(SceneEffects, APooledInstanceComesBackAsItsTemplateWas) {
  const uint64_t id = Hit({});
  // Asked for before the instance has arrived, so the effect must keep the wish and apply it after
  // the load.
  Sys().GetEffectObject(id)->SetToGround();
  SceneObject& effect = Arrived(id);
  const Renderer& burst = *effect.GetBelow<Renderer>();
  EXPECT_EQ(burst.sortingLayer, "MapBackground");
  // Neither this child nor the two Delay components belong to the template. They show what happens
  // to calls that are pending when the instance goes to the pool.
  SceneObject& late = SceneObject::Create("late", &effect);
  late.Add<Delay>();
  effect.Add<Delay>();
  Sys().DestroyEffect(id);
  RunFor(1.5);
  EXPECT_FALSE(effect.IsActive()) << "its pending call must not wake it in the pool";

  ASSERT_EQ(&Arrived(Hit({})), &effect);
  EXPECT_EQ(burst.sortingLayer, "");
  // The delays start anew with the reuse. The child's begins only once its parent is awake, so it
  // comes a second later, after about 2 s in all.
  RunFor(1.1);
  EXPECT_TRUE(effect.IsActive());
  EXPECT_FALSE(late.IsActive());
  RunFor(1);
  EXPECT_TRUE(late.IsActiveInHierarchy());
}

TEST_F(SceneEffects, AnimatorsAndParticlesAreMovedOnByHandWhileTheGameIsPaused) {
  AllowMissing("resource: Animator/None");
  Clock::SetScale(0);
  SceneObject& hero = *DResources::AllocObject("Model/HeroMale", nullptr);
  // The sparks hang below the hero, so the one call for the hero must move them as well as the
  // animator.
  const Particles& sparks = *DResources::AllocObject(kHitEffect, &hero)->GetBelow<Particles>();
  EXPECT_FALSE(DEngineUtil::SetAnimatorController(hero, "Animator/None"));
  ASSERT_TRUE(DEngineUtil::SetAnimatorController(hero, "Animator/HeroNu_ride"));
  RunFor(1);
  EXPECT_EQ(sparks.Count(), 1u);
  const Vector3 chest = hero.FindBelow("Chest")->GetTransform().Position();
  // A second of frames moved nothing at scale 0. These 0.4 s are passed in directly, which ends
  // the burst and moves the bones.
  DEngineUtil::UnscaleUpdate(hero, 0.4f);
  EXPECT_EQ(sparks.Count(), 0u);
  EXPECT_EQ(hero.Get<Animator>()->StateName(), "ride");
  EXPECT_NE(hero.FindBelow("Chest")->GetTransform().Position(), chest);
}

TEST_F(SceneEffects, ASkeletonKeepsItsAnimationUnlessForcedAndIsMirroredByItsScale) {
  SceneObject* kite = DResources::AllocObject("Skeleton/WoodenKite", nullptr);
  kite->GetTransform().SetLocalScale({100, 100, 0});
  const Vector3 atRest = DSkelAnim::GetBonePos(kite, "Head");
  RunFor(0.4);
  const Vector3 moved = DSkelAnim::GetBonePos(kite, "Head");
  EXPECT_GT((moved - atRest).Length(), 5);
  // Not forced, so the pose reached so far must stay. The time scale of 0 then holds it still, and
  // only the mirrored scale can change the bone's place.
  DSkelAnim::PlayAnimation(kite, "idle", /*loop=*/false, /*forceReplay=*/false);
  DSkelAnim::SetAnimationTimeScale(kite, 0);
  DSkelAnim::SetSkeletonScale(kite, -1, 1);
  RunFrame();
  EXPECT_NEAR((DSkelAnim::GetBonePos(kite, "Head") - Vector3{-moved.x, moved.y, 0}).Length(), 0, 1e-3);
  // An unknown bone gives the zero vector instead of failing.
  EXPECT_EQ(DSkelAnim::GetBonePos(kite, "Horn"), Vector3());

  DSkelAnim::SetSkeletonScale(kite, 1, 1);
  DSkelAnim::PlayAnimation(kite, "", /*loop=*/false, /*forceReplay=*/true);
  EXPECT_NEAR((DSkelAnim::GetBonePos(kite, "Head") - atRest).Length(), 0, 1e-3);
  EXPECT_EQ(kite->Get<SkeletonAnimation>()->AnimationName(), "");

  const Skeleton& skeleton = *kite->Get<Skeleton>();
  for (const char* skin : {"jade", "unknown"}) DSkelAnim::SetSkin(kite, skin);
  EXPECT_EQ(skeleton.Skin(), "jade");
  const int ownQueue = skeleton.SharedMaterial()->renderQueue;
  Material other;
  // The same material is changed between the calls to 10, 11 and 9. The skeleton still shows 10,
  // so it took the values at the call, and those meant for 1 and -1 did not reach its first
  // material.
  for (const int atlas : {0, 1, -1}) {
    other.renderQueue = 10 + atlas;
    DSkelAnim::SetMaterialOverride(kite, &other, atlas);
  }
  EXPECT_EQ(skeleton.SharedMaterial()->renderQueue, 10);
  DSkelAnim::ClearMaterialOverride(kite);
  EXPECT_EQ(skeleton.SharedMaterial()->renderQueue, ownQueue);
}

TEST_F(SceneEffects, AFaceIsShownForItsTimeFromTheLastOneAndGoesWithItsActor) {
  BareActor actor;
  EmjioDisplay& display = *actor.AddCmpt<EmjioDisplay>();
  display.HandEmjio(7);
  const Ref<SceneObject> bubble = UISys::Mgr().CanvasObject()->FindBelow("m_richTextEmoji");
  RunFor(1);
  // Shown again after 1 s, the face stays until 4 s and not until 3 s. It is still there at 3.9 s
  // and gone at 4.1 s; face 8, which has no row, neither ends nor prolongs it.
  display.HandEmjio(7);
  RunFor(2.9);
  display.HandEmjio(8);
  EXPECT_TRUE(bubble->IsActiveInHierarchy());
  RunFor(0.2);
  EXPECT_FALSE(bubble->IsActiveInHierarchy());
  actor.Destroy();
  EXPECT_FALSE(bubble);
}

TEST_F(SceneEffects, ASettingHidesItsOwnKindOrAll) {
  using enum SettingTypeEnum;
  const std::pair<int, std::vector<SettingTypeEnum>> cases[] = {
      {6, {FashionForbidden, MagicWeaponForbidden, SpiritForbidden, GodForbidden}},
      {7, {FashionForbidden}},
      {8, {MagicWeaponForbidden}},
      {9, {}},
      {10, {SpiritForbidden}},
      {11, {GodForbidden}},
  };
  std::vector<int>& settings = ClientSaveData::Instance().GetSaveData<SystemSaveData>().settingParams;
  for (const auto& [slot, expected] : cases) {
    settings[slot] = 1;
    // OnInit reads the settings, so the slot can be set back at once. It must also forget the last
    // case, or slot 7 would still show all four kinds of slot 6.
    EffectForbiddenSys::Instance().OnInit();
    settings[slot] = 0;
    std::vector<SettingTypeEnum> hidden;
    // Runs through Max itself, so a kind hidden by mistake is found too.
    for (int type = 0; type <= static_cast<int>(Max); ++type) {
      if (EffectForbiddenSys::Instance().IsTypeForbidden(SettingTypeEnum{type}))
        hidden.push_back(SettingTypeEnum{type});
    }
    EXPECT_EQ(hidden, expected) << slot;
  }
}

TEST_F(SceneEffects, EveryEffectOfTheContentPlaysAndFindsItsSprites) {
  // Made before the folder is loaded, so it also catches what loading reports.
  const LogCapture engineLog;
  LoadContentFolder(TestPaths::Content());
  int shown = 0;
  for (const std::string& path : TemplateLibrary::Instance().Paths()) {
    if (!path.starts_with("Effect/") && !path.starts_with("Skeleton/")) continue;
    for (QuadRenderer* part : TemplateLibrary::Instance().Instantiate(path)->GetAllBelow<QuadRenderer>()) {
      EffectLayers layers;
      // Some time must pass before the drawing, as a part may have nothing to show at its very
      // start.
      part->Simulate(0.15f);
      part->Draw(layers);
      shown += !layers.air.vertices.empty() || !layers.ground.vertices.empty();
    }
  }
  // Keeps the test from passing when the folder is empty or nothing is drawn.
  EXPECT_GT(shown, 50);
  EXPECT_THAT(engineLog.Problems(), testing::ElementsAre());
}

}  // namespace
}  // namespace TzGame
