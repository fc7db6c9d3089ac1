/*
 * Tests actors that are shown inside windows: widgets with a role or a skeleton, the camera and
 * light they share, and the shaders on their models. The fixture gives the role a female body and
 * hangs widgets on the root of a window. A test then changes a widget, lets time run where models
 * have to load, and reads names, orders and shaders from the scene objects. The last test needs no
 * window and checks the layer that belongs to a side of a match.
 */
#include "../ui/WindowFixture.h"
#include "Engine/Animation/Animator.h"
#include "Engine/Assets/Shader.h"
#include "Engine/Model/Model.h"
#include "Engine/Render/Camera.h"
#include "Engine/Render/Light.h"
#include "GameLogic/role/OtherPlayerData.h"
#include "GameLogic/scene/actor/ActorDisplayCmpt.h"
#include "GameLogic/scene/render/ActorLayer.h"
#include "GameLogic/scene/render/ActorRenderMgr.h"
#include "GameLogic/scene/render/ImpactShaderEffect.h"
#include "GameLogic/scene/render/ShaderSelector.h"
#include "GameLogic/scene/ui/UIActorCameraMgr.h"
#include "GameLogic/scene/ui/UIActorModel.h"
#include "GameLogic/scene/ui/UIActorSkelAnimWidget.h"
#include "GameLogic/scene/ui/UIActorWidget.h"
#include "startup/services/ActorRenderUtilImp.h"

namespace TzGame {
namespace {

struct ModelsInWindows : WindowFixture {
  static constexpr uint32_t kImpModel = 103;

  // The first test knows this body by the name HeroFemale; the other player in the second test is
  // male, so the two cannot be mixed up.
  net::CSRoleBaseData RoleData() const override {
    net::CSRoleBaseData role;
    role.BodyType = static_cast<decltype(role.BodyType)>(ResDef::RoleBodyType::ROLE_BODY_FEMALE);
    return role;
  }

  static UIActorWidget& AddActor(UIWindow& window) {
    return *window.CreateWidgetByType<UIActorWidget>(window.rootObject());
  }

