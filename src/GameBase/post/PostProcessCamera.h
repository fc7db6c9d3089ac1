// A camera of the post-processing stack: the effects that it asks for, those that run on it, and where it draws.
#pragma once

#include <set>
#include <vector>

#include "Engine/Render/Camera.h"
#include "GameBase/EngineNames.h"

namespace TzGame {

class QorPostProcessStack;

// Stands beside a camera of the stack, and tells when their object is switched on or off.
struct CameraCaller : Component {
  static constexpr std::string_view kTypeName = "CameraCaller";

  void OnEnabled() override { onActiveChanged(); }
  void OnDisabled() override { onActiveChanged(); }

  Delegate<void()> onActiveChanged;
};

class PostProcessCamera : public RefTarget {
 public:
  PostProcessCamera(QorPostProcessStack& stack, Camera& camera);
  // Leaves the camera as it has found it.
  void Destroy();

  // Null once the camera is gone.
  Camera* GetCamera() const { return m_camera; }
  float Depth() const { return m_camera ? m_camera->depth : 0; }
  bool IsActive() const { return m_camera && m_camera->IsActiveAndEnabled(); }
  // It draws into the stack's textures.
  bool IsBinded() const { return m_isBound; }
  bool IsHaveEffect() const { return !m_listEffect.empty(); }
  const std::vector<int>& ListEffect() const { return m_listEffect; }
  // In the order in which they have started.
  const std::vector<int>& ListRunningEffect() const { return m_listRunningEffect; }

 private:
  friend class QorPostProcessStack;

  void BindPostBuffer(const std::shared_ptr<RenderTexture>& mainTex,
                      const std::shared_ptr<RenderTexture>& luminanceTex);
  void ReleasePostBuffer();
  // Runs those of its effects that no higher camera has claimed, and claims them.
  void RefreshRunningEffect(std::set<int>& claimed);
  void ClearRunningList();
  void OnAfterDraw();

  QorPostProcessStack& m_stack;
  Ref<Camera> m_camera;
  Ref<CameraCaller> m_caller;
  std::shared_ptr<RenderTexture> m_initTexture;
  bool m_isBound = false;
  std::vector<int> m_listEffect;
  std::vector<int> m_listRunningEffect;
};

}  // namespace TzGame
