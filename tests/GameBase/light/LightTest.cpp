/*
 * Covers the light of a scene: a camera that renders shadows from the main light, the shader
 * values it publishes, a handler told about screen grabs, and ambient light baked into materials.
 * The shadow tests share CasterFromAbove and read either the global material or real pixels from a
 * headless window. The ambient test needs no drawing and compares the numbers written to a
 * renderer's own material.
 */
#include "Engine/Assets/Shader.h"
#include "Engine/Frame/Frame.h"
#include "Engine/Model/Model.h"
#include "Engine/Render/Light.h"
#include "Engine/Render/WindowLoop.h"
#include "Engine/Template/TemplateLibrary.h"
#include "GameBase/light/EnvLightData.h"
#include "GameBase/light/QorDistortEffect.h"
#include "GameBase/light/QorShadowCaster.h"
#include "QorProtoBase/GameError.h"
#include "Support/Paths.h"

namespace TzGame {
namespace {

QorShadowCaster& CasterFromAbove() {
  SceneObject& object = SceneObject::Create("caster");
  Camera& camera = object.Add<Camera>();
  camera.orthographicSize = 1.8f;
  camera.nearClipPlane = 2;
  camera.farClipPlane = 20;
  camera.depth = -1;
  Transform& light = SceneObject::Create("light").GetTransform();
  // The light looks straight down, so the caster has to end up above the actor, who stands at the
  // origin.
  light.SetForward(-Vector3::Up());
  QorShadowCaster& caster = object.Add<QorShadowCaster>();
  caster.m_shadowDist = 5;
  caster.SetMainLight(&light);
  caster.SetTargetActor(&SceneObject::Create("actor").GetTransform());
  return caster;
}

TEST(ShadowCaster, StandsInTheLightAndPublishesItsValues) {
  QorShadowCaster& caster = CasterFromAbove();
  caster.m_biasScale = 2;
  caster.m_shadowIntensity = .3f;
  Frame::Step();
  const Material& globals = Material::Globals();
  // The height is the shadow distance of 5 plus the camera's size of 1.8. The near plane is 2
  // below that, at 4.8, and its centre must map to the middle of the texture at depth 0.
  EXPECT_LT((caster.GetTransform().Position() - Vector3{0, 6.8f, 0}).Length(), 1e-4);
  EXPECT_FLOAT_EQ(globals.Float("_QorShadowBias"), 2.f / 180);
  // The shader receives the complement of the intensity: 1 - 0.3 = 0.7.
  EXPECT_FLOAT_EQ(globals.Float("_QorShadowIntensity"), .7f);
  EXPECT_LT((globals.matrices.at("_QorShadowMatrix").Point({0, 4.8f, 0}) - Vector3{.5f, .5f, 0}).Length(), 1e-4);
  SceneObject::Destroy(&caster);
  EXPECT_FALSE(globals.textures.contains("_QorShadowTex"));
}

TEST(ShadowCaster, ItsShadowDarkensWhatLiesBelowARoof) {
  // The picture shows 3 units on 30 pixels. The roof covers x -1.5 to 0 and lies above the eye, so
  // its shadow is seen but not the roof itself. Pixel 7 is near x -0.75, in the shadow, and pixel
  // 23 near 0.85, in the light.
  WindowLoop loop({.size = {30, 30}, .headless = true});
  LoadContentFolder(TestPaths::Content());
  TemplateLibrary::Instance().AddFile("Test/Roofed.ui", R"(
object Roofed
  eye at=0,1,0 rot=90,0,0 +Camera size=1.5
  floor +Model shader=Qorwin/Actor/Show/ActorBrdf
    slab +Box size=3,.1,3 line=0
  roof at=-.75,2,0 +Model
    slab +Box size=1.5,.1,3 line=0)");
  TemplateLibrary::Instance().Instantiate("Test/Roofed")->Find("roof")->Add<QorDistortEffect>();
  std::vector<int> grabs;
  QorPostGrapScreenMgr::Instance().AddGrapHandle([&](int frame) { grabs.push_back(frame); });
  CasterFromAbove();
  Frame::Step();
  EXPECT_TRUE(grabs.empty()) << "nothing has been drawn";
  loop.DrawFrame();
  loop.TakeShot();  // the floor reads the shadow from here on, so that it is drawn next
  const Pictures::Pixels shot = loop.TakeShot();
  // Four bytes make a pixel, and row 15 runs through the middle of the picture.
  const auto redAt = [&](size_t x) { return int{shot.rgba[(15 * 30 + x) * 4]}; };
  EXPECT_LT(redAt(7), redAt(23) - 40);
  EXPECT_THAT(grabs, testing::Contains(Clock::FrameCount()));
}

TEST(EnvLight, IsBakedAndGivenOnlyToTheRenderersOwnMaterials) {
  const auto shared = std::make_shared<Material>();
  Renderer& renderer = SceneObject::Create("model").Add<Renderer>();
  renderer.SetSharedMaterials({nullptr, shared});
  EnvLightData data;
  // Nothing has been baked yet, so the renderer must keep the shared material instead of getting a
  // copy. The empty first slot has to be tolerated.
  data.ApplyRender(renderer);
  EXPECT_EQ(renderer.SharedMaterial(1), shared.get());

  // Only green is filled, with 9 and then 1 to 8. At an intensity of 2 its values come out times
  // 4: 3, 1, 2 give 12, 4, 8, and the last part is (9 - 6) * 4 = 12. In SHC the 8 becomes 32 in
  // the green place.
  AmbientLight::Current() = {.probe = {{{}, {9, 1, 2, 3, 4, 5, 6, 7, 8}}}, .intensity = 2, .reflectionIntensity = .5f};
  data.BakeShLight();
  data.ApplyRender(renderer);
  const Material& lit = *renderer.SharedMaterial(1);
  EXPECT_EQ(lit.Vector("show_engine_SHAg"), (Vector4{12, 4, 8, 12}));
  EXPECT_EQ(lit.Vector("show_engine_SHBg"), (Vector4{16, 20, 24, 28}));
  EXPECT_EQ(lit.Vector("show_engine_SHC"), (Vector4{0, 32, 0, 1}));
  EXPECT_EQ(lit.Float("_EnvCubeScale"), 1);
  // The values went into a copy, so other users of the shared material are not affected.
  EXPECT_TRUE(shared->vectors.empty());
  EXPECT_THROW(EnvLightData::Parse(R"({"SHAr": [1, 2]})"), GameError);
}

}  // namespace
}  // namespace TzGame
