/*
 * Each agent enters a shared list on its first Init, and LateLoop prunes that list, then poses the
 * visible plates for the camera set last. Without a camera the loop returns at once, so destroyed
 * agents stay listed until one is set.
 */
#include "GameBase/agents/ActorNameAgent.h"

#include "Engine/Scene/SceneObject.h"
#include "GameBase/scene/DTransform.h"

namespace TzGame {

namespace {

constexpr float kLargestPlateScale = 0.16f;

std::vector<Ref<ActorNameAgent>> g_agents;
Ref<Camera> g_camera;

}  // namespace

void ActorNameAgent::Init(Transform* rootTrans, Transform* followTrans) {
  m_rootTrans = rootTrans;
  m_followTrans = followTrans;
  // The flag admits an agent to the list once; a later Init only swaps its transforms.
  if (!std::exchange(m_inited, true)) ActorNameAgentPool::AddAgent(*this);
}

void ActorNameAgent::SetVisible(bool visible) {
  if (std::exchange(m_visible, visible) != visible && m_rootTrans) m_rootTrans->Object().SetActive(visible);
}

void ActorNameAgent::Destroy() {
  // With no root, a later SetVisible or PlaceForCamera leaves the plate alone.
  m_rootTrans = nullptr;
  m_destroy = true;
}

void ActorNameAgent::PlaceForCamera(const Camera& camera) const {
  if (!m_rootTrans || !m_followTrans) return;
  m_rootTrans->SetPosition(m_followTrans->Position());
  m_rootTrans->SetRotation(camera.GetTransform().Rotation());
  const float scale = DTransform::CalUIScale(camera, *m_rootTrans, kLargestPlateScale);
  m_rootTrans->SetLocalScale({scale, scale, 1});
}

void ActorNameAgentPool::AddAgent(ActorNameAgent& agent) { g_agents.emplace_back(agent); }

int ActorNameAgentPool::AgentCount() { return static_cast<int>(g_agents.size()); }

void ActorNameAgentPool::SetCurrCamera(Camera* camera) { g_camera = camera; }

void ActorNameAgentPool::LateLoop() {
  if (!g_camera) return;
  // Pruning comes first because the loop below dereferences each Ref without a null check.
  std::erase_if(g_agents, [](const Ref<ActorNameAgent>& agent) { return !agent || agent->IsDestroyed(); });
  for (const Ref<ActorNameAgent>& agent : g_agents) {
    if (agent->Visible()) agent->PlaceForCamera(*g_camera);
  }
}

}  // namespace TzGame
