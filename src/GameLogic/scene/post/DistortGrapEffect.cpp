#include "GameLogic/scene/post/DistortGrapEffect.h"

#include "GameLogic/app/GameTime.h"

namespace TzGame {
namespace {

constexpr int kFramesAfterRequest = 5;
constexpr ScreenCopy kHalfSizeCopy = {.name = "GrapScreenTexture", .textureName = "_QorGrapTexture", .scale = 0.5f};

}  // namespace

LogicPostEffectData DistortGrapEffect::CreateEffectData() {
  return {.name = "DistortGrapEffect",
          .effectType = kEffectType,
          .onCreate = [] { return true; },
          .onDestroy = Bind<&DistortGrapEffect::OnDestroy>(this),
          .onBindCamera = Bind<&DistortGrapEffect::OnBindCamera>(this),
          .onReleaseCamera = Bind<&DistortGrapEffect::OnReleaseCamera>(this)};
}

void DistortGrapEffect::OnBindCamera(Engine::Camera* camera) {
  OnReleaseCamera(camera);
  m_grabs.try_emplace(camera, camera, kHalfSizeCopy).first->second.Bind();
}

void DistortGrapEffect::OnReleaseCamera(Engine::Camera* camera) {
  if (const auto grab = m_grabs.extract(camera)) grab.mapped().Destroy();
}

void DistortGrapEffect::OnDestroy() {
  for (auto& [camera, grab] : std::exchange(m_grabs, {})) grab.Destroy();
}

void DistortGrapCtrl::OnRequestGrapScreen(int frameId) {
  if (std::exchange(m_requestFrame, frameId)) return;
  for (Engine::Camera* camera : cameras) m_owner.Stack().AddCameraEffect(camera, DistortGrapEffect::kEffectType);
}

void DistortGrapCtrl::OnUpdate() {
  if (!m_requestFrame) return;
  const int64_t framesSince = int64_t{GameTime::frameCount} - *m_requestFrame;
  if (framesSince >= 0 && framesSince <= kFramesAfterRequest) return;
  m_requestFrame.reset();
  for (Engine::Camera* camera : cameras) m_owner.Stack().RmvCameraEffect(camera, DistortGrapEffect::kEffectType);
}

}  // namespace TzGame
