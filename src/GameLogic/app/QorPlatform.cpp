/*
 * Asks the platform services once, in Init, and answers later questions from the copy in g_flags.
 * Only the notch answer can change afterwards, because it also reads debugNotchScreen; whoever
 * sets that switch has to call ApplyNotchToScreen for the screen to follow.
 */
#include "GameLogic/app/QorPlatform.h"

#include "Engine/Ui/Screen.h"
#include "GameBase/services/DPlatform.h"
#include "GameBase/services/DQorLib.h"

namespace TzGame::QorPlatform {
namespace {

// The host tells only whether there is a notch; windows leave it so much room, in units of the design.
constexpr float kNotchHeight = 50;

struct Flags {
  bool isPcOrEditor = false;
  bool isEditor = false;
  bool isSdk = false;
  bool isUseAssetBundle = false;
  bool isNotchScreen = false;
};

Flags g_flags;

}  // namespace

void Init() {
  g_flags = {.isPcOrEditor = DPlatform::IsPcOrEditorPlatform(),
             .isEditor = DPlatform::IsEditorPlatform(),
             .isSdk = DQorLib::IsSDKVersion(),
             .isUseAssetBundle = DPlatform::IsUseAssetBundle(),
             .isNotchScreen = DQorLib::IsNotchinScreen()};
  // Has to follow the assignment, since IsNotchScreen reads the new flags.
  ApplyNotchToScreen();
}

void QuitGame() { DPlatform::QuitGame(); }

bool IsPcOrEditorPlatform() { return g_flags.isPcOrEditor; }
bool IsEditorPlatform() { return g_flags.isEditor; }
bool IsSDKVersion() { return g_flags.isSdk; }
bool IsUseAssetBundle() { return g_flags.isUseAssetBundle; }
bool IsNotchScreen() { return g_flags.isNotchScreen || (!g_flags.isSdk && debugNotchScreen); }

void ApplyNotchToScreen() {
  // Converts design units to pixels: at 2 pixels per unit the notch takes 100.
  Engine::Screen::SetNotchHeight(IsNotchScreen() ? kNotchHeight * Engine::Screen::PixelsPerUnit() : 0);
}

}  // namespace TzGame::QorPlatform
