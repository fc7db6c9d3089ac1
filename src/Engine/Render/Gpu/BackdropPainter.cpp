#include "Engine/Render/Gpu/BackdropPainter.h"

#include <chrono>

#include "Engine/Frame/Clock.h"
#include "Engine/Model/Backdrop.h"
#include "Engine/Render/Camera.h"
#include "Engine/Render/Light.h"
#include "Engine/Scene/SceneObject.h"
#include "QorProtoBase/Find.h"

namespace Engine {
namespace {

constexpr size_t kPicturesKept = 2;
// A player who is at home for so long gets the next stage painted anew.
constexpr int64_t kFramesKept = 1800;
// In software the rest of a frame takes longer than that, and with less the loading picture would stay for seconds.
constexpr std::chrono::milliseconds kTimePerFrame(8), kTimePerFrameInSoftware(20);
constexpr Tile kWholeTarget{nullptr, 0, 1, 1, 0};

}  // namespace

// A software driver takes a frame's time to learn how samples become pixels, and does so anew for a width that is a
// power of two.
BackdropPainter::BackdropPainter(Gpu& gpu, Driver driver) : m_gpu(gpu), m_driver(driver) {
  RenderTexture::Layout layout{.width = 6, .height = 8};
  const auto plain = std::make_shared<RenderTexture>(layout);
  layout.samples = BackdropPainting::kSamples;
  m_gpu.textures.Copy(std::make_shared<RenderTexture>(layout).get(), plain.get());
}

void BackdropPainter::Trim() {
  std::erase_if(m_pictures,
                [](const Picture& picture) { return Clock::FrameCount() - picture.lastFrame > kFramesKept; });
}

bool BackdropPainter::GoOnPainting(const Subject& subject, const Camera& camera, const Light& light) {
  using Time = std::chrono::steady_clock;
  // When several are in view, one is painted after the other.
  const int64_t frame = Clock::FrameCount();
  const bool isOthersTurn =
      m_painting && m_painting->CanGoOn() && m_painting->GetSubject() != subject && frame - m_subjectFrame <= 1;
  if (isOthersTurn && !m_gpu.waitsForAll) return false;
  m_subjectFrame = frame;
  const Time::time_point end = Time::now() + (m_driver == Driver::Card ? kTimePerFrame : kTimePerFrameInSoftware);
  do {
    if (!m_painting || !m_painting->CanGoOn() || m_painting->GetSubject() != subject) {
      m_painting.emplace(m_gpu, m_driver, subject, camera);
    }
    std::optional<Picture> picture = m_painting->Continue(light) ? m_painting->TakePicture() : std::nullopt;
    if (picture) {
      m_painting.reset();
      if (m_pictures.size() == kPicturesKept) m_pictures.pop_back();
      m_pictures.push_front(std::move(*picture));
      return true;
    }
  } while (m_gpu.waitsForAll || (!m_painting->EndsFrame() && Time::now() < end));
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

const BackdropPainter::Picture* BackdropPainter::BestPictureOf(const Subject& subject) const {
  if (const Picture* own = FindIn(m_pictures, &Picture::subject, subject)) return own;
  // As it looked on a window of another size, for example, until the new one is ready.
  return FindIf(m_pictures, [&](const Picture& old) { return old.subject.authored == subject.authored; });
}

void BackdropPainter::Draw(const Backdrop& backdrop, const Camera& camera, const Lens& lens) {
  if (!backdrop.authored || !camera.orthographic) return;
  const Picture* picture = BestPictureOf(SubjectOf(backdrop, camera, *lens.light));
  if (!picture) return;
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
