/*
 * Paints a stage's backdrop into textures in small steps spread over frames. A copy of the scenery
 * is looked at, its models are baked and cut up, their silhouettes become soft shadows, and then
 * band after band is drawn with samples and depth and copied into the strips of the picture.
 * Continue runs the coroutine to its next suspension and is true once all is done, after which
 * TakePicture hands over the result. The stages pass draws, strewn quads and shadows on through
 * members, so their order is fixed.
 */
#include "Engine/Render/Gpu/BackdropPainting.h"

#include <GLES3/gl3.h>

#include <chrono>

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

constexpr float kLargestBackdrop = 4096;
// With samples and depths a backdrop would take 70 MB, on a phone twice that. So it is painted in bands.
constexpr int kRowsOfBand = 256;
// Nobody tells it from 1, which takes twice the triangles.
constexpr float kSceneryDetail = .8f;
// Reaches before and behind the scenery's position, which is the origin of the view; what lies
// farther away is clipped.
constexpr float kBackdropDepth = 100;
// Shadows are found at a fraction of the backdrop's size, and fall on what is lower than their sheet.
constexpr int kShadowCoarseness = 3;
constexpr float kShadowHeight = .11f;
// Presses a model flat onto the ground, each metre of its height moved along the light.
constexpr Affine kOntoGround{.y = {.42f, 1e-3f, -.3f}};
// Scenery of a million triangles goes bit by bit: neither a frame nor a band has to take all of it.
constexpr size_t kVerticesOfPart = 16'000;
constexpr size_t kCornersAtOnce = GpuGeometry::kCornersAtOnce;

// The copy is inactive and has no parent, so that painting can switch it on and off without
// touching the authored scenery. The painting destroys it in its destructor.
SceneObject& SetUpScenery(const SceneObject& authored) {
  SceneObject& scenery = authored.CopyAsTemplate();
  SceneObject::Destroy(scenery.Get<Backdrop>());
  Model::Link(scenery, authored);
  scenery.SetActive(false);
  scenery.SetParent(nullptr);
  return scenery;
}

// Reads what has just been drawn into the target, which must still be the one in use.
Bitmap ReadSilhouettes(const RenderTexture& target) {
  Bitmap pixels(target.Width(), target.Height(), Bitmap::Format::PremultipliedRgba);
  glReadPixels(0, 0, pixels.width, pixels.height, GL_RGBA, GL_UNSIGNED_BYTE, pixels.bytes.data());
  return pixels;
}

// A narrow blur gives the edge and a wide one the surroundings. Deep inside, .62 + .5 = 1.12 is
// clamped to 1; on a long straight edge both are about .5, which gives .56, or 142 of 255. All
// four channels get the same value: white, premultiplied by its cover.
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

// A packaged_task can only be moved; behind the shared pointer, the lambda that holds it can be
// copied. What the work throws comes out of the future's get.
template <class Work>
auto DoAside(Work work) {
  const auto task = std::make_shared<std::packaged_task<decltype(work())()>>(std::move(work));
  Crew::Add(std::numeric_limits<int>::max(), [task] { (*task)(); });
  return task->get_future();
}

// Whether any of the model lies between these two heights in the camera's space.
bool IsWithin(const ModelDraw& draw, const Affine& view, float low, float high) {
  const std::span<const Affine> pose = draw.model->Pose();
  for (size_t bone = 0; bone < pose.size(); ++bone) {
    const BakedMesh::Box& box = draw.mesh->boxes[bone];
    if (box.half.x < 0) continue;
    const Affine place = view * pose[bone];
    const float height = place.Point(box.centre).y;
    // The outline stands out beyond the box. Without its width a band would lack the line of a
    // model that ends just beside it.
    const float reach = box.ReachIn(place).y + draw.lineWidth * 255 / BakedMesh::kLineSteps;
    if (height + reach >= low && height - reach <= high) return true;
  }
  return false;
}

}  // namespace

