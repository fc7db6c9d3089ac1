#include "GameLogic/app/BehaviourSingleton.h"

namespace TzGame {

void BehaviourSingleSystem::OnUpdate() {
  StartWaitingSingletons();
  for (BaseBehaviourSingleton* singleton : m_listUpdate) singleton->Update();
}

void BehaviourSingleSystem::OnLateUpdate() {
  for (BaseBehaviourSingleton* singleton : m_listLateUpdate) singleton->LateFrameUpdate();
}

// A start may register further singletons, or throw: each leaves the waiting list before it starts, so none starts
// twice.
void BehaviourSingleSystem::StartWaitingSingletons() {
  while (!m_listStart.empty()) {
    BaseBehaviourSingleton* singleton = m_listStart.front();
    m_listStart.erase(m_listStart.begin());
    singleton->Start();
    m_listUpdate.push_back(singleton);
    if (singleton->IsHaveLateUpdate()) m_listLateUpdate.push_back(singleton);
  }
}

}  // namespace TzGame
