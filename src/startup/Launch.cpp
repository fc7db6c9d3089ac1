/*
 * Ties the client's run together: component types are registered, the package is mounted and the
 * start-up scene is requested.
 */
#include "startup/Launch.h"

#include "Engine/Assets/BuiltinAssets.h"
#include "Engine/Io/Folders.h"
#include "Engine/Io/Preferences.h"
#include "Engine/Scene/SceneObject.h"
#include "Engine/Scene/Scenes.h"
#include "GameBase/ui/WidgetComponents.h"
#include "QorProtoBase/GameError.h"
#include "startup/GameMain.h"
#include "startup/SceneGroupConfig.h"
#include "startup/SkillPreviewBehaviour.h"
#include "startup/ZephStartup.h"
#include "startup/obb/ObbDownBehaviour.h"
#include "startup/screens/StartupUITextIDBinder.h"

namespace TzGame {

void RegisterClientComponents() {
  RegisterWidgetComponents();
  RegisterComponent<ZephStartup, ReleaseConfirmBehaviour, ReleaseConfirmBehaviourIos, StartupUITextIDBinder,
                    ObbDownBehaviour, GameMain, GameSkillEditorMain, LevelEditorInit, SkillPreviewBehaviour,
                    SceneGroupConfig>();
}

void LaunchClient() {
  // Comes before the scene is loaded, because its objects name these component types.
  RegisterClientComponents();
  // The scene is requested only once the package is mounted; a failure of either ends in the same
  // GameError.
  if (!BuiltinAssets::MountPackage() || !Scenes::Load("SceneRelease")) {
    throw GameError("there is no usable package at " + Folders::Current().dataPath);
  }
}

void ShutDownClient() {
  // A run can end before any scene has created ScriptApp, and then there is no game logic to end.
  if (ScriptApp::HasInstance()) SceneObject::Destroy(&ScriptApp::Instance().Object());
  Preferences::Flush();
}

}  // namespace TzGame
