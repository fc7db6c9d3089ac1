/*
 * Calls the registered components at the stages of a frame and frees what was destroyed. Handles
 * to destroyed components read as null and are skipped until FreeDestroyed removes them. The loops
 * go by index, because a call may add listeners and so reallocate the list.
 */
#include "Engine/Scene/World.h"

#include "Engine/Frame/Log.h"

namespace Engine {

World& World::Instance() {
  static World& world = *new World;
  return world;
}

void World::StartComponents() {
  for (size_t i = 0; i < m_listeners.size(); ++i) StartIfDue(m_listeners[i]);
}

void World::StartIfDue(Component* component) {
  if (component == nullptr || !component->m_running || component->m_started) return;
  // Set before the call, so that OnStart is not entered again if it leads back here.
  component->m_started = true;
  Guarded([component] { component->OnStart(); });
}

void World::Call(FrameCall call) {
  // The order must match that of FrameCall, whose value is the index.
  constexpr void (Component::* kMethods[])() = {&Component::OnUpdate, &Component::OnLateUpdate,
                                                &Component::OnEndOfFrame, &Component::OnDebugWindows};
  const auto method = kMethods[static_cast<size_t>(call)];
  for (size_t i = 0; i < m_listeners.size(); ++i) {
    Component* component = m_listeners[i];
    if (call == FrameCall::LateUpdate || call == FrameCall::EndOfFrame) StartIfDue(component);
    if (component != nullptr && component->m_running && component->m_started) Guarded([&] { (component->*method)(); });
  }
}

void World::NotifyPause(bool paused) {
  for (size_t i = 0; i < m_listeners.size(); ++i) {
    if (Component* component = m_listeners[i]) Guarded([&] { component->OnPause(paused); });
  }
}

// Each round moves the list out before clearing it, so that destructors can add to a fresh one.
// Erasing listeners shifts indices, so this must not run inside the loops above.
void World::FreeDestroyed() {
  // A destructor may destroy more.
  while (!m_destroyed.empty()) std::exchange(m_destroyed, {}).clear();
  std::erase(m_listeners, nullptr);
}

}  // namespace Engine