// The view takes the camera's rotation but the scenery's position, so the picture doesn't depend
// on where the camera stands.
BackdropPainting::BackdropPainting(Gpu& gpu, Driver driver, const Subject& subject, const Camera& camera)
    : m_gpu(gpu),
      m_driver(driver),
      m_atlasGeneration(SceneAtlas::Generation()),
      m_picture{.subject = subject},
      m_scenery(SetUpScenery(*subject.authored)),
      m_view(Affine::From(m_scenery->GetTransform().Position(), camera.GetTransform().Rotation()).Inverse()),
      m_strewn{m_view},
      m_work(Paint()) {
  // The ground is seen aslant: from 30 degrees above, a depth of 40 metres takes up only 20 of the
  // picture's height.
  const Vector2 extent{subject.groundSize.x, subject.groundSize.y * std::abs(m_view.z.y)};
  // A side of 50 metres at 100 pixels each would need 5000; it gets 4096 / 50 = 81.92 pixels per
  // metre, and the picture is not sharp.
  m_pixelsPerMetre = std::min(camera.PixelsPerMetre(0), kLargestBackdrop / std::max(extent.x, extent.y));
  m_isSharp = m_pixelsPerMetre == camera.PixelsPerMetre(0);
  // Both sizes become even, 1001.6 for example 1000. The half size is then worked out from the
  // whole pixels, so that the scale stays exact.
  m_width = static_cast<int>(extent.x * m_pixelsPerMetre / 2) * 2;
  m_height = static_cast<int>(extent.y * m_pixelsPerMetre / 2) * 2;
  m_picture.halfSize = Vector2{static_cast<float>(m_width), static_cast<float>(m_height)} / (2 * m_pixelsPerMetre);
  m_projection = Matrix::Orthographic(m_picture.halfSize, -kBackdropDepth, kBackdropDepth);
  m_lineWidth = camera.line * DesignPixel() / m_pixelsPerMetre;
}

BackdropPainting::~BackdropPainting() { SceneObject::Destroy(m_scenery.Get()); }

// The light is held by pointer and set anew at each call. Steps change the render target, so the
// caller's is put back on the way out.
bool BackdropPainting::Continue(const Light& light) {
  const ScopeExit restore([this, before = m_gpu.textures.CurrentTarget()] { m_gpu.textures.SetTarget(before); });
  m_light = &light;
  m_endsFrame = false;
  // The parts are needed until CleanUp forgets them, however many frames that takes.
  for (const ModelDraw& draw : m_draws) m_gpu.geometry.Keep(draw.mesh);
  return m_work.Continue();
}

// The quads were drawn with places in the atlas as it was at the start, so after a change of
// generation the picture isn't given out. It is moved out, and can be taken once.
std::optional<BackdropPainting::Picture> BackdropPainting::TakePicture() {
  if (m_atlasGeneration != SceneAtlas::Generation()) return std::nullopt;
  return std::move(m_picture);
}

// Hands on each suspension of a stage, so that one step of the whole is one step of the stage.
// When a stage ends, the next begins within the same step.
StepwiseWork BackdropPainting::Paint() {
  using Self = BackdropPainting;
  static constexpr auto kStages =
      std::to_array({&Self::LookAtScenery, &Self::BakeModels, &Self::PaintShadows, &Self::PaintBands, &Self::CleanUp});
  for (const auto stage : kStages) {
    for (StepwiseWork work = (this->*stage)(); !work.Continue();) co_await std::suspend_always();
  }
}

// Tells the painter to stop for this frame. After a plain suspension it calls Continue again while
// it has time left.
std::suspend_always BackdropPainting::NextFrame() {
  m_endsFrame = true;
  return {};
}

// When everything is waited for, this is true at once, and the get that follows blocks until the
// result is there.
template <class Result>
bool BackdropPainting::IsReady(const std::future<Result>& result) const {
  return m_gpu.waitsForAll || result.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
}

StepwiseWork BackdropPainting::LookAtScenery() {
  while (!HasSeenAll()) co_await NextFrame();
}

