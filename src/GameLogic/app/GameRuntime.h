// Whether the process runs as the game or as the skill editor.
#pragma once

#include "GameLogic/app/QorPlatform.h"

namespace TzGame {

class GameRuntime {
 public:
  static bool IsSkillEditor() { return s_isSkillEditor; }
  // Only editor builds have a skill editor.
  static void SetSkillEditor(bool isSkillEditor) { s_isSkillEditor = isSkillEditor && QorPlatform::IsEditorPlatform(); }

 private:
  static inline bool s_isSkillEditor = false;
};

}  // namespace TzGame
