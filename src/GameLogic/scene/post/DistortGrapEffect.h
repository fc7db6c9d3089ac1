// The post effect that copies what a camera has drawn into a texture for distorting shaders, and its switch.
#pragma once

#include <list>
#include <optional>

#include "GameLogic/scene/post/GrapCameraData.h"
#include "GameLogic/scene/post/LogicEffectBase.h"

namespace TzGame {

class QorPostProcessStack;

class DistortGrapEffect : public LogicEffectBase {
 public:
  static constexpr int kEffectType = 7;

  LogicPostEffectData CreateEffectData() override;

 private:
  void OnBindCamera(Camera* camera);
  void OnReleaseCamera(Camera* camera);
  void OnDestroy();

  std::list<GrapCameraData> m_grabs;
};

// Keeps the effect on from a request through the fifth frame after the last one.
class DistortGrapCtrl {
 public:
  explicit DistortGrapCtrl(QorPostProcessStack& stack) : m_stack(stack) {}

  void OnRequestGrapScreen(int frameId);
  // Its owner calls it every frame.
  void OnUpdate();
  bool IsGrabbing() const { return m_requestFrame.has_value(); }

  // The cameras that it switches.
  std::vector<Ref<Camera>> cameras;

 private:
  QorPostProcessStack& m_stack;
  std::optional<int> m_requestFrame;
};

}  // namespace TzGame
