// Starts routines that end with a scene object, or that outlive every scene.
#pragma once

#include <string_view>

#include "Engine/Frame/Routine.h"
#include "QorProtoBase/Singleton.h"

namespace Engine {
class SceneObject;
}

namespace TzGame {

using GameRoutine = Engine::RoutineHandle;

class RoutineMgr : public Singleton<RoutineMgr> {
 public:
  // A null object is reported, and gives a handle that is not running.
  GameRoutine StartRoutine(std::string_view name, Engine::Routine routine, Engine::SceneObject* bindGo);
  GameRoutine StartGlobalRoutine(std::string_view name, Engine::Routine routine);
  void StopRoutine(const GameRoutine& routine) { routine.Stop(); }

  // The component that hosts the object's routines; for null, the one that hosts the global ones.
  Engine::Component& GetDefaultBehaviour(Engine::SceneObject* bindGo = nullptr);

 private:
  Ref<Engine::Component> m_globalHost;
};

}  // namespace TzGame
