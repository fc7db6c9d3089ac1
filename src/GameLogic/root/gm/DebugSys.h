// The frame-rate overlay and the hidden object that carries the developers' components.
#pragma once

#include "GameLogic/app/BaseLogicSys.h"
#include "QorProtoBase/Ref.h"

namespace Engine {
class SceneObject;
}

namespace TzGame {

class ActorDebugerBehaviour;
class DebugOnGuiBehaviour;
class FPSBehaviour;

class DebugSys : public BaseLogicSys<DebugSys> {
 public:
  bool OnInit() override;
  void OnUpdate() override;

  void OpenFpsPannel();

  // Each is made at its first use.
  Engine::SceneObject& GetDebugGo();
  DebugOnGuiBehaviour& GetOnGuiBehaviour();
  ActorDebugerBehaviour& GetGlobalDebug();

 private:
  Ref<Engine::SceneObject> m_debugGo;
  Ref<FPSBehaviour> m_overlay;
};

// Keeps the count that "$bt" sets; no frame passes through it.
class PerformBenchSys : public BaseLogicSys<PerformBenchSys> {
 public:
  int m_testCount = 1000;
};

}  // namespace TzGame
