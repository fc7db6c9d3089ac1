// Keeps a name plate in the scene over what it follows, facing the camera and at a steady size on the screen.
#pragma once

#include "Engine/Render/Camera.h"
#include "GameBase/EngineNames.h"

namespace TzGame {

class ActorNameAgent : public RefTarget {
 public:
  // The first call enters it into the pool.
  void Init(Transform* rootTrans, Transform* followTrans);
  bool Visible() const { return m_visible; }
  void SetVisible(bool visible);
  // It leaves the pool at the next loop, as it does when it is freed.
  void Destroy();
  bool IsDestroyed() const { return m_destroy; }
  void PlaceForCamera(const Camera& camera) const;

 private:
  Ref<Transform> m_rootTrans;
  Ref<Transform> m_followTrans;
  bool m_visible = false;
  bool m_destroy = false;
  bool m_inited = false;
};

namespace ActorNameAgentPool {

void AddAgent(ActorNameAgent& agent);
int AgentCount();
void SetCurrCamera(Camera* camera);
// Does nothing without a camera.
void LateLoop();

}  // namespace ActorNameAgentPool

}  // namespace TzGame
