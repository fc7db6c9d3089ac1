// Set before the launch, it makes the start-up lead to an editor's scene instead of the game.
#pragma once

#include <string>

namespace TzGame {

struct EditorRun {
  // Empty for the game. With one, the platform counts as the editor.
  static inline std::string scene;
  // "FIELD=VALUE,..." in place of what the skill editor's scene says.
  static inline std::string settings;
};

}  // namespace TzGame