  static std::string ShaderOf(const Renderer& renderer) { return renderer.SharedMaterial()->shader->name; }
};

TEST_F(ModelsInWindows, TheRoleIsShownWithTheGivenMountAndFollowsHisWindowsOrder) {
  UIWindow& window = Ground();
  UIActorWidget& widget = AddActor(window);
  // Counts the calls of the action, of which there must be one for each Model below the widget's
  // object.
  int partsShown = 0;
  widget.SetShowModelAction([&] { ++partsShown; });
  widget.UpdateMainPlayerModel({.m_weaponID = 1, .m_horseID = 27202});
  RunFor(1);
  EXPECT_THAT(widget.GetModelGo(ModelType::MainModelType)->Name(), testing::StartsWith("HeroFemale"));
  EXPECT_TRUE(widget.GetModelGo(ModelType::HorseModelType));
  EXPECT_FALSE(widget.GetModelGo(ModelType::WingModelType));

  // The order changes after the parts have loaded, so they must follow a change and not just take
  // over the order they were made with.
  window.SetSortingOrder(1234);
  const std::vector<Model*> parts = widget.GoModel()->GetAllBelow<Model>();
  EXPECT_EQ(partsShown, std::ssize(parts));
  for (const Model* part : parts) {
    EXPECT_EQ(part->sortingOrder, 1234);
    EXPECT_EQ(ShaderOf(*part), "Qorwin/Actor/Show/ActorBrdf_NoShadow");
  }
}

TEST_F(ModelsInWindows, AnotherPlayerWearsHisOwnLookAndAMeditatingRoleSitsUnarmed) {
  OtherPlayerData other;
  other.BodyType = ResDef::RoleBodyType::ROLE_BODY_MALE;
  other.WingFashionID = 24201;
  UIActorWidget& widget = AddActor(Ground());
  widget.UpdateMainPlayerModel(&other, {.m_weaponID = 1});
  // Asks again with neither a player nor any gear. The male body, the wings and the weapon of the
  // first call must still be there afterwards.
  widget.UpdateMainPlayerModel(nullptr, {});
  RunFor(1);
  EXPECT_THAT(Ref(widget.GetModelGo(ModelType::MainModelType))->Name(), testing::StartsWith("HeroMale"));
  EXPECT_TRUE(widget.GetModelGo(ModelType::WingModelType) && widget.GetModelGo(ModelType::WeaponModelType));

  widget.SetPlayerModelDazuo(0);
  RunFor(1);
  EXPECT_EQ(Ref(widget.GetModelGo(ModelType::MainModelType))->Get<Engine::Animator>()->StateName(), "meditate");
  EXPECT_FALSE(widget.GetModelGo(ModelType::WingModelType) || widget.GetModelGo(ModelType::WeaponModelType));
}

TEST_F(ModelsInWindows, LightAndShadowServeTheForemostAndGoWithTheLast) {
  UIActorCameraMgr& cameras = UIActorCameraMgr::Instance();
  UIActorWidget& shown = AddActor(Ground());
  UIActorWidget& hidden = AddActor(Ground());
  shown.ChangeScale(120);
  // The hidden widget is the newer one, so being made last is not enough to get the camera. It is
  // chosen only when the shown one has been destroyed.
  hidden.Show(false);
  RunFrame();
  EXPECT_EQ(cameras.CurrWidget(), &shown);
  // The scale goes into the size of the camera: 120 gives 1.8 * 120 = 216.
  EXPECT_FLOAT_EQ(cameras.ActorConfigRoot().GetBelow<Camera>()->orthographicSize, 1.8f * 120);
  EXPECT_TRUE(Light::Of(LitPlace::Windows).directional);

  shown.Destroy();
  EXPECT_EQ(cameras.CurrWidget(), &hidden);
  // Closing the window takes the last widget along, after which the shared root must be switched
  // off and have no children left.
  Ground().Close();
  EXPECT_FALSE(cameras.ActorConfigRoot().IsActive());
  EXPECT_TRUE(cameras.ActorConfigRoot().Children().empty());
}

TEST_F(ModelsInWindows, ASkeletonIsMadeOnceAndSortedAboveItsWindow) {
  UIWindow& window = Ground();
  auto& widget = *window.CreateWidgetByType<UIActorSkelAnimWidget>(window.rootObject());
  widget.UpdateDisplayInfo(1);
  const Ref<SceneObject> skeleton = widget.Holder().SkelAnimModel();
  // The same id again must keep the skeleton, so the holder is compared with the object noted
  // before this call.
  widget.UpdateDisplayInfo(1);
  EXPECT_EQ(widget.Holder().SkelAnimModel(), skeleton.Get());
  EXPECT_EQ(skeleton->GetTransform().WorldScale(), (Vector3{100, 100, 0}));
  window.SetSortingOrder(1234);
  // One more than the 1234 of the window, which puts the skeleton in front of it.
  EXPECT_EQ(skeleton->GetAbove<SortingGroup>()->sortingOrder, 1235);
}

TEST_F(ModelsInWindows, ShadersFollowTheSituationAndNothingOfItStaysOnAPooledModel) {
  UIActorModel actor(SceneObject::Create("root"));
  ShaderSelector& selector = *actor.GetCmpt<ShaderSelector>();
  actor.UpdateDisplayInfo(kImpModel, /*showIdle1=*/false);
  RunFor(1);
  const Ref<Model> body = actor.Display().GetModelGo(ModelType::MainModelType)->Get<Model>();
  ImpactShaderEffect impact;
  impact.Init(&actor);
  impact.SetAlpha(/*enableAlpha=*/true, .25f);
  EXPECT_EQ(ShaderOf(*body), "Qorwin/Actor/Show/ActorBrdf_NoShadow") << "a model in a window does not fade";
  // From here on the body no longer counts as a model in a window, so the alpha of .25 set earlier
  // takes effect. Fading goes before x-ray: the x-ray shader appears only once the alpha is
  // switched off again.
  selector.Init(/*isShowModel=*/false, nullptr);
  selector.SetXRayShader(true);
  EXPECT_EQ(ShaderOf(*body), "Qorwin/Actor/Fade/ActorBrdf");
  EXPECT_EQ(body->SharedMaterial()->Float("_FadeAlpha"), .25f);
  impact.SetAlpha(/*enableAlpha=*/false, 1);
  EXPECT_EQ(ShaderOf(*body), "Qorwin/Actor/X-Ray");
  impact.SetHighLightOn(true);
  EXPECT_THAT(body->SharedMaterial()->keywords, testing::ElementsAre("HIGHLIGHT_ON"));

  actor.Destroy();
  // The body outlives its actor, since models are pooled. A fade, x-ray or highlight that stayed
  // on its material would show on whoever gets the body next.
  EXPECT_EQ(ShaderOf(*body), "Qorwin/Actor/ActorBrdf");
  EXPECT_TRUE(body->SharedMaterial()->keywords.empty() && body->SharedMaterial()->vectors.empty());
}

TEST_F(ModelsInWindows, AnEnvironmentLightIsLoadedOnceAndAMapWithoutOneHasNone) {
  DActorRenderUtil::RegistImp(std::make_shared<ActorRenderUtilImp>());
  ActorRenderMgr& lights = ActorRenderMgr::Instance();
  EXPECT_TRUE(lights.LoadUISceneEnvLight());
  // Asking by path must give the same light as asking for the one of the windows, not a second
  // one.
  EXPECT_EQ(lights.LoadUISceneEnvLight(), lights.LoadEnvLightConfig("Render/EnvLightData_Show"));
  EXPECT_FALSE(lights.LoadCurrSceneEnvLight());
}

TEST(ActorLayer, EverySideOfAMatchButTheLastAttacks) {
  // Side 0 belongs to neither party. Sides 1, 3 and 18 attack, while 2 and 19 defend, so the layer
  // cannot be told from odd and even or from a single limit.
  const std::pair<int, const char*> cases[] = {{0, "Actor_None"}, {1, "Actor_Atk"},  {2, "Actor_Def"},
                                               {3, "Actor_Atk"},  {18, "Actor_Atk"}, {19, "Actor_Def"}};
  for (const auto& [side, layer] : cases) {
    EXPECT_EQ(Layers::NameOf(ActorLayer::GetActorLayerBySide(static_cast<BattleCore::ActorEntitySide>(side))), layer);
  }
}

}  // namespace
}  // namespace TzGame
