// The evil spirit or the merchant as a figure in the stage. It comes and goes in a puff of smoke.
#pragma once

#include <cstdint>

#include "Engine/Math/Vector.h"
#include "GameLogic/app/GameTimerMgr.h"
#include "QorProtoBase/BAsyncOper.h"
#include "QorProtoBase/Ref.h"

namespace Engine {
class SceneObject;
}

namespace TzGame {

class EventFigure {
 public:
  // Replaces the figure before. A model that is missing is reported, and leaves only the smoke.
  void Show(uint32_t modelId, Engine::Vector3 place);
  void Leave();
  // The figure goes at once, also one that is still to come.
  void Clear();

 private:
  void Puff() const;
  void Load(uint32_t modelId);
  void Place(Engine::SceneObject& model);

  Engine::Vector3 m_place;
  Ref<Engine::SceneObject> m_root;
  Ref<Engine::SceneObject> m_model;
  BAsyncOper m_loadModelOper;
  GameTimer m_showTimer;
  GameTimer m_leaveTimer;
};

}  // namespace TzGame
