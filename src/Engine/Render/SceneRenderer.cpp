/*
 * Draws a frame in two stages. Gather turns the cameras and window insets into views and passes,
 * and the Note calls then describe these to the picture changes. BeginFrame, DrawCameras,
 * DrawInset and EndFrame draw what was gathered, perhaps area by area, so Gather must come first
 * and inset indices follow the order of its list. With several samples all of it goes into an
 * offscreen texture, which EndFrame brings to the display's surface. Passes go back to a pool
 * after use.
 */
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
#include "Engine/Render/PictureChanges.h"
#include "Engine/Render/SceneAtlas.h"
#include "Engine/Render/ShaderProgram.h"
#include "Engine/Scene/CastByClass.h"
#include "Engine/Scene/World.h"
#include "Engine/Ui/Screen.h"

namespace Engine {
namespace {

// Before and behind the canvases, in the design's pixels.
constexpr float kWindowDepth = 3000;
constexpr float kDebugLinePixels = 2;
constexpr int kSmoothSamples = 4;

std::vector<DrawItem> ItemsOfScene() {
  std::vector<DrawItem> items;
  for (const SceneObject* root : World::Instance().sceneRoots) DrawItem::Collect(*root, items);
  return items;
}

// Takes over the renderer alone; GatherView gives each item the view of the camera that looks at
// the windows.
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

bool DrawsDepth(const Camera& camera) {
  return camera.targetTexture && camera.targetTexture->GetLayout().format == RenderTexture::Format::Depth;
}

// To draw into a texture, or to read what the screen shows so far.
bool MayBreakOff(const Ref<Camera>& camera) {
  // A camera that is gone counts as harmless.
  return camera && (camera->targetTexture || !camera->onAfterSky.Empty() || !camera->onAfterDraw.Empty());
}

}  // namespace

SceneRenderer::SceneRenderer(Driver driver)
    : m_samples(driver == Driver::Card ? kSmoothSamples : 1), m_gpu(driver), m_backdrops(m_gpu, driver) {}

std::unique_ptr<ScenePass> SceneRenderer::NewPass(const Lens& lens, const Camera* camera) {
  // Prefers a pass from the pool, which is restarted with the new lens and camera.
  if (m_endedPasses.empty()) return std::make_unique<ScenePass>(m_gpu, lens, camera);
  std::unique_ptr<ScenePass> pass = std::move(m_endedPasses.back());
  m_endedPasses.pop_back();
  pass->Restart(lens, camera);
  return pass;
}

// Moves the passes of the last views and insets into the pool before both lists are emptied, and
// clears them there so that NewPass can hand them out.
void SceneRenderer::EndPasses() {
  for (View& view : m_views) m_endedPasses.push_back(std::move(view.pass));
  std::ranges::move(m_insetPasses, std::back_inserter(m_endedPasses));
  m_views.clear();
  m_insetPasses.clear();
  for (const std::unique_ptr<ScenePass>& pass : m_endedPasses) pass->Clear();
}

void SceneRenderer::Gather(std::vector<InterfaceInset> insets, bool waitsForAll) {
  m_gpu.waitsForAll = waitsForAll;
  // Keeps what the last frame reported for NoteCameras, and clears the flag so that it speaks for
  // the new frame alone.
  m_lackedSomething = std::exchange(m_gpu.lacksSomething, false);
  Backdrop::isBeingPainted = false;
  Material::Globals().SetFloat("_Time", static_cast<float>(Clock::Unscaled()));
  // Comes before the passes are filled, since a new generation makes earlier tiles invalid.
  SceneAtlas::Trim();
  Guarded([this] {
    for (const auto& mesh : Model::TakeBakedAhead()) m_gpu.geometry.Keep(mesh);
  });
  EndPasses();
  m_insets = std::move(insets);
  const float depth = kWindowDepth * DesignPixel();
  const Lens lens(Matrix::Orthographic(Screen::Size() / 2, -depth, depth), Light::Of(LitPlace::Windows));
  for (const InterfaceInset& inset : m_insets) {
    // The pass is stored outside the guarded part, so m_insetPasses[index] still belongs to
    // m_insets[index] if adding an item fails.
    ScenePass& pass = *m_insetPasses.emplace_back(NewPass(lens, nullptr));
    Guarded([&] {
      for (const DrawItem& item : inset.items) pass.Add(item);
    });
  }
  for (Camera* camera : Camera::All()) {
    // A depth camera is left out until its texture has been read since it was last drawn;
    // DrawCameras resets that mark.
    if (!DrawsDepth(*camera) || camera->targetTexture->wasRead) Guarded([&] { GatherView(*camera); });
  }
}

// Gathers no passes and only finds out whether some backdrop of the scene still has no picture.
void SceneRenderer::SkipFrame() {
  Backdrop::isBeingPainted = false;
  for (const DrawItem& item : ItemsOfScene()) {
    const auto* backdrop = CastByClass<Backdrop>(item.renderer.Get());
    Backdrop::isBeingPainted |= backdrop && !m_backdrops.HasPictureOf(*backdrop);
  }
}

void SceneRenderer::GatherView(Camera& camera) {
  View& view = m_views.emplace_back(View{
      camera, Lens(camera.ProjectionMatrix(), Light::Of(camera.seesWindows ? LitPlace::Windows : LitPlace::Scene))});
  // Set before the pass is made, because the pass is given this lens.
  view.lens.replacementShader = camera.replacementShader;
  view.pass = NewPass(view.lens, &camera);
  view.items = ItemsSeenBy(camera, m_insets);
  const Affine toCamera = camera.View();
  for (DrawItem& item : view.items) {
    if (!item.renderer || (camera.cullingMask & Layers::Mask(item.renderer->Object().Layer())) == 0) continue;
    item.view = toCamera;
    const auto* backdrop = CastByClass<Backdrop>(item.renderer.Get());
    // Backdrops are also listed apart, for BeginFrame to prepare and DrawView to draw before the
    // pass. Under a replacement shader they are not listed.
    if (backdrop && !view.lens.replacementShader) view.backdrops.emplace_back(backdrop);
    view.pass->Add(item);
  }
}

void SceneRenderer::NoteInset(size_t index, PictureChanges& changes) { m_insetPasses[index]->Note(changes); }

bool SceneRenderer::ShowsStage() const {
  return std::ranges::any_of(m_views,
                             [](const View& view) { return view.SeesSomething() && !DrawsDepth(*view.camera); });
}

// While game time runs, what a camera sees moves, so a look at each thing would only cost time.
bool SceneRenderer::NoteCameras(PictureChanges& changes) {
  // An early return below leaves zero looks and a stage that does not stand, so it counts as
  // moving. Looks of 7 after such a frame still count as new; if the next frame gives 7 again, the
  // stage stands.
  const uint64_t looksBefore = std::exchange(m_stageLooks, 0);
  m_stageStands = false;
  // What was left out of the last frame may turn up in this one without any change in the looks.
  if (m_lackedSomething) return false;
  for (const View& view : m_views) {
    const Camera& camera = *view.camera;
    if (DrawsDepth(camera)) continue;
    const bool isRestless = view.SeesSomething() && (Clock::Delta() > 0 || !DebugLines::OfThisFrame().empty());
    if (isRestless || camera.targetTexture) return false;
    Fingerprint looks;
    looks.Add(camera.clearColor);
    looks.Add(view.lens.projection);
    for (const Ref<const Backdrop>& backdrop : view.backdrops) {
      looks.Add(backdrop->authored.Get());
      // Taken relative to the camera, so that a moved camera changes the looks as much as a moved
      // backdrop.
      looks.Add(camera.View().Point(backdrop->GetTransform().Position()));
    }
    changes.Note(changes.WholeScreen(), looks.Value());
    view.pass->Note(changes);
  }
  // Read after all views have been noted, so that the comparison covers every one of them.
  m_stageLooks = changes.LooksSoFar();
  m_stageStands = ShowsStage() && m_stageLooks == looksBefore;
  return true;
}

// With a depth buffer and all samples.
RenderTexture::Layout SceneRenderer::ScreenLayout() const {
  // The size comes from the last TakeScreen, which must therefore have run.
  const Vector2 size = m_gpu.textures.ScreenSize();
  return {.width = static_cast<int>(size.x),
          .height = static_cast<int>(size.y),
          .hasDepthBuffer = true,
          .samples = m_samples,
          .isDrawnAtOnce = std::ranges::none_of(m_views, MayBreakOff, &View::camera)};
}

void SceneRenderer::BeginFrame(Vector2 screenSize) {
  RenderTexture::TrimPool();
  ShaderProgram::RestCompiler();
  m_gpu.textures.FreeAbandoned();
  m_gpu.geometry.BeginFrame();
  m_gpu.screenArea = {};
  m_texturesAreFilled = false;
  m_gpu.textures.TakeScreen(screenSize);
  for (const View& view : m_views) {
    for (const Ref<const Backdrop>& backdrop : view.backdrops) {
      Guarded([&] { m_backdrops.Prepare(*backdrop, *view.camera, *view.lens.light); });
    }
  }
  m_backdrops.Trim();
  // With one sample the frame goes straight to the display's surface. m_smoothScreen stays null,
  // and EndFrame has nothing to bring over.
  if (m_samples == 1) return;
  // EndFrame binds this framebuffer again.
  glGetIntegerv(GL_FRAMEBUFFER_BINDING, &m_surface);
  const RenderTexture::Layout smooth = ScreenLayout();
  // If a texture with samples can be read, the picture itself is drawn into. Otherwise the picture
  // has plain pixels, and a temporary texture takes the samples.
  const bool drawsIntoPicture = m_gpu.textures.CanBeRead(smooth);
  const RenderTexture::Layout plain{.width = smooth.width, .height = smooth.height};
  const RenderTexture::Layout& layout = drawsIntoPicture ? smooth : plain;
  // Kept from frame to frame, since a frame may redraw just some areas; a new layout, as after a
  // change of size, starts it afresh.
  if (!m_picture || m_picture->GetLayout() != layout) m_picture = std::make_shared<RenderTexture>(layout);
  m_smoothScreen = drawsIntoPicture ? m_picture : RenderTexture::Temporary(smooth);
  m_gpu.textures.SetTarget({m_smoothScreen.get()});
  // Taken a second time, now that the smooth screen is the target, so that it passes for the
  // screen until EndFrame.
  m_gpu.textures.TakeScreen(screenSize);
  m_areas.clear();
}

void SceneRenderer::BeginArea(const Rect& area) {
  m_gpu.screenArea = area;
  // EndFrame copies just these areas if the picture is a texture of its own.
  m_areas.push_back(area);
}

void SceneRenderer::EndFrame() {
  m_gpu.screenArea = {};
  if (!m_smoothScreen) return;
  // Depth is of no use after the last draw, so it need not be stored.
  m_gpu.textures.Discard(*m_smoothScreen, GpuTextures::Buffer::Depth);
  if (m_smoothScreen != m_picture) {
    // Outside these areas the temporary texture holds nothing of this frame, and the picture must
    // keep its older pixels there.
    for (const Rect& area : m_areas) m_gpu.textures.Copy(m_smoothScreen.get(), m_picture.get(), area);
    m_gpu.textures.Discard(*m_smoothScreen, GpuTextures::Buffer::Color);
  }
  m_smoothScreen = nullptr;
  // The surface has to be the screen again before the blit, or the picture would be drawn into the
  // wrong target.
  glBindFramebuffer(GL_FRAMEBUFFER, static_cast<GLuint>(m_surface));
  m_gpu.textures.TakeScreen(m_picture->Size());
  Blit(m_picture.get(), nullptr);
}

void SceneRenderer::DrawStill(uint64_t looks, const std::function<void()>& draw) {
  // The looks are stored after the painting. If that throws, the old picture and its old looks
  // still belong together, and the next call tries again.
  if (!m_still || m_stillLooks != looks) m_still = PaintStill(draw);
  m_stillLooks = looks;
  // A card can't copy into samples.
  m_samples > 1 ? m_gpu.DrawOnScreen(m_still) : m_gpu.textures.Copy(m_still.get(), nullptr, m_gpu.screenArea);
}

std::shared_ptr<RenderTexture> SceneRenderer::PaintStill(const std::function<void()>& draw) {
  const Vector2 size = m_gpu.textures.ScreenSize();
  const RenderTexture::Layout layout = ScreenLayout();
  const std::shared_ptr<RenderTexture> canvas = RenderTexture::Temporary(layout);
  int surface = 0;
  glGetIntegerv(GL_FRAMEBUFFER_BINDING, &surface);
  m_gpu.textures.SetTarget({canvas.get()});
  m_gpu.textures.TakeScreen(size);
  // The picture must cover the whole screen, whatever area is being drawn. The scissor goes too,
  // because glClear obeys it.
  const std::optional<Rect> area = std::exchange(m_gpu.screenArea, std::nullopt);
  glDisable(GL_SCISSOR_TEST);
  glClear(GL_COLOR_BUFFER_BIT);
  draw();
  m_gpu.screenArea = area;
  glBindFramebuffer(GL_FRAMEBUFFER, static_cast<GLuint>(surface));
  m_gpu.textures.TakeScreen(size);
  m_gpu.textures.Discard(*canvas, GpuTextures::Buffer::Depth);
  // A canvas that can't be read is copied into plain pixels, which merges its samples.
  if (m_gpu.textures.CanBeRead(layout)) return canvas;
  std::shared_ptr<RenderTexture> picture = RenderTexture::Temporary({.width = layout.width, .height = layout.height});
  m_gpu.textures.Copy(canvas.get(), picture.get());
  return picture;
}

// Runs once for each area. Cameras with a target texture draw on the first run alone, since their
// textures don't depend on the area.
void SceneRenderer::DrawCameras() {
  for (const View& view : m_views) {
    if (!view.camera || (view.camera->targetTexture && m_texturesAreFilled)) continue;
    // Reset before the drawing, so that a later read marks the texture again.
    if (DrawsDepth(*view.camera)) view.camera->targetTexture->wasRead = false;
    Guarded([&] { DrawView(view); });
    // Outside the guarded part, so that the next camera starts from the screen even if this one
    // failed.
    m_gpu.textures.SetTarget({});
  }
  m_texturesAreFilled = true;
}

void SceneRenderer::DrawView(const View& view) {
  Camera& camera = *view.camera;
  view.pass->TellListeners();
  // Not earlier, since a draw listener may give the camera other targets; and held, since a later callback may too.
  const std::shared_ptr<RenderTexture> first = camera.targetTexture, second = camera.secondTarget;
  m_gpu.textures.SetTarget({first.get(), second.get()});
  // A clear colour with no alpha leaves what earlier cameras have drawn, so one camera can draw
  // over another.
  if (camera.clearColor.a > 0) m_gpu.ClearColor(camera.clearColor);
  for (const Ref<const Backdrop>& backdrop : view.backdrops) {
    // A backdrop may have gone since Gather.
    if (backdrop) m_backdrops.Draw(*backdrop, camera, view.lens);
  }
  view.pass->Draw();
  if (&camera == Camera::Main()) DrawDebugLines(camera, view.lens);
  camera.onAfterDraw();
}

void SceneRenderer::DrawDebugLines(const Camera& camera, const Lens& lens) {
  const Affine view = camera.View();
  Quads quads;
  for (const DebugLines::Segment& segment : DebugLines::OfThisFrame()) {
    const Vector3 from = view.Point(segment.from), to = view.Point(segment.to);
    // Half the line's width in metres, at the depth of the segment's start: with 100 pixels per
    // metre it is 2 / 2 / 100 = 0.01.
    const Vector2 along = (to - from).XY().Normalized() * (kDebugLinePixels / 2 / camera.PixelsPerMetre(from.z));
    // Middle, half the length and half the width span the quad. Turning (x, y) into (-y, x) gives
    // the direction across the line.
    quads.Add((from + to) / 2, (to - from) / 2, {-along.y, along.x, 0}, SceneAtlas::Solid(), segment.color);
  }
  m_gpu.DrawQuads(quads.vertices, lens, Gpu::Depth::Ignored);
}

void SceneRenderer::DrawInset(size_t index) {
  Guarded([&] {
    m_insetPasses[index]->TellListeners();
    m_insetPasses[index]->Draw();
  });
}

}  // namespace Engine
