// The components through which a scene hands control to the game logic.
#pragma once

#include "GameBase/BBehaviourSingleton.h"

namespace TzGame {

// Passes the frame's calls on to the game logic, for the rest of the run.
class ScriptApp : public BBehaviourSingleton<ScriptApp> {
 public:
  static constexpr std::string_view kTypeName = "ScriptApp";

  void InitInGameMode();
  void InitInSkillEditorMode();

  void OnStart() override;
  void OnUpdate() override;
  void OnLateUpdate() override;
  void OnPause(bool paused) override;
  void OnDestroyed() override;
};

// Stands in the game scene: completes the start-up, and reports the back key.
class GameMain : public Component {
 public:
  static constexpr std::string_view kTypeName = "GameMain";

  void OnStart() override;
  void OnUpdate() override;
};

// Starts the game logic without a login, for trying out skills.
class GameSkillEditorMain : public Component {
 public:
  static constexpr std::string_view kTypeName = "GameSkillEditorMain";

  void OnStart() override;
};

// Gives a level editor's scene the services, without the game logic.
class LevelEditorInit : public Component {
 public:
  static constexpr std::string_view kTypeName = "LevelEditorInit";

  void OnStart() override;
};

}  // namespace TzGame
