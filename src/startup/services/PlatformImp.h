// The platform service's answers for the target that this build was made for.
#pragma once

#include "Engine/Host/Application.h"
#include "GameBase/services/DPlatform.h"
#include "startup/EditorRun.h"
#include "startup/host/QorLib.h"

namespace TzGame {

// Answers platform questions from a constant fixed at compile time, except for the editor test,
// which looks at the run's scene setting on each call.
class PlatformImp : public IPlatform {
 public:
  void Quit() override { QorLib::DoQuit(); }
  bool IsEditorPlatform() override { return !EditorRun::scene.empty(); }
  bool IsPcPlatform() override { return !kIsAndroid; }
  // Same test as IsPcPlatform: every target other than Android counts as a PC here.
  bool IsPcOrEditorPlatform() override { return !kIsAndroid; }
  bool IsAndroidPlatform() override { return kIsAndroid; }
  bool IsIosPlatform() override { return false; }
  void Vibrate() override { Application::Vibrate(); }

 private:
#ifdef __ANDROID__
  // The compiler defines __ANDROID__ when it builds for Android, so no build setting is needed.
  static constexpr bool kIsAndroid = true;
#else
  static constexpr bool kIsAndroid = false;
#endif
};

}  // namespace TzGame
