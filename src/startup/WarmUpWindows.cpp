/*
 * Spreads preparation work over many frames: first the fixed-point sine on a background thread,
 * then, once ScriptApp and the UI canvas exist, the common shaders and the common windows one
 * after another.
 */
#include "startup/WarmUpWindows.h"

#include "Engine/Io/Background.h"
#include "Engine/Render/Material.h"
#include "Engine/Ui/WarmUp.h"
#include "GameBase/services/DResources.h"
#include "GameLogic/ui/UISys.h"
#include "QorFixLib/FP.h"
#include "startup/GameMain.h"

namespace TzGame {
namespace {

constexpr const char* kCommonWindows[] = {"LoadingUI", "GameMainUI", "ButtonTipTitleConfirmUI", "ShopUI",
                                          "LevelTransitionUI"};
constexpr const char* kCommonShaders[] = {"Qorwin/Actor/Show/ActorBrdf_NoShadow", "Qorwin/Actor/ActorBrdf",
                                          "Qorwin/Actor/Fade/ActorBrdf", "Qorwin/Actor/X-Ray"};

}  // namespace

Routine WarmUpWindows() {
  // Its table of sines would cost the first battle a frame.
  Engine::Background::Run([] { BattleCore::FP::Sin(BattleCore::FP::One); }, [] {});
  while (!ScriptApp::HasInstance() || UISys::Mgr().CanvasObject() == nullptr) co_await NextFrame();
  for (const char* name : kCommonShaders) {
    // One shader a frame keeps the login screen from stalling for the whole list.
    co_await NextFrame();
    Engine::CompileForModels(DResources::FindShader(name));
  }
  for (const char* name : kCommonWindows) {
    co_await NextFrame();
    // The local keeps the window's asset alive while WarmUp, which gets a bare pointer, runs
    // across frames.
    const auto window = DResources::LoadResourceAsset<SceneObject>(UIResourcePath(name));
    co_await WarmUp(window.get(), UiRect::Of(UISys::Mgr().CanvasObject()));
  }
}

}  // namespace TzGame
