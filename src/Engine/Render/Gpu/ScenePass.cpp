/*
 * Gathers draw items into steps, sorts them, and either notes what they will look like or draws
 * them. Add bakes or builds what an item shows: a model becomes a mesh with its line width, while
 * quads go into shared vertex layers of which a step keeps a stretch. Spots and marks on the
 * ground are kept apart and drawn between the layers below 0 and the rest. Note also gives a
 * window's models their bounds, by which Draw can leave out those outside the area being redrawn.
 * In drawing, quads wait in a batch until their needs change or a model is due.
 */
#include "Engine/Render/Gpu/ScenePass.h"

#include <GLES3/gl3.h>

#include "Engine/Model/BakedMesh.h"
#include "Engine/Model/Model.h"
#include "Engine/Render/Camera.h"
#include "Engine/Render/Light.h"
#include "Engine/Render/PictureChanges.h"
#include "Engine/Render/SceneAtlas.h"
#include "Engine/Render/SpriteRenderer.h"
#include "Engine/Scene/CastByClass.h"
#include "Engine/Scene/SceneObject.h"
#include "Engine/Ui/Screen.h"

namespace Engine {
namespace {

// From so many of the design's pixels a metre on, a model is baked finer and gets a stronger outline in a window.
constexpr float kCloseUpPixels = 110, kFinestPixels = 150;
constexpr float kCloseUpDetail = 1.4f, kFinestDetail = 2;
// Without samples nobody tells it from that, and it has a third fewer triangles.
constexpr float kFinestDetailInSoftware = 1.65f;
// In pixels of the design; AddModel turns them into the model's units.
constexpr float kCloseUpLine = 2.4f, kWindowLine = 1.5f;
// A window looks at the ground edge on, so there the spot is drawn as if seen from a little above.
constexpr float kWindowSpotHeight = .22f;
// Limbs reach beyond where they rest.
constexpr float kReachOfPose = 1.5f;

void FadeVertices(std::span<Quads::Vertex> vertices, float alpha) {
  if (alpha >= 1) return;
  const Rgba fade = Rgba::From(Color::White() * alpha);
  for (Quads::Vertex& vertex : vertices) vertex.color = vertex.color * fade;
}

// The parts of an effect count as standing where the whole does, so that they keep the order of their tree.
Vector3 PlaceForSorting(const QuadRenderer& renderer) {
  const Transform* whole = renderer.GetTransform().Parent();
  const bool standsAlone = !whole || &renderer.Type() == &TypeOf<SpriteRenderer>();
  return Affine::World(standsAlone ? renderer.GetTransform() : *whole).origin;
}

// From the camera's space, in which a window's unit is the pixel.
Rect OnScreen(Vector2 low, Vector2 high) { return Rect::Between(low + Screen::Size() / 2, high + Screen::Size() / 2); }

}  // namespace

// The smaller ratio wins, so the whole design fits: a screen twice as wide and three times as high
// as the design gives 2.
float DesignPixel() {
  return std::min(Screen::Size().x / Screen::kDesignSize.x, Screen::Size().y / Screen::kDesignSize.y);
}

// `right` and `away` carry the spot's size as well as its directions, so callers scale them by the
// radius.
void AddShadowSpot(Quads& quads, Vector3 foot, Vector3 right, Vector3 away, Color color) {
  quads.Add(foot + right * .14f, right * 1.4f, away * 1.15f, SceneAtlas::Find("fx_shadow"), color);
}

// Compares the first three keys of Sort, so steps that share their depths lie next to each other
// once sorted.
bool ScenePass::Step::SharesDepthWith(const Step& other) const {
  return item->layer == other.item->layer && item->order == other.item->order &&
         item->orderInGroup == other.item->orderInGroup;
}

ScenePass::ScenePass(Gpu& gpu, const Lens& lens, const Camera* camera) : m_gpu(gpu), m_lens(lens), m_camera(camera) {}

void ScenePass::Clear() {
  m_layers.ground.vertices.clear();
  m_layers.air.vertices.clear();
  m_steps.clear();
  m_spots.clear();
  m_marks.clear();
  // It points into m_steps, so it may not outlive them.
  m_lastSolid = nullptr;
}

// Does not empty the pass. Clear has to come first, since the steps were chosen, sized and
// measured for the former lens and camera.
void ScenePass::Restart(const Lens& lens, const Camera* camera) {
  m_lens = lens;
  m_camera = camera;
}

void ScenePass::Add(const DrawItem& item) {
  if (const auto* model = CastByClass<Model>(item.renderer.Get())) return AddModel(*model, item);
  const auto* quads = CastByClass<QuadRenderer>(item.renderer.Get());
  // A replacement shader measures depths, to which flat quads add nothing here, so models alone
  // are taken.
  if (quads && !m_lens.replacementShader) AddQuads(*quads, item);
}

bool ScenePass::IsInView(Vector3 centre, float radius, const DrawItem& item) const {
  // The test below holds for parallel views, where a unit is equally large at any distance. With
  // perspective nothing is sorted out.
  if (m_camera && !m_camera->orthographic) return true;
  const float pixelsPerUnit = m_camera ? m_camera->PixelsPerMetre(0) : 1;
  const Vector2 size = m_camera ? m_camera->PixelSize() : Screen::Size();
  // The origin is in the middle of the view: in a window 800 wide, a centre at 450 with a radius
  // of 30 covers 820 to 880, which misses 0 to 800.
  const Vector2 middle = centre.XY() * pixelsPerUnit + size / 2, reach = Vector2{radius, radius} * pixelsPerUnit;
  return !Rect::Between(middle - reach, middle + reach)
              .Intersection(item.clip.value_or(Rect::Between({}, size)))
              .IsEmpty();
}

void ScenePass::AddModel(const Model& model, const DrawItem& item) {
  const float opacity = m_gpu.OpacityOf(model) * item.alpha;
  if (!model.Source() || opacity <= 0) return;
  const Affine place = item.view * Affine::World(model.GetTransform());
  // In a window without its drawn scale, or one that pops open would bake its model twice.
  // A large one may be in view though its origin lies behind the camera.
  const float pixelsPerMetre = m_camera ? m_camera->PixelsPerMetre(std::max(place.origin.z, m_camera->nearClipPlane))
                                        : std::abs(model.GetTransform().WorldScale().y);
  // A model scaled to nothing has no size to bake for, and the line width below is divided by
  // this.
  if (pixelsPerMetre <= 0) return;
  const float designPixels = pixelsPerMetre / DesignPixel();
  const bool isCloseUp = designPixels >= kCloseUpPixels;
  const float finest = m_gpu.driver == Driver::Software ? kFinestDetailInSoftware : kFinestDetail;
  // At 120 design pixels a metre the detail is multiplied by 1.4; from 150 on by 2, or by 1.65
  // with the software driver.
  const float detail = model.detail * (designPixels >= kFinestPixels ? finest : isCloseUp ? kCloseUpDetail : 1);
  // When the pass may not wait, a mesh that is not ready is left out, and lacksSomething tells the
  // caller that the picture is incomplete.
  if (!m_gpu.waitsForAll && !model.Source()->BakeAside(detail)) {
    m_gpu.lacksSomething = true;
    return;
  }
  // A camera's line is turned from pixels into metres: 2 at 100 pixels a metre gives .02, before
  // the design's pixel is applied. In a window the unit is the pixel, so nothing is divided.
  const float line = m_camera ? m_camera->line / pixelsPerMetre : isCloseUp ? kCloseUpLine : kWindowLine;
  const ModelDraw draw{&model, model.Source()->Baked(detail), line * DesignPixel()};
  m_gpu.geometry.Keep(draw.mesh);
  const float scale = std::max({place.x.Length(), place.y.Length(), place.z.Length()});
  // The longest axis is taken so that uneven scaling can't hide a visible part: a radius of 1
  // scaled by 2 reaches 3.
  if (!IsInView(place.origin, draw.mesh->radius * scale * kReachOfPose, item)) return;

  const int queue = model.SharedMaterial() ? model.SharedMaterial()->renderQueue : Material::kOpaqueQueue;
  // A model that is at all faded is not solid, so it is sorted among the things that are painted
  // from far to near.
  m_steps.push_back(
      {.item = &item, .model = draw, .isSolid = opacity >= 1, .queue = queue, .distance = place.origin.z});
  if (model.shadow > 0 && !m_lens.replacementShader) AddSpot(model, item, opacity);
}

void ScenePass::AddSpot(const Model& model, const DrawItem& item, float opacity) {
  const Affine world = Affine::World(model.GetTransform());
  const float radius = model.shadow * world.x.Length();
  // Before a camera the spot lies at height 0 even while the model is in the air. In a window it
  // lies at the model's own origin.
  const Vector3 foot = m_camera ? Scaled(world.origin, {1, 0, 1}) : world.origin;
  const Vector3 away = m_camera ? item.view.z : item.view.y * kWindowSpotHeight;
  const Color color = m_lens.light->shadow;
  const size_t first = m_layers.ground.vertices.size();
  AddShadowSpot(m_layers.ground, item.view.Point(foot), item.view.x * radius, away * radius,
                color.WithAlpha(color.a * opacity));
  // Kept as indices, since the vertices may move in memory as more are added.
  m_spots.push_back({&item, {first, m_layers.ground.vertices.size()}});
}

void ScenePass::AddQuads(const QuadRenderer& renderer, const DrawItem& item) {
  std::vector<Quads::Vertex>&ground = m_layers.ground.vertices, &air = m_layers.air.vertices;
  const size_t firstOnGround = ground.size(), firstInAir = air.size();
  m_layers.view = item.view;
  const auto draw = [&] { renderer.Draw(m_layers); };
  if (m_gpu.waitsForAll) {
    draw();
  } else if (!SceneAtlas::DrawInTime(draw)) {
    // A drawing that was broken off may have left some vertices, so both layers are cut back to
    // where they were.
    m_gpu.lacksSomething = true;
    ground.resize(firstOnGround);
    air.resize(firstInAir);
    return;
  }
  if (ground.size() == firstOnGround && air.size() == firstInAir) return;

  // Fades just the vertices this renderer added, as the layers are shared by the whole pass.
  FadeVertices(std::span(ground).subspan(firstOnGround), item.alpha);
  FadeVertices(std::span(air).subspan(firstInAir), item.alpha);
  m_marks.push_back({&item, {firstOnGround, ground.size()}});
  const Material* material = renderer.SharedMaterial();
  // A material without a shader still decides the queue. isSolid stays false, so quads come after
  // the solid models of their order.
  m_steps.push_back({.item = &item,
                     .air = {firstInAir, air.size()},
                     .quadMaterial = material && material->shader ? material : nullptr,
                     .queue = material ? material->renderQueue : Material::kTransparentQueue,
                     .distance = item.view.Point(PlaceForSorting(renderer)).z});
}

// What is solid goes from near to far, so that little is painted over; the rest must go from far to near.
void ScenePass::Sort() {
  // false sorts before true, so solid steps come first. Among the others the distance is negated:
  // -9 comes before -5, so the farther one is painted first. Equal steps keep the order in which
  // they were added, and a second call on sorted steps costs one look through them.
  const auto place = [](const Step& step) {
    return std::tuple(step.item->layer, step.item->order, step.item->orderInGroup, !step.isSolid, step.queue,
                      step.isSolid ? step.distance : -step.distance);
  };
  if (!std::ranges::is_sorted(m_steps, {}, place)) std::ranges::stable_sort(m_steps, {}, place);
}

void ScenePass::Note(PictureChanges& changes) {
  Sort();
  m_looks = {};
  for (const std::vector<GroundMarks>* all : {&m_spots, &m_marks}) {
    for (const auto& [item, stretch] : *all) {
      NoteQuads(stretch.Of(m_layers.ground), nullptr, *item, changes);
    }
  }
  for (Step& step : m_steps) {
    if (!step.model.mesh) {
      NoteQuads(step.air.Of(m_layers.air), step.quadMaterial, *step.item, changes);
      continue;
    }
    const std::span<const Affine> pose = step.model.model->Pose();
    if (!m_camera) {
      // Kept in the step for IsInArea. Before a camera it stays empty, since such a pass is noted
      // as a whole.
      step.bounds = BoundsOf(step.model, pose, *step.item);
      changes.NoteMesh(*step.bounds, step.model.mesh->indexCount / 3);
    }
    Fingerprint looks;
    looks.Add(pose);
    const bool isSteady = m_gpu.AddLooks(step.model, *step.item, m_lens, looks);
    NoteThing(step.bounds.value_or(Rect()), looks, isSteady, changes);
  }
  if (m_camera) changes.Note(changes.WholeScreen(), m_looks.Value());
}

// What a camera sees is noted as one, since each thing counts everywhere.
void ScenePass::NoteThing(const Rect& area, const Fingerprint& looks, bool isSteady, PictureChanges& changes) {
  // What is not steady may change without its fingerprint changing, so its area is reported as
  // restless instead.
  if (!isSteady) return changes.NoteRestless(m_camera ? changes.WholeScreen() : area);
  m_camera ? m_looks.Add(looks.Value()) : changes.Note(area, looks.Value());
}

// One by one, since a few petals may be strewn over the whole window.
void ScenePass::NoteQuads(std::span<const Quads::Vertex> vertices, const Material* material, const DrawItem& item,
                          PictureChanges& changes) {
  // Two triangles of three corners each. In a window an item must have its clip set, since each
  // quad's area is cut to it.
  constexpr size_t kCornersOfQuad = 6;
  if (vertices.empty()) return;
  Fingerprint common;
  const bool isSteady = m_gpu.AddLooks(material, common);
  if (m_camera) {
    common.Add(vertices);
    return NoteThing({}, common, isSteady, changes);
  }
  for (size_t first = 0; first < vertices.size(); first += kCornersOfQuad) {
    const auto quad = vertices.subspan(first, std::min(kCornersOfQuad, vertices.size() - first));
    Vector2 low = quad[0].position.XY(), high = low;
    for (const Quads::Vertex& vertex : quad) {
      low = Lowest(low, vertex.position.XY());
      high = Highest(high, vertex.position.XY());
    }
    Fingerprint looks = common;
    looks.Add(quad);
    NoteThing(OnScreen(low, high).Intersection(*item.clip), looks, isSteady, changes);
  }
}

Rect ScenePass::BoundsOf(const ModelDraw& draw, std::span<const Affine> pose, const DrawItem& item) const {
  // The widest outline, and a pixel for its rounding.
  const float margin = draw.lineWidth * 255 / BakedMesh::kLineSteps + 1;
  Vector2 low{1e9f, 1e9f}, high{-1e9f, -1e9f};
  for (size_t bone = 0; bone < std::min(pose.size(), draw.mesh->boxes.size()); ++bone) {
    const BakedMesh::Box& box = draw.mesh->boxes[bone];
    // A box with a negative half has no extent, and would pull the bounds to a place where nothing
    // is drawn.
    if (box.half.x < 0) continue;
    const Affine place = item.view * pose[bone];
    // The reach is added on both sides: a centre at 10 with a reach of 4 and a margin of 2 covers
    // 4 to 16.
    const Vector2 centre = place.Point(box.centre).XY(), reach = box.ReachIn(place) + Vector2{margin, margin};
    low = Lowest(low, centre - reach);
    high = Highest(high, centre + reach);
  }
  return OnScreen(low, high).Intersection(*item.clip);
}

// A step without bounds is drawn in any case, so skipping needs Note to have run before.
bool ScenePass::IsInArea(const Step& step) const {
  return !m_gpu.screenArea || !step.bounds || !step.bounds->Intersection(*m_gpu.screenArea).IsEmpty();
}

void ScenePass::TellListeners() const {
  for (const Step& step : m_steps) {
    // The renderer may be gone by now. Items that Add passed over have no step, so their listeners
    // are not told.
    DrawListener* listener = step.item->renderer ? step.item->renderer->Object().Get<DrawListener>() : nullptr;
    if (listener && listener->IsEnabled()) listener->OnWillDraw();
  }
}

void ScenePass::Draw() {
  Sort();
  // Counts the slices before drawing, as their width depends on the number. It must start a new
  // one under the same condition as DrawSteps, or the depths would run out of range.
  size_t sliceCount = 0;
  const Step* lastModel = nullptr;
  for (const Step& step : m_steps) {
    if (step.isSolid) m_lastSolid = &step;
    if (!step.model.mesh) continue;
    if (!lastModel || !lastModel->SharesDepthWith(step)) ++sliceCount;
    lastModel = &step;
  }
  if (sliceCount > 0 || m_lens.replacementShader) m_gpu.ClearDepth();
  // With nothing solid this happens before the first step. Otherwise DrawSteps does it right after
  // the last solid model, so it happens once either way.
  if (m_camera && !m_lastSolid) m_camera->onAfterSky();

  // Leaning dips tails below the ground, so its marks go before the actors, and without depth.
  const auto aboveGround = std::ranges::partition_point(m_steps, [](const Step& step) { return step.item->layer < 0; });
  size_t sliceIndex = 0;
  DrawSteps({m_steps.begin(), aboveGround}, sliceIndex, sliceCount);
  DrawGround();
  DrawSteps({aboveGround, m_steps.end()}, sliceIndex, sliceCount);
  Flush();
  // Puts back the full range, so that later drawing is not squeezed into the last slice.
  glDepthRangef(0, 1);
}

void ScenePass::DrawGround() {
  // Spots come first, so marks are painted over the shadows.
  for (const std::vector<GroundMarks>* all : {&m_spots, &m_marks}) {
    for (const auto& [item, stretch] : *all) {
      Queue(stretch.Of(m_layers.ground), Gpu::Depth::Ignored, nullptr, *item);
    }
  }
}

// Each order that has a model gets a slice of the depths, nearer than those before: so it covers them without a clear.
void ScenePass::DrawSteps(std::span<const Step> steps, size_t& sliceIndex, size_t sliceCount) {
  const Step* sliceOwner = nullptr;
  for (const Step& step : steps) {
    // Quads are tested against depth only in the order of the slice's model. Those of another
    // order are simply painted over what is there.
    const bool isInSlice = sliceOwner && sliceOwner->SharesDepthWith(step);
    if (!step.model.mesh) {
      Queue(step.air.Of(m_layers.air), isInSlice ? Gpu::Depth::Tested : Gpu::Depth::Ignored, step.quadMaterial,
            *step.item);
      continue;
    }
    // Waiting quads come earlier in the order, and must be drawn before the model covers them or
    // the depth range changes.
    Flush();
    // A replacement shader is there to measure true depths.
    if (!isInSlice && !m_lens.replacementShader) {
      // With four slices the first model gets .75 to 1 and the next order .5 to .75. A slice is
      // used up even if the model is then left out, so the others keep their places.
      const float width = 1 / static_cast<float>(sliceCount), farthest = 1 - width * static_cast<float>(sliceIndex++);
      glDepthRangef(farthest - width, farthest);
      sliceOwner = &step;
    }
    if (IsInArea(step)) m_gpu.DrawModel(step.model, *step.item, m_lens);
    if (m_camera && &step == m_lastSolid) m_camera->onAfterSky();
  }
}

void ScenePass::Queue(std::span<const Quads::Vertex> vertices, Gpu::Depth depth, const Material* material,
                      const DrawItem& item) {
  if (vertices.empty()) return;
  const std::tuple needs(depth, material, item.clip);
  // The batch is drawn with its own needs before they are replaced. Materials are compared by
  // address, so two equal ones still make two calls.
  if (needs != m_waitingFor) Flush();
  m_waitingFor = needs;
  m_waiting.insert(m_waiting.end(), vertices.begin(), vertices.end());
}

// May be called with nothing waiting; DrawQuads then gets an empty list. Clearing keeps the memory
// for the next batch.
void ScenePass::Flush() {
  const auto& [depth, material, clip] = m_waitingFor;
  m_gpu.DrawQuads(m_waiting, m_lens, depth, material, clip);
  m_waiting.clear();
}

}  // namespace Engine
