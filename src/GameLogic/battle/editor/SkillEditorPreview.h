// The skill editor's buttons that play a skill.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

namespace TzGame {

class SkillEditorPreview {
 public:
  void Draw() {}
};

}  // namespace TzGame
