// The post effect that copies what a camera has drawn into a texture for distorting shaders, and its switch.
#pragma once

#include <map>
#include <optional>

#include "GameLogic/scene/post/GrapCameraData.h"
#include "GameLogic/scene/post/LogicEffectBase.h"
#include "GameLogic/scene/post/PostProcessMgr.h"

namespace TzGame {

class DistortGrapEffect : public LogicEffectBase {
 public:
  static constexpr int kEffectType = 7;

  LogicPostEffectData CreateEffectData() override;

 private:
  void OnBindCamera(Engine::Camera* camera);
  void OnReleaseCamera(Engine::Camera* camera);
  void OnDestroy();

  std::map<const Engine::Camera*, GrapCameraData> m_grabs;
};

// Keeps the effect on from a request through the fifth frame after the last one.
class DistortGrapCtrl {
 public:
  explicit DistortGrapCtrl(PostProcessMgr& owner) : m_owner(owner) {}

  void OnRequestGrapScreen(int frameId);
  // Its owner calls it every frame.
  void OnUpdate();
  bool IsGrabbing() const { return m_requestFrame.has_value(); }

  // Those that it switches; the owner lists them, and takes out those that go.
  std::vector<Engine::Camera*> cameras;

 private:
  PostProcessMgr& m_owner;
  std::optional<int> m_requestFrame;
};

}  // namespace TzGame
