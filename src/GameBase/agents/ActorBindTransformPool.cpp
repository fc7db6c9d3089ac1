/*
 * Keeps a list of agents, each holding a pair of transforms, and binds every pair anew whenever
 * LateLoop runs.
 */
#include "GameBase/agents/ActorBindTransformPool.h"

#include "GameBase/scene/DTransform.h"

namespace TzGame {

namespace {

std::vector<std::unique_ptr<ActorBindTransformAgent>>& Agents() {
  // Allocated once and never freed, so the list stays usable while the process shuts down.
  static auto& agents = *new std::vector<std::unique_ptr<ActorBindTransformAgent>>;
  return agents;
}

}  // namespace

void ActorBindTransformAgent::SetBindTransform(Transform* tranActorBind, Transform* transHorseBind) {
  m_tranActorBind = tranActorBind;
  m_transHorseBind = transHorseBind;
}

void ActorBindTransformAgent::ApplyBind() const {
  DTransform::BindTransform(m_tranActorBind.Get(), m_transHorseBind.Get());
}

ActorBindTransformAgent& ActorBindTransformPool::CreateBindTransform() {
  // Each agent has its own allocation, so the returned reference holds while the list grows, until
  // the agent is destroyed.
  return *Agents().emplace_back(std::make_unique<ActorBindTransformAgent>());
}

void ActorBindTransformPool::DestroyBindTranform(const ActorBindTransformAgent* agent) {
  std::erase_if(Agents(), [agent](const auto& held) { return held.get() == agent; });
}

int ActorBindTransformPool::BindCount() { return static_cast<int>(Agents().size()); }

void ActorBindTransformPool::LateLoop() {
  for (const auto& agent : Agents()) agent->ApplyBind();
}

}  // namespace TzGame
