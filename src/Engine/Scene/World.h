// The engine's own books on the tree: its roots, who is called each frame, and what waits to be freed.
#pragma once

#include <memory>
#include <vector>

#include "Engine/Scene/SceneObject.h"

namespace Engine {

enum class FrameCall { Update, LateUpdate, EndOfFrame, DebugWindows };

class World {
 public:
  static World& Instance();

  void AddFrameListener(Component& component) { m_listeners.emplace_back(component); }
  void StartComponents();
  // On every component that is active and enabled, in order of creation. One that was made in this frame waits for the
  // next with its update, but is started for the later calls, so that it has done its work before it is first drawn.
  void Call(FrameCall call);
  void NotifyPause(bool paused);

  // Keeps something that may still be on the stack until the end of the frame.
  void FreeLater(std::shared_ptr<void> destroyed) { m_destroyed.push_back(std::move(destroyed)); }
  void FreeDestroyed();

  std::vector<SceneObject*> sceneRoots;
  std::vector<SceneObject*> templateRoots;

 private:
  static void StartIfDue(Component* component);

  std::vector<Ref<Component>> m_listeners;
  std::vector<std::shared_ptr<void>> m_destroyed;
};

}  // namespace Engine
