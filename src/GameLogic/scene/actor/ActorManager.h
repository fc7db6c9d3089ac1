// A piece of actors.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/BaseLogicSys.h"
#include "GameLogic/scene/actor/GameActor.h"

namespace Engine {
class SceneObject;
}  // namespace Engine

namespace TzGame {

class ActorManager : public BaseLogicSys<ActorManager> {
 public:
  GameActor* GetActor(const Engine::SceneObject& /*model*/) const { return nullptr; }
  // The actor that the local player controls.
  GameActor* CtrlActor() const { return nullptr; }
};

}  // namespace TzGame
