// Holds one 2D skeleton for a window.
#pragma once

#include "Engine/Scene/SceneObject.h"

namespace ResDef {
struct SkelAnimModelConfig;
}

namespace TzGame {

class ActorSkelAnimWidget {
 public:
  void Init(Engine::SceneObject* root) { m_root = root; }
  // The window's widget calls it when it is destroyed.
  void OnDestroy() { ReleaseModel(); }

  // In place of the present one, and at once.
  void CreateModel(const ResDef::SkelAnimModelConfig& config);
  void ReleaseModel();
  Engine::SceneObject* SkelAnimModel() const { return m_selfModel; }
  // Negative faces left, positive right; 0 changes nothing.
  void SetForward(int x) const;

 private:
  Ref<Engine::SceneObject> m_root;
  Ref<Engine::SceneObject> m_selfModel;
};

}  // namespace TzGame
