// Components that only hold values for a developer to look at: of a flying bullet, a red point, a window.
#pragma once

#include <string>
#include <vector>

#include "Engine/Scene/SceneObject.h"
#include "GameBase/EngineNames.h"

namespace TzGame {

// Nothing here computes these values; whoever moves the bullet writes them. The defaults stand for
// no contact and no target.
struct FlyBulletDebugInfo {
  bool m_colliderGround = false;
  bool m_colliderWall = false;
  bool m_colliderItem = false;
  bool m_colliderActor = false;
  int m_colliderSceneLayer = 0;
  int m_colliderActorLayer = 0;
  Ref<SceneObject> m_lockTarget;
};

struct FlyBulletDebugBehaviour : Component {
  static constexpr std::string_view kTypeName = "FlyBulletDebugBehaviour";

  FlyBulletDebugInfo m_flyDebugInfo;
};

// One entry of the list in RedNoteDebugBehaviour.
struct RedNoteStateData {
  std::string m_redNoteType;
  uint64_t m_param = 0;
  bool m_state = false;
};

// The single fields and the list are independent of each other: nothing here keeps them in step,
// so a writer has to update both.
struct RedNoteDebugBehaviour : Component {
  static constexpr std::string_view kTypeName = "RedNoteDebugBehaviour";

  std::string m_redNoteNotify;
  uint64_t m_idParam = 0;
  bool m_redNoteState = false;
  std::vector<RedNoteStateData> listRedNoteData;
};

struct UIDebugBehaviour : Component {
  static constexpr std::string_view kTypeName = "UIDebugBehaviour";

  // Repeated calls for one object return the same component, as one is added only where none
  // exists.
  static UIDebugBehaviour& AddUIDebug(SceneObject& go) { return go.GetOrAdd<UIDebugBehaviour>(); }
};

}  // namespace TzGame