bool BackdropPainting::HasSeenAll() {
  // It stands in the scene for no longer, or the camera would see it.
  const auto look = [this] {
    m_scenery->SetActive(true);
    m_models = m_scenery->GetAllBelow<Model>();
    // The look is repeated until it succeeds, so the quads of an earlier try have to go first.
    m_strewn.ground.vertices.clear();
    m_strewn.air.vertices.clear();
    for (QuadRenderer* renderer : m_scenery->GetAllBelow<QuadRenderer>()) {
      renderer->Simulate(1e-3f);
      renderer->Draw(m_strewn);
    }
    m_scenery->SetActive(false);
  };
  if (!m_gpu.waitsForAll) return SceneAtlas::DrawInTime(look);
  look();
  return true;
}

StepwiseWork BackdropPainting::BakeModels() {
  while (!AreAllBaked()) co_await NextFrame();
  Meshes wholes;
  for (const Model* model : m_models) wholes.push_back(model->Source()->Baked(model->detail * kSceneryDetail));
  // The work holds shared pointers of its own, so the meshes stay alive even if the painting is
  // destroyed meanwhile.
  std::future<std::vector<Meshes>> cutting = DoAside([wholes] { return CutUp(wholes); });
  while (!IsReady(cutting)) co_await NextFrame();
  // There is one entry of parts for each whole, in the order of the models, so the iterator keeps
  // step with it.
  for (auto model = m_models.begin(); const Meshes& parts : cutting.get()) {
    for (const auto& part : parts) m_draws.push_back({*model, part, m_lineWidth});
    ++model;
  }
  for (const ModelDraw& draw : m_draws) {
    m_gpu.geometry.Send(draw.mesh);
    co_await std::suspend_always();
  }
}

// All are begun at once.
bool BackdropPainting::AreAllBaked() const {
  const auto isBaked = [](Model* model) { return model->Source()->BakeAside(model->detail * kSceneryDetail); };
  // Counts, since all_of would stop at the first model that isn't baked and leave the later ones
  // unbegun.
  return m_gpu.waitsForAll || std::ranges::count_if(m_models, isBaked) == std::ssize(m_models);
}

Lens BackdropPainting::AimAt(RenderTexture& target) {
  m_gpu.textures.SetTarget({&target});
  return Lens(m_projection, *m_light);
}

// The viewport has the size of the whole picture and is pushed down: with a first row of 512, row
// 512 of the picture falls on row 0 of the canvas.
Lens BackdropPainting::AimAtBand(RenderTexture& canvas, int firstRow) {
  const Lens lens = AimAt(canvas);
  glViewport(0, -firstRow, m_width, m_height);
  return lens;
}

void BackdropPainting::DrawModel(const ModelDraw& draw, const Affine& space, const Lens& lens) {
  m_gpu.DrawModel(draw, {.view = space}, lens);
  m_cornersWaiting += draw.mesh->indexCount;
  // Waits for the driver after so many corners, counted across models and steps, so that the
  // drawing ordered doesn't pile up into one long stall.
  if (m_cornersWaiting < kCornersAtOnce) return;
  glFinish();
  m_cornersWaiting = 0;
}

StepwiseWork BackdropPainting::PaintShadows() {
  const auto silhouettes = std::make_shared<RenderTexture>(
      RenderTexture::Layout{.width = m_width / kShadowCoarseness, .height = m_height / kShadowCoarseness});
  AimAt(*silhouettes);
  m_gpu.ClearColor(Color::Clear());
  for (const ModelDraw& draw : m_draws) {
    if (!draw.model->casts) continue;
    // Aimed anew for each model, because Continue puts the caller's target back between two steps.
    DrawModel(draw, m_view * kOntoGround, AimAt(*silhouettes));
    co_await std::suspend_always();
  }
  AimAt(*silhouettes);
  // The pixels are read here, where the OpenGL context is current; only the blurring goes aside.
  std::future<TexturePtr> softening =
      DoAside([pixels = ReadSilhouettes(*silhouettes)]() mutable { return SoftShadows(std::move(pixels)); });
  while (!IsReady(softening)) co_await NextFrame();
  m_shadows = softening.get();
}

