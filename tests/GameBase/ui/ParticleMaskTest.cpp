/*
 * Verifies that adding the mask behaviour replaces the shaders of the renderers below it by their
 * masked variants. The behaviour asks the registered resource service for a shader by name; the
 * fake service knows one such name and records the requests, so both the swap and the number of
 * lookups can be checked.
 */
#include "Engine/Render/Renderer.h"
#include "Engine/Scene/SceneObject.h"
#include "GameBase/services/DResources.h"
#include "GameBase/ui/UIParticleMaskBehaviour.h"

namespace TzGame {
namespace {

// Has only the masked variant of "Glow".
struct OneShader : IResources {
  std::shared_ptr<const Shader> FindShader(const std::string& name) override {
    // Requests are recorded before the answer is known, so misses are listed too.
    asked.push_back(name);
    return name == "Glow UI Effect Mask" ? std::make_shared<Shader>(Shader{name, ""}) : nullptr;
  }
  void DestroyObject(SceneObject*) override {}
  void DestroyObject(SceneObject*, float) override {}
  SceneObject* AllocObject(const std::string&, const InstanceStart&) override { return nullptr; }
  void AllocObjectAsync(const std::string&, ObjectLoaded, const InstanceStart&, const BAsyncOper*) override {}
  std::optional<Bytes> LoadStreamAsset(const std::string&, WhenMissing) override { return {}; }
  Asset LoadResourceAsset(const std::string&, AssetType, WhenMissing) override { return {}; }
  void LoadResourceAssetAsync(const std::string&, AssetType, AssetLoaded, const BAsyncOper*) override {}

  std::vector<std::string> asked;
};

TEST(ParticleMask, SwapsInTheMaskedShadersAndAsksForEachOnce) {
  const auto resources = std::make_shared<OneShader>();
  DResources::RegistImp(resources);
  SceneObject& effect = SceneObject::Create("effect");
  // This renderer has no material and must simply be passed over.
  effect.Add<Renderer>();
  // Glow has a variant and is swapped. Smoke has none and keeps its shader, and its second use
  // must not ask again, so a miss is remembered as well. The last name already carries the suffix
  // and needs no lookup.
  for (const char* name : {"Glow", "Smoke", "Smoke", "Fire UI Effect Mask"}) {
    const Material material{std::make_shared<Shader>(Shader{name, ""})};
    SceneObject::Create(name, &effect).Add<Renderer>().SetSharedMaterials({std::make_shared<Material>(material)});
  }
  // The children exist by now, which matters because the swap takes place while the component is
  // added; no frame is run afterwards.
  effect.Add<UIParticleMaskBehaviour>();
  EXPECT_EQ(effect.Find("Glow")->Get<Renderer>()->SharedMaterial()->shader->name, "Glow UI Effect Mask");
  EXPECT_EQ(effect.Find("Smoke")->Get<Renderer>()->SharedMaterial()->shader->name, "Smoke");
  EXPECT_THAT(resources->asked, testing::ElementsAre("Glow UI Effect Mask", "Smoke UI Effect Mask"));
}

}  // namespace
}  // namespace TzGame
