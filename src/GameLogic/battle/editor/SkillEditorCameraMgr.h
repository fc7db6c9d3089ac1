// The state of the skill editor.
// Not built yet: it does nothing, and answers false, 0 or null. It also opens the editor's touch window.
#pragma once

#include "GameLogic/app/BaseLogicSys.h"

namespace Engine {
class Camera;
}  // namespace Engine

namespace TzGame {

class SkillEditorCameraMgr : public BaseLogicSys<SkillEditorCameraMgr> {
 public:
  Engine::Camera* CurrCamera() const { return nullptr; }
};

}  // namespace TzGame
