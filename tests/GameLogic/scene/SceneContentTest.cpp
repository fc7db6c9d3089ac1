/*
 * Loads a content folder and takes an empty log as the proof that nothing in it is amiss. The
 * capture is made first in each test, so it also hears what loading has to say. One test draws
 * models, maps and shaders without a window, the other opens the staged fights and destroys them
 * again.
 */
#include "Engine/Assets/Shader.h"
#include "Engine/Model/Model.h"
#include "Engine/Render/WindowLoop.h"
#include "Engine/Template/TemplateLibrary.h"
#include "Support/Engine/LogCapture.h"
#include "Support/GameBase/Staging.h"
#include "Support/Paths.h"
#include "startup/Launch.h"

namespace TzGame {
namespace {

using namespace Engine;

TEST(SceneContent, EveryModelMapAndShaderDrawsWithoutAMistake) {
  const LogCapture log;
  WindowLoop loop({.size = {60, 100}, .headless = true});
  RegisterClientComponents();
  LoadContentFolder(TestPaths::Content());
  TemplateLibrary& library = TemplateLibrary::Instance();
  library.Instantiate("Level/CameraRoot");
  for (const std::string& path : library.Paths()) {
    if (!path.starts_with("Model/") && !path.starts_with("Level/Map")) continue;
    // Each template is destroyed after its one frame, so the next one is not drawn on top of it.
    SceneObject& thing = *library.Instantiate(path);
    loop.DrawFrame();
    SceneObject::Destroy(&thing);
  }
  // The sword is not destroyed, so every shader below has something to draw in its frame.
  Material& material = *library.Instantiate("Model/Sword")->Get<Model>()->OwnMaterial();
  for (const char* name :
       {"Actor/ActorBrdf", "Actor/Show/ActorBrdf", "Actor/Show/ActorBrdf_NoShadow", "Actor/X-Ray",
        "Actor/Fade/ActorBrdf", "Actor/QorShaderCaster", "Effect/EffectUnlitModelWithAdditive(Opaque)",
        "Effect/EffectUnlitModelWithUVLight(Opaque)"}) {
    material.shader = Shader::Find(std::string("Qorwin/") + name);
    EXPECT_TRUE(material.shader) << name;
    loop.DrawFrame();
  }
  EXPECT_EQ(log.Text(), "");
}

TEST(SceneContent, TheStagedFightsStillFindAllThatTheyName) {
  const LogCapture log;
  RegisterClientComponents();
  Staging::LoadContent();
  for (const char* name : {"crowd", "boss", "snow", "cleared"}) SceneObject::Destroy(&Staging::Open(name));
  EXPECT_EQ(log.Text(), "");
}

}  // namespace
}  // namespace TzGame
