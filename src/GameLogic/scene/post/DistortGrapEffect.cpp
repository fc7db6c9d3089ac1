/*
 * Connects requests for a screen copy with the cameras that make it. DistortGrapCtrl adds the
 * effect to its cameras on the first request and removes it once requests stop. The stack calls
 * back into DistortGrapEffect, which keeps one GrapCameraData for each bound camera.
 */
#include "GameLogic/scene/post/DistortGrapEffect.h"

#include "GameBase/post/QorPostProcessStack.h"
#include "GameLogic/app/GameTime.h"

namespace TzGame {
namespace {

constexpr int kFramesAfterRequest = 5;

}  // namespace

LogicPostEffectData DistortGrapEffect::CreateEffectData() {
  return {.name = "DistortGrapEffect",
          .effectType = kEffectType,
          .onCreate = [] { return true; },
          .onDestroy = Bind<&DistortGrapEffect::OnDestroy>(this),
          .onBindCamera = Bind<&DistortGrapEffect::OnBindCamera>(this),
          .onReleaseCamera = Bind<&DistortGrapEffect::OnReleaseCamera>(this)};
}

void DistortGrapEffect::OnBindCamera(Camera* camera) {
  // Binding a camera again replaces its entry, so it never copies twice.
  OnReleaseCamera(camera);
  // Bind registers a callback on the element itself, so its address must stay fixed; a list
  // guarantees that.
  m_grabs.emplace_back(camera).Bind();
}

void DistortGrapEffect::OnReleaseCamera(Camera* camera) {
  const auto grab = std::ranges::find(m_grabs, camera, &GrapCameraData::GetCamera);
  if (grab == m_grabs.end()) return;
  grab->Release();
  m_grabs.erase(grab);
}

void DistortGrapEffect::OnDestroy() {
  for (GrapCameraData& grab : std::exchange(m_grabs, {})) grab.Release();
}

void DistortGrapCtrl::OnRequestGrapScreen(int frameId) {
  // While a request is pending the effect is already on, and only the frame moves forward. Frame 0
  // counts as a request too.
  if (std::exchange(m_requestFrame, frameId)) return;
  for (Camera* camera : cameras) m_stack.AddCameraEffect(camera, DistortGrapEffect::kEffectType);
}

void DistortGrapCtrl::OnUpdate() {
  if (!m_requestFrame) return;
  const int64_t framesSince = int64_t{GameTime::frameCount} - *m_requestFrame;
  // A request at frame 100 keeps the effect through 105 and ends it at 106. A negative difference,
  // when the request lies ahead of the counter, ends it at once.
  if (framesSince >= 0 && framesSince <= kFramesAfterRequest) return;
  m_requestFrame.reset();
  for (Camera* camera : cameras) m_stack.RmvCameraEffect(camera, DistortGrapEffect::kEffectType);
}

}  // namespace TzGame
