#include "Engine/Render/Gpu/BackdropPainter.h"

#include <GLES3/gl3.h>

#include <chrono>
#include <future>

#include "Engine/Frame/Clock.h"
#include "Engine/Host/FreedMemory.h"
#include "Engine/Math/Blend.h"
#include "Engine/Model/Backdrop.h"
#include "Engine/Model/BakedMesh.h"
#include "Engine/Model/Model.h"
#include "Engine/Render/Camera.h"
#include "Engine/Render/Crew.h"
#include "Engine/Render/Gpu/ScenePass.h"
#include "Engine/Render/Light.h"
#include "Engine/Render/Plane.h"
#include "Engine/Render/SceneAtlas.h"
#include "Engine/Render/Texture.h"
#include "Engine/Scene/SceneObject.h"
#include "QorProtoBase/ScopeExit.h"

namespace Engine {
namespace {

constexpr size_t kPicturesKept = 2;
// A player who is at home for so long gets the next stage painted anew.
constexpr int64_t kFramesKept = 1800;
// In software the rest of a frame takes longer than that, and with less the loading picture would stay for seconds.
constexpr std::chrono::milliseconds kTimePerFrame(8), kTimePerFrameInSoftware(20);
constexpr float kLargestBackdrop = 4096;
constexpr int kBackdropSamples = 4;
// With samples and depths a backdrop would take 70 MB, on a phone twice that. So it is painted in bands.
constexpr int kRowsOfBand = 256;
// Nobody tells it from 1, which takes twice the triangles.
constexpr float kSceneryDetail = .8f;
constexpr float kBackdropDepth = 100;
// Shadows are found at a fraction of the backdrop's size, and fall on what is lower than their sheet.
constexpr int kShadowCoarseness = 3;
constexpr float kShadowHeight = .11f;
// Presses a model flat onto the ground, each metre of its height moved along the light.
constexpr Affine kOntoGround{.y = {.42f, 1e-3f, -.3f}};
// Scenery of a million triangles goes bit by bit: neither a frame nor a band has to take all of it.
constexpr size_t kVerticesOfPart = 16'000;
constexpr size_t kCornersAtOnce = GpuGeometry::kCornersAtOnce;
constexpr Tile kWholeTarget{nullptr, 0, 1, 1, 0};

SceneObject& SetUpScenery(const SceneObject& authored) {
  SceneObject& scenery = authored.CopyAsTemplate();
  SceneObject::Destroy(scenery.Get<Backdrop>());
  Model::Link(scenery, authored);
  scenery.SetActive(false);
  scenery.SetParent(nullptr);
  return scenery;
}

// Of the pixels that the target shows.
Bitmap ReadSilhouettes(const RenderTexture& target) {
  Bitmap pixels(target.Width(), target.Height(), Bitmap::Format::PremultipliedRgba);
  glReadPixels(0, 0, pixels.width, pixels.height, GL_RGBA, GL_UNSIGNED_BYTE, pixels.bytes.data());
  return pixels;
}

TexturePtr SoftShadows(Bitmap pixels) {
  Plane sharp(0, 0, pixels.width, pixels.height);
  for (size_t i = 0; i < sharp.values.size(); ++i) sharp.values[i] = pixels.bytes[4 * i + 3] / 255.f;
  Plane wide = sharp;
  sharp.Blur(1.2f);
  wide.Blur(9);
  for (size_t i = 0; i < sharp.values.size(); ++i) {
    const float cover = Clamp01(sharp.values[i] * .62f + wide.values[i] * .5f);
    std::fill_n(&pixels.bytes[4 * i], 4, static_cast<uint8_t>(255 * cover));
  }
  return std::make_shared<Texture>(std::move(pixels));
}

using Meshes = std::vector<std::shared_ptr<const BakedMesh>>;

// Nobody else has the wholes.
std::vector<Meshes> CutUp(const Meshes& wholes) {
  std::vector<Meshes> parts;
  for (const auto& whole : wholes) {
    Meshes& own = parts.emplace_back();
    for (BakedMesh& part : whole->CutUp(kVerticesOfPart)) own.push_back(std::make_shared<BakedMesh>(std::move(part)));
    whole->DropTriangles();
  }
  return parts;
}

template <class Work>
auto DoAside(Work work) {
  const auto task = std::make_shared<std::packaged_task<decltype(work())()>>(std::move(work));
  Crew::Add(std::numeric_limits<int>::max(), [task] { (*task)(); });
  return task->get_future();
}

template <class Result>
bool IsReady(const std::future<Result>& result) {
  return result.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
}

// Of the camera's space, from low to high.
bool IsWithin(const ModelDraw& draw, const Affine& view, float low, float high) {
  const std::span<const Affine> pose = draw.model->Pose();
  for (size_t bone = 0; bone < pose.size(); ++bone) {
    const BakedMesh::Box& box = draw.mesh->boxes[bone];
    if (box.half.x < 0) continue;
    const Affine place = view * pose[bone];
    const float height = place.Point(box.centre).y;
    const float reach = box.ReachIn(place).y + draw.lineWidth * 255 / BakedMesh::kLineSteps;
    if (height + reach >= low && height - reach <= high) return true;
  }
  return false;
}

}  // namespace

// A software driver takes a frame's time to learn how samples become pixels, and does so anew for a width that is a
// power of two.
BackdropPainter::BackdropPainter(Gpu& gpu, Driver driver) : m_gpu(gpu), m_driver(driver) {
  RenderTexture::Layout layout{.width = 6, .height = 8};
  const auto plain = std::make_shared<RenderTexture>(layout);
  layout.samples = kBackdropSamples;
  m_gpu.textures.Copy(std::make_shared<RenderTexture>(layout).get(), plain.get());
}

// Each step leaves the target as it was. The light may be another object in the next one.
StepwiseWork BackdropPainter::Paint(Subject subject, const Camera& camera) {
  SceneObject& scenery = SetUpScenery(*subject.authored);
  m_scenery = scenery;
  const ScopeExit clearAway([scenery = m_scenery] { SceneObject::Destroy(scenery.Get()); });
  const Affine view = Affine::From(scenery.GetTransform().Position(), camera.GetTransform().Rotation()).Inverse();
  const Vector2 extent{subject.groundSize.x, subject.groundSize.y * std::abs(view.z.y)};
  const float pixelsPerMetre = std::min(camera.PixelsPerMetre(0), kLargestBackdrop / std::max(extent.x, extent.y));
  const int width = static_cast<int>(extent.x * pixelsPerMetre / 2) * 2;
  const int height = static_cast<int>(extent.y * pixelsPerMetre / 2) * 2;
  const bool isSharp = pixelsPerMetre == camera.PixelsPerMetre(0);
  const Vector2 halfSize = Vector2{static_cast<float>(width), static_cast<float>(height)} / (2 * pixelsPerMetre);
  const Matrix projection = Matrix::Orthographic(halfSize, -kBackdropDepth, kBackdropDepth);
  const float lineWidth = camera.line * DesignPixel() / pixelsPerMetre;
  const int atlasGeneration = SceneAtlas::Generation();
  std::vector<Model*> models;
  EffectLayers strewn{view};
  // It stands in the scene for no longer, or the camera would see it.
  const auto look = [&] {
    scenery.SetActive(true);
    models = scenery.GetAllBelow<Model>();
    strewn.ground.vertices.clear();
    strewn.air.vertices.clear();
    for (QuadRenderer* renderer : scenery.GetAllBelow<QuadRenderer>()) {
      renderer->Simulate(1e-3f);
      renderer->Draw(strewn);
    }
    scenery.SetActive(false);
  };
  const auto hasSeenAll = [&] {
    if (!m_gpu.waitsForAll) return SceneAtlas::DrawInTime(look);
    look();
    return true;
  };
  while (!hasSeenAll()) {
    m_endsFrame = true;
    co_await std::suspend_always();
  }

  const auto isBaked = [](Model* model) { return model->Source()->BakeAside(model->detail * kSceneryDetail); };
  while (!m_gpu.waitsForAll && std::ranges::count_if(models, isBaked) < std::ssize(models)) {
    m_endsFrame = true;
    co_await std::suspend_always();
  }
  Meshes wholes;
  for (const Model* model : models) wholes.push_back(model->Source()->Baked(model->detail * kSceneryDetail));
  std::future<std::vector<Meshes>> cutting = DoAside([wholes] { return CutUp(wholes); });
  while (!m_gpu.waitsForAll && !IsReady(cutting)) {
    m_endsFrame = true;
    co_await std::suspend_always();
  }
  std::vector<ModelDraw> draws;
  for (auto model = models.begin(); const Meshes& parts : cutting.get()) {
    for (const auto& part : parts) draws.push_back({*model, part, lineWidth});
    ++model;
  }
  const auto keepMeshes = [&] {
    for (const ModelDraw& kept : draws) m_gpu.geometry.Keep(kept.mesh);
  };
  size_t cornersWaiting = 0;
  std::optional<int> firstRow;  // of the band that is being painted
  const auto drawInto = [&](RenderTexture& target, const auto& draw) {
    keepMeshes();
    const GpuTextures::Target before = m_gpu.textures.CurrentTarget();
    m_gpu.textures.SetTarget({&target});
    if (firstRow) glViewport(0, -*firstRow, width, height);
    draw(Lens(projection, *m_light));
    m_gpu.textures.SetTarget(before);
  };
  const auto drawModelInto = [&](RenderTexture& target, const ModelDraw& draw, const Affine& space) {
    drawInto(target, [&](const Lens& lens) { m_gpu.DrawModel(draw, {.view = space}, lens); });
    cornersWaiting += draw.mesh->indexCount;
    if (cornersWaiting < kCornersAtOnce) return;
    glFinish();
    cornersWaiting = 0;
  };

  for (const ModelDraw& draw : draws) {
    keepMeshes();
    m_gpu.geometry.Send(draw.mesh);
    co_await std::suspend_always();
  }

  const auto silhouettes = std::make_shared<RenderTexture>(
      RenderTexture::Layout{.width = width / kShadowCoarseness, .height = height / kShadowCoarseness});
  drawInto(*silhouettes, [this](const Lens&) { m_gpu.ClearColor(Color::Clear()); });
  for (const ModelDraw& draw : draws) {
    if (!draw.model->casts) continue;
    drawModelInto(*silhouettes, draw, view * kOntoGround);
    co_await std::suspend_always();
  }
  std::future<TexturePtr> softening;
  drawInto(*silhouettes, [&](const Lens&) {
    softening = DoAside([pixels = ReadSilhouettes(*silhouettes)]() mutable { return SoftShadows(std::move(pixels)); });
  });
  while (!m_gpu.waitsForAll && !IsReady(softening)) {
    keepMeshes();
    m_endsFrame = true;
    co_await std::suspend_always();
  }
  const TexturePtr shadows = softening.get();

  // Large buffers take a software driver the time of a whole frame.
  m_endsFrame = true;
  co_await std::suspend_always();
  m_gpu.textures.MakeRoomInAtlas();
  m_endsFrame = true;
  co_await std::suspend_always();
  // A software driver takes too long to find the memory of the whole picture. Between strips nothing is blended.
  const int rowsOfStrip = m_driver == Driver::Software && isSharp ? kRowsOfBand : height;
  std::vector<std::shared_ptr<RenderTexture>> strips;
  RenderTexture::Layout layout{width, std::min(height, kRowsOfBand)};
  const auto band = std::make_shared<RenderTexture>(layout);
  layout.hasDepthBuffer = true;
  layout.samples = kBackdropSamples;
  const auto canvas = std::make_shared<RenderTexture>(layout);
  drawInto(*canvas, [](const Lens&) {});
  m_endsFrame = true;
  co_await std::suspend_always();
  for (firstRow = 0; *firstRow < height; *firstRow += layout.height) {
    if (*firstRow % rowsOfStrip == 0) {
      const RenderTexture::Layout ofStrip{width, std::min(rowsOfStrip, height - *firstRow)};
      strips.push_back(std::make_shared<RenderTexture>(ofStrip));
      if (isSharp) strips.back()->filter = RenderTexture::Filter::Point;
      drawInto(*strips.back(), [](const Lens&) {});
      co_await std::suspend_always();
    }
    drawInto(*canvas, [this](const Lens&) {
      m_gpu.ClearColor(Color::Black());
      m_gpu.ClearDepth();
    });
    co_await std::suspend_always();
    const float bottom = static_cast<float>(*firstRow) / pixelsPerMetre - halfSize.y;
    const float top = bottom + static_cast<float>(layout.height) / pixelsPerMetre;
    for (const ModelDraw& draw : draws) {
      if (!IsWithin(draw, view, bottom, top)) continue;
      drawModelInto(*canvas, draw, view);
      co_await std::suspend_always();
    }
    drawInto(*canvas, [&](const Lens& lens) {
      Quads shadowSheet;
      shadowSheet.Add({0, 0, kShadowHeight / view.y.z}, view.x * halfSize.x, view.z * (halfSize.y / view.z.y),
                      kWholeTarget, m_light->shadow);
      m_gpu.DrawQuads(strewn.ground.vertices, lens, Gpu::Depth::Tested);
      m_gpu.DrawSheet(shadowSheet, lens, shadows, Gpu::Depth::Tested);
      m_gpu.DrawQuads(strewn.air.vertices, lens, Gpu::Depth::Tested);
    });
    co_await std::suspend_always();
    m_gpu.textures.Copy(canvas.get(), band.get());
    co_await std::suspend_always();
    m_gpu.textures.CopyRows(*band, *strips.back(), *firstRow % rowsOfStrip);
    co_await std::suspend_always();
  }
  for (const ModelDraw& draw : draws) m_gpu.geometry.Forget(draw.mesh);
  draws.clear();
  m_endsFrame = true;  // The next one lets go of their buffers.
  co_await std::suspend_always();
  FreedMemory::ReturnAll();
  m_endsFrame = true;
  co_await std::suspend_always();
  if (atlasGeneration != SceneAtlas::Generation()) co_return;  // It has lost the tiles that it began with.
  if (m_pictures.size() == kPicturesKept) m_pictures.pop_back();
  m_pictures.push_front({subject, strips, halfSize, Clock::FrameCount()});
}

void BackdropPainter::Trim() {
  std::erase_if(m_pictures,
                [](const Picture& picture) { return Clock::FrameCount() - picture.lastFrame > kFramesKept; });
}

bool BackdropPainter::GoOnPainting(const Subject& subject, const Camera& camera, const Light& light) {
  using Time = std::chrono::steady_clock;
  // Of several in view, one is painted after the other.
  const int64_t frame = Clock::FrameCount();
  const bool isOthersTurn = m_subject != subject && m_painting && !m_painting->IsDone() && frame - m_subjectFrame <= 1;
  if (isOthersTurn && !m_gpu.waitsForAll) return false;
  m_subjectFrame = frame;
  const Time::time_point end = Time::now() + (m_driver == Driver::Card ? kTimePerFrame : kTimePerFrameInSoftware);
  m_light = &light;
  do {
    if (!m_painting || m_painting->IsDone() || !m_scenery || m_subject != subject) {
      m_painting.reset();
      m_subject = subject;
      m_painting.emplace(Paint(subject, camera));
    }
    m_endsFrame = false;
    if (m_painting->Continue() && !m_pictures.empty() && m_pictures.front().subject == subject) return true;
  } while (m_gpu.waitsForAll || (!m_endsFrame && Time::now() < end));
  return false;
}

BackdropPainter::Subject BackdropPainter::SubjectOf(const Backdrop& backdrop, const Camera& camera,
                                                    const Light& light) {
  // Coarsely, and without the camera's size: neither a shake nor a zoom may cost a new painting.
  const Vector3 forward = camera.GetTransform().Forward() * 8;
  return {backdrop.authored.Get(),
          backdrop.size,
          camera.PixelSize(),
          {std::round(forward.x), std::trunc(forward.y), std::trunc(forward.z)},
          {light.sun, light.shade, light.rim, light.shadow}};
}

void BackdropPainter::Prepare(const Backdrop& backdrop, const Camera& camera, const Light& light) {
  if (!backdrop.authored || !camera.orthographic) return;
  const Subject subject = SubjectOf(backdrop, camera, light);
  const bool isPainted =
      std::ranges::count(m_pictures, subject, &Picture::subject) > 0 || GoOnPainting(subject, camera, light);
  m_gpu.lacksSomething |= !isPainted;
  Backdrop::isBeingPainted |= !HasPictureOf(backdrop);
  for (Picture& kept : m_pictures) kept.lastFrame = Clock::FrameCount();
}

bool BackdropPainter::HasPictureOf(const Backdrop& backdrop) const {
  const SceneObject* authored = backdrop.authored.Get();
  return !authored || std::ranges::any_of(m_pictures, [authored](const Picture& picture) {
    return picture.subject.authored == authored;
  });
}

void BackdropPainter::Draw(const Backdrop& backdrop, const Camera& camera, const Lens& lens) {
  if (!backdrop.authored || !camera.orthographic) return;
  const Subject subject = SubjectOf(backdrop, camera, *lens.light);
  auto picture = std::ranges::find(m_pictures, subject, &Picture::subject);
  // As it looked on a window of another size, for example, until the new one is ready.
  if (picture == m_pictures.end()) {
    picture = std::ranges::find(m_pictures, subject.authored, [](const Picture& old) { return old.subject.authored; });
  }
  if (picture == m_pictures.end()) return;
  // On whole pixels, or its fine lines would crawl as the camera moves.
  const Vector2 pixel = camera.WorldToScreenPoint(backdrop.GetTransform().Position()).XY();
  const Vector2 centre =
      (Vector2{std::round(pixel.x), std::round(pixel.y)} - camera.PixelSize() / 2) / camera.PixelsPerMetre(0);
  const Vector2 half = picture->halfSize;
  const float sight = camera.PixelSize().y / 2 / camera.PixelsPerMetre(0);
  int rows = 0;
  for (const auto& strip : picture->strips) rows += strip->Height();
  float bottom = -half.y;
  for (const auto& strip : picture->strips) {
    const float halfHeight = half.y * static_cast<float>(strip->Height()) / static_cast<float>(rows);
    const float middle = bottom + halfHeight;
    bottom += 2 * halfHeight;
    Quads sheet;
    // A tall screen sees past its ends, where it goes on as its own mirror image.
    for (const float copy : {0.f, -2.f, 2.f}) {
      const float side = copy == 0 ? 1 : -1, height = centre.y + copy * half.y + side * middle;
      if (std::abs(height) > sight + halfHeight) continue;
      sheet.Add({centre.x, height, (camera.nearClipPlane + camera.farClipPlane) / 2}, {half.x, 0, 0},
                {0, side * halfHeight, 0}, kWholeTarget, Color::White());
    }
    if (!sheet.vertices.empty()) m_gpu.DrawSheet(sheet, lens, strip, Gpu::Depth::Ignored);
  }
}

}  // namespace Engine
