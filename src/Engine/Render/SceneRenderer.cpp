#include "Engine/Render/SceneRenderer.h"

#include <GLES3/gl3.h>

#include "Engine/Frame/Clock.h"
#include "Engine/Frame/Log.h"
#include "Engine/Model/Backdrop.h"
#include "Engine/Model/Model.h"
#include "Engine/Render/Camera.h"
#include "Engine/Render/DebugLines.h"
#include "Engine/Render/Gpu/ScenePass.h"
#include "Engine/Render/Light.h"
#include "Engine/Render/SceneAtlas.h"
#include "Engine/Scene/World.h"
#include "Engine/Ui/Screen.h"

namespace Engine {
namespace {

// Before and behind the canvases, in the design's pixels.
constexpr float kWindowDepth = 3000;
constexpr float kDebugLinePixels = 2;

std::vector<DrawItem> ItemsOfScene() {
  std::vector<DrawItem> items;
  for (const SceneObject* root : World::Instance().sceneRoots) DrawItem::Collect(*root, items);
  return items;
}

std::vector<DrawItem> ItemsOfWindows(std::span<const InterfaceInset> windows) {
  std::vector<DrawItem> items;
  for (const InterfaceInset& inset : windows) {
    for (const DrawItem& item : inset.items) items.push_back({item.renderer});
  }
  return items;
}

std::vector<DrawItem> ItemsSeenBy(const Camera& camera, std::span<const InterfaceInset> windows) {
  if (camera.cullingMask == 0) return {};
  return camera.seesWindows ? ItemsOfWindows(windows) : ItemsOfScene();
}

bool IsNeeded(const Camera& camera) {
  RenderTexture* target = camera.targetTexture.get();
  return !target || target->GetLayout().format != RenderTexture::Format::Depth || std::exchange(target->wasRead, false);
}

}  // namespace

void SceneRenderer::BeginFrame(Vector2 screenSize) {
  Material::Globals().SetFloat("_Time", static_cast<float>(Clock::Unscaled()));
  SceneAtlas::Trim();
  RenderTexture::TrimPool();
  m_gpu.textures.FreeAbandoned();
  m_gpu.geometry.BeginFrame();
  Guarded([this] {
    for (const auto& mesh : Model::TakeBakedAhead()) m_gpu.geometry.Keep(mesh);
  });
  m_gpu.textures.TakeScreen(screenSize);
  if (m_samples == 1) return;
  glGetIntegerv(GL_FRAMEBUFFER_BINDING, &m_surface);
  m_smoothScreen = RenderTexture::Temporary({.width = static_cast<int>(screenSize.x),
                                             .height = static_cast<int>(screenSize.y),
                                             .hasDepthBuffer = true,
                                             .samples = m_samples});
  m_gpu.textures.SetTarget({m_smoothScreen.get()});
  m_gpu.textures.TakeScreen(screenSize);
  glClear(GL_COLOR_BUFFER_BIT);  // in the display's own colour
}

void SceneRenderer::EndFrame() {
  if (!m_smoothScreen) return;
  glBindFramebuffer(GL_FRAMEBUFFER, static_cast<GLuint>(m_surface));
  m_gpu.textures.TakeScreen(m_smoothScreen->Size());
  Blit(std::exchange(m_smoothScreen, nullptr).get(), nullptr);
}

void SceneRenderer::DrawCameras(std::span<const InterfaceInset> windows) {
  const std::vector<Camera*> all = Camera::All();
  for (const Ref<Camera>& camera : std::vector<Ref<Camera>>(all.begin(), all.end())) {
    if (!camera || !IsNeeded(*camera)) continue;
    Guarded([&] { DrawCamera(*camera, ItemsSeenBy(*camera, windows)); });
    m_gpu.textures.SetTarget({});
  }
}

void SceneRenderer::DrawCamera(Camera& camera, std::vector<DrawItem> items) {
  Lens lens(camera.ProjectionMatrix(), Light::Of(camera.seesWindows ? LitPlace::Windows : LitPlace::Scene));
  lens.replacementShader = camera.replacementShader;
  const Affine view = camera.View();
  ScenePass pass(m_gpu, lens, &camera);
  std::vector<Ref<const Backdrop>> backdrops;
  for (DrawItem& item : items) {
    if (!item.renderer || (camera.cullingMask & Layers::Mask(item.renderer->Object().Layer())) == 0) continue;
    item.view = view;
    const auto* backdrop = dynamic_cast<const Backdrop*>(item.renderer.Get());
    if (backdrop && !lens.replacementShader) backdrops.emplace_back(backdrop);
    pass.Add(item);
  }

  // Not earlier, since a draw listener may give the camera other targets; and held, since a later callback may too.
  const std::shared_ptr<RenderTexture> first = camera.targetTexture, second = camera.secondTarget;
  m_gpu.textures.SetTarget({first.get(), second.get()});
  if (camera.clearColor.a > 0) m_gpu.ClearColor(camera.clearColor);
  for (const Ref<const Backdrop>& backdrop : backdrops) m_backdrops.Draw(*backdrop, camera, lens);
  pass.Draw();
  if (&camera == Camera::Main()) DrawDebugLines(camera, lens);
  camera.onAfterDraw();
}

void SceneRenderer::DrawDebugLines(const Camera& camera, const Lens& lens) {
  const Affine view = camera.View();
  Quads quads;
  for (const DebugLines::Segment& segment : DebugLines::OfThisFrame()) {
    const Vector3 from = view.Point(segment.from), to = view.Point(segment.to);
    const Vector2 along = (to - from).XY().Normalized() * (kDebugLinePixels / 2 / camera.PixelsPerMetre(from.z));
    quads.Add((from + to) / 2, (to - from) / 2, {-along.y, along.x, 0}, SceneAtlas::Solid(), segment.color);
  }
  m_gpu.DrawQuads(quads.vertices, lens, Gpu::Depth::Ignored);
}

void SceneRenderer::DrawInset(const InterfaceInset& inset) {
  const float depth = kWindowDepth * DesignPixel();
  const Lens lens(Matrix::Orthographic(Screen::Size() / 2, -depth, depth), Light::Of(LitPlace::Windows));
  Guarded([&] {
    ScenePass pass(m_gpu, lens, nullptr);
    for (const DrawItem& item : inset.items) pass.Add(item);
    pass.Draw();
  });
}

}  // namespace Engine
