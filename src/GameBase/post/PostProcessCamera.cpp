/*
 * Redirects one camera into the stack's shared textures and keeps the list of effects that run on
 * it. The stack binds it, then refreshes its effects; after each draw a bound camera calls the
 * stack back to run them. Releasing puts the camera's first target back and ends its effects.
 */
#include "GameBase/post/PostProcessCamera.h"

#include "Engine/Scene/SceneObject.h"
#include "GameBase/post/QorPostProcessStack.h"

namespace TzGame {

PostProcessCamera::PostProcessCamera(QorPostProcessStack& stack, Camera& camera)
    : m_stack(stack),
      m_camera(camera),
      m_caller(camera.Object().Add<CameraCaller>()),
      m_initTexture(camera.targetTexture) {
  m_caller->onActiveChanged = {this, [this] { m_stack.RefreshStackChange(); }};
  camera.onAfterDraw += Bind<&PostProcessCamera::OnAfterDraw>(this);
}

void PostProcessCamera::Destroy() {
  ReleasePostBuffer();
  if (m_camera) m_camera->onAfterDraw -= Bind<&PostProcessCamera::OnAfterDraw>(this);
  if (!m_caller) return;
  // Cleared before the component goes, so that its being disabled cannot make the stack refresh.
  m_caller->onActiveChanged = nullptr;
  SceneObject::Destroy(m_caller.Get());
}

void PostProcessCamera::BindPostBuffer(const std::shared_ptr<RenderTexture>& mainTex,
                                       const std::shared_ptr<RenderTexture>& luminanceTex) {
  if (!m_camera) return ReleasePostBuffer();
  m_camera->targetTexture = mainTex;
  m_camera->secondTarget = luminanceTex;
  m_isBound = true;
}

void PostProcessCamera::ReleasePostBuffer() {
  // A second release does nothing, so callers need not check first.
  if (!std::exchange(m_isBound, false)) return;
  if (m_camera) {
    m_camera->targetTexture = m_initTexture;
    m_camera->secondTarget = nullptr;
  }
  ClearRunningList();
}

void PostProcessCamera::RefreshRunningEffect(std::set<int>& claimed) {
  if (!m_isBound) return;
  std::vector<int> starting;
  for (const int type : m_listEffect) {
    if (claimed.insert(type).second) starting.push_back(type);
  }
  // Walks a copy, since the loop erases from the list itself. With 1 and 3 running and 3 and 2
  // claimed, 3 runs on untouched, 1 is released, and 2 is bound after it.
  for (const int type : std::vector(m_listRunningEffect)) {
    if (std::erase(starting, type) > 0) continue;
    std::erase(m_listRunningEffect, type);
    m_stack.OnCameraEffectRelease(m_camera, type);
  }
  for (const int type : starting) {
    m_listRunningEffect.push_back(type);
    m_stack.OnCameraEffectBind(m_camera, type);
  }
}

void PostProcessCamera::ClearRunningList() {
  // The list is emptied before the first effect is told.
  for (const int type : std::exchange(m_listRunningEffect, {})) m_stack.OnCameraEffectRelease(m_camera, type);
}

void PostProcessCamera::OnAfterDraw() {
  if (m_isBound) m_stack.OnPostCameraRender(*this);
}

}  // namespace TzGame
