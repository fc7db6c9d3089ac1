// The base of a window that stops a single player's battle while it lives (`base=PausingWindow`). Its own motions,
// animators and particles go on.
#pragma once

#include "GameLogic/ui/UIWindow.h"

namespace TzGame {

class PausingWindow : public UIWindow {
 protected:
  void ScriptGenerator(SceneObject& root) override;
  void OnUpdate() override;
};

}  // namespace TzGame
