/*
 * Builds the course of a beam anew at each draw. WorldPoints gives the corners, Draw cuts the ways
 * between them into short pieces and swings their ends aside, and DrawRibbon makes the band. No
 * course is stored, so the flicker comes from the seed and game time alone.
 */
#include "Engine/Effects/Line.h"

#include <cmath>

#include "Engine/Frame/Clock.h"
#include "Engine/Math/Dice.h"
#include "Engine/Scene/Fields.h"
#include "Engine/Scene/SceneObject.h"

namespace Engine {
namespace {

constexpr float kJagMetres = .38f;
constexpr float kMostJags = 400;
constexpr int kFlickersPerSecond = 20;

}  // namespace

std::vector<Vector3> Line::WorldPoints() const {
  // Only one link is followed: if the other line has an `along` too, that one is ignored.
  const Line& source = along ? *along : *this;
  std::vector<Vector3> world = source.points;
  if (source.inWorldSpace) return world;
  const Affine toWorld = Affine::World(source.GetTransform());
  for (Vector3& point : world) point = toWorld.Point(point);
  return world;
}

void Line::Draw(EffectLayers& layers) const {
  const std::vector<Vector3> corners = WorldPoints();
  const float scale = Scale();
  if (corners.size() < 2 || scale <= 0) return;
  // The dice fall alike for a twentieth of a second: at 1.52 s the tick is 30, and at about 1.55 s
  // it becomes 31 and the beam jumps.
  Dice dice(seed + static_cast<uint32_t>(Clock::Now() * kFlickersPerSecond));
  std::vector<Vector3> course;
  for (size_t i = 0; i + 1 < corners.size(); ++i) {
    const Vector3 way = corners[i + 1] - corners[i];
    if (way == Vector3()) continue;
    const Vector3 aside = Cross(way, Vector3::Up()).Normalized() * (jag * scale);
    // A straight beam is cut up too, so that it keeps its width on both sides of a corner.
    const int steps = 1 + static_cast<int>(std::min(way.Length() / (kJagMetres * scale), kMostJags));
    // At scale 1, a way of 1 m gives 3 steps, at 0, 1/3 and 2/3 of it; step 0 stays on the corner,
    // the others swing to alternate sides.
    for (int step = 0; step < steps; ++step) {
      const float swing = step == 0 ? 0 : (step % 2 ? 1.0f : -1.0f) * dice.Share();
      course.push_back(corners[i] + way * (static_cast<float>(step) / static_cast<float>(steps)) + aside * swing);
    }
  }
  course.push_back(corners.back());
  DrawRibbon(layers, course, width, static_cast<size_t>(std::lround(every / kJagMetres)));
}

void Line::ListFields(Fields& fields) {
  EffectRenderer::ListFields(fields);
  fields("points", points);
  fields("inWorldSpace", inWorldSpace);
  fields("along", along);
  fields("width", width);
  fields("jag", jag);
  fields("every", every);
  fields("seed", seed);
}

}  // namespace Engine