StepwiseWork BackdropPainting::PaintBands() {
  // Large buffers take a software driver the time of a whole frame.
  co_await NextFrame();
  m_gpu.textures.MakeRoomInAtlas();
  co_await NextFrame();
  // A software driver takes too long to find the memory of the whole picture. Between strips nothing is blended.
  const int rowsOfStrip = m_driver == Driver::Software && m_isSharp ? kRowsOfBand : m_height;
  // The canvas has samples and depth. Each band is first resolved into a texture without them and
  // copied from there into its strip; both targets serve all bands.
  RenderTexture::Layout layout{m_width, std::min(m_height, kRowsOfBand)};
  const auto band = std::make_shared<RenderTexture>(layout);
  layout.hasDepthBuffer = true;
  layout.samples = kSamples;
  const auto canvas = std::make_shared<RenderTexture>(layout);
  AimAt(*canvas);
  co_await NextFrame();
  // A height of 700 gives bands at rows 0, 256 and 512, of which the last fills 188 rows. With
  // strips of 256 rows each band has its own; otherwise one strip takes all three.
  for (int firstRow = 0; firstRow < m_height; firstRow += layout.height) {
    if (firstRow % rowsOfStrip == 0) {
      AddStrip(std::min(rowsOfStrip, m_height - firstRow));
      co_await std::suspend_always();
    }
    AimAtBand(*canvas, firstRow);
    m_gpu.ClearColor(Color::Black());
    m_gpu.ClearDepth();
    co_await std::suspend_always();
    // The picture's middle is at height 0. With 700 rows at 100 pixels per metre, the band at row
    // 256 reaches from -.94 to 1.62.
    const float bottom = static_cast<float>(firstRow) / m_pixelsPerMetre - m_picture.halfSize.y;
    const float top = bottom + static_cast<float>(layout.height) / m_pixelsPerMetre;
    for (const ModelDraw& draw : m_draws) {
      if (!IsWithin(draw, m_view, bottom, top)) continue;
      DrawModel(draw, m_view, AimAtBand(*canvas, firstRow));
      co_await std::suspend_always();
    }
    DrawStrewnAndShadows(AimAtBand(*canvas, firstRow));
    co_await std::suspend_always();
    m_gpu.textures.Copy(canvas.get(), band.get());
    co_await std::suspend_always();
    m_gpu.textures.CopyRows(*band, *m_picture.strips.back(), firstRow % rowsOfStrip);
    co_await std::suspend_always();
  }
}

void BackdropPainting::AddStrip(int rows) {
  const auto strip = std::make_shared<RenderTexture>(RenderTexture::Layout{m_width, rows});
  // A sharp picture has the screen's own scale, pixel for pixel. A coarser one is stretched and
  // keeps the usual filter.
  if (m_isSharp) strip->filter = RenderTexture::Filter::Point;
  AimAt(*strip);
  m_picture.strips.push_back(strip);
}

void BackdropPainting::DrawStrewnAndShadows(const Lens& lens) {
  const Vector2 halfSize = m_picture.halfSize;
  Quads shadowSheet;
  // Parallel to the ground and raised by moving it along the line of sight, which doesn't shift it
  // in the picture. Its far side is lengthened by 1 / m_view.z.y, so that seen aslant it still
  // fills the whole height and matches the silhouettes.
  shadowSheet.Add({0, 0, kShadowHeight / m_view.y.z}, m_view.x * halfSize.x, m_view.z * (halfSize.y / m_view.z.y),
                  Tile{nullptr, 0, 1, 1, 0}, m_light->shadow);
  // The order counts: shadows darken what is strewn on the ground, but not what is in the air. The
  // models' depths have to be there already, since all three are tested against them.
  m_gpu.DrawQuads(m_strewn.ground.vertices, lens, Gpu::Depth::Tested);
  m_gpu.DrawSheet(shadowSheet, lens, m_shadows, Gpu::Depth::Tested);
  m_gpu.DrawQuads(m_strewn.air.vertices, lens, Gpu::Depth::Tested);
}

StepwiseWork BackdropPainting::CleanUp() {
  for (const ModelDraw& draw : m_draws) m_gpu.geometry.Forget(draw.mesh);
  // Empties the list that Continue goes through, or its next call would keep the parts again.
  m_draws.clear();
  co_await NextFrame();  // It lets go of their buffers.
  FreedMemory::ReturnAll();
  co_await NextFrame();
}

}  // namespace Engine
