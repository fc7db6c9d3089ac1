/*
 * Checks two ways of changing a model's looks: effects created from a fashion row and hung below
 * the model, and keyword changes made to a renderer's material. The scene objects are built by
 * hand, so the tests can compare parents, layers and materials directly.
 */
#include "Engine/Render/Renderer.h"
#include "Engine/Scene/SceneObject.h"
#include "GameLogic/app/GameLayer.h"
#include "GameLogic/app/QorShader.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameProto/ResDef/FashionKindEffectConfig.h"
#include "Support/GameLogic/HeadlessGame.h"

namespace TzGame {
namespace {

using ActorEffects = HeadlessGame;
using testing::ElementsAre;

TEST_F(ActorEffects, OutsideABattleAFashionPutsItsInterfaceEffectsOnTheDummyPoints) {
  AllowMissing("effect: Effect/Missing");
  constexpr const char* kAnyTemplate = "UI/RewardItem";
  tables.Put<ResDef::FashionKindEffectConfig>({{.ID = 1,
                                                .Path = {kAnyTemplate},
                                                .UIPath = {kAnyTemplate, "", "Effect/Missing", kAnyTemplate},
                                                .UIDummy = {"DM_ACTOR_HEAD", "", "", "hair"},
                                                .Scale = 2}});
  SceneObject& model = SceneObject::Create("model");
  SceneObject& head = SceneObject::Create("DM_ACTOR_HEAD", &SceneObject::Create("hair", &model));

  // Of the four interface paths the empty one and the missing one yield no effect, so the second
  // effect comes from the fourth path. It hangs on the model itself, although an object called
  // "hair" exists below it.
  const ActorHelper::Effects effects = ActorHelper::CreateFashionKindEffectByEffID(model, 1);
  ASSERT_EQ(effects.size(), 2u);
  EXPECT_EQ(effects[0]->Parent(), &head);
  EXPECT_EQ(effects[1]->Parent(), &model);
  EXPECT_EQ(effects[0]->GetTransform().LocalScale().y, 2);
  EXPECT_EQ(effects[0]->Children().front()->Layer(), GameLayer::UIEffectLayer());
  EXPECT_TRUE(ActorHelper::CreateFashionKindEffectByEffID(model, 2).empty());
}

TEST_F(ActorEffects, AShaderChangesOnlyTheRenderersOwnMaterialAndIsMissedOnce) {
  const GameLog lines;
  const auto shared = std::make_shared<Material>(Material{.keywords = {"FOG", "RIM"}});
  Renderer& renderer = SceneObject::Create("model").Add<Renderer>();
  QorShader shader("Missing/Shader");
  shader.m_keywordOff = {"FOG", "GLOW"};
  shader.m_keywordOn = {"GLOW"};
  // The renderer has no material yet, so this call checks that applying early does no harm. Three
  // calls in all must log the bad path once.
  shader.ApplyRender(renderer);
  renderer.SetSharedMaterials({shared});
  shader.ApplyRender(renderer);
  shader.ApplyRender(renderer);

  // GLOW is in both lists and ends up on, and applying twice does not add it twice. The shared
  // material keeps FOG, since other renderers may use it.
  EXPECT_THAT(renderer.SharedMaterial()->keywords, ElementsAre("GLOW", "RIM"));
  EXPECT_THAT(shared->keywords, ElementsAre("FOG", "RIM"));
  EXPECT_EQ(lines.Count("invalid shader path: Missing/Shader"), 1);
}

}  // namespace
}  // namespace TzGame
