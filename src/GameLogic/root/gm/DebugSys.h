// The frame-rate overlay and the hidden object that carries the developers' components.
#pragma once

#include "GameLogic/app/BaseLogicSys.h"
#include "QorProtoBase/Ref.h"

namespace Engine {
struct Mesh;
class SceneObject;
}  // namespace Engine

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
  // Null while its template can't be loaded.
  static const Engine::Mesh* GetDebugCubeMesh();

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
