#include "Engine/Model/Shapes.h"

#include <numeric>

#include "Engine/Math/Blend.h"
#include "Engine/Math/CatmullRom.h"
#include "Engine/Model/Modifiers.h"
#include "Engine/Render/Palette.h"
#include "Engine/Render/PathSyntax.h"
#include "Engine/Scene/Fields.h"
#include "Engine/Ui/Image.h"
#include "QorProtoBase/Format.h"
#include "QorProtoBase/GameError.h"

namespace Engine {
namespace {

constexpr float kHalfTurn = std::numbers::pi_v<float>;
constexpr float kWideRadius = .32f;
constexpr int kMostSides = 256;

int SidesFor(float radius, float detail) {
  return std::clamp(static_cast<int>(21 * std::sqrt(radius) * detail + .5f), 4, 48);
}

int StepsPerSpan(float detail) { return std::clamp(static_cast<int>(2.2f * detail), 1, 6); }

// Joins the points, taken as rings of equal length, into a skin.
void JoinRings(Surface& surface, int pointsPerRing) {
  const auto sides = static_cast<uint32_t>(pointsPerRing);
  for (uint32_t ring = 0; ring + sides < surface.points.size(); ring += sides) {
    for (uint32_t side = 0; side < sides; ++side) {
      const uint32_t here = ring + side, next = ring + (side + 1) % sides;
      surface.triangles.push_back({here, here + sides, next + sides});
      surface.triangles.push_back({here, next + sides, next});
    }
  }
}

template <class T>
std::vector<T> Smoothed(const std::vector<T>& points, int steps) {
  if (points.size() < 3) return points;
  std::vector<T> curve;
  for (size_t i = 0; i + 1 < points.size(); ++i) {
    if (points[i] == points[i + 1]) continue;
    const T before = points[i > 0 ? i - 1 : 0], after = points[std::min(i + 2, points.size() - 1)];
    const int count = before == points[i] && after == points[i + 1] ? 1 : steps;
    for (int step = 0; step < count; ++step) {
      curve.push_back(CatmullRom(before, points[i], points[i + 1], after, static_cast<float>(step) / count));
    }
  }
  curve.push_back(points.back());
  return curve;
}

// A point of a tube has the tube's radius in its w.
Vector3 PlaceOf(Vector4 point) { return {point.x, point.y, point.z}; }

float SignedArea(Vector2 a, Vector2 b, Vector2 c) { return (b.x - a.x) * (c.y - a.y) - (b.y - a.y) * (c.x - a.x); }

// Anticlockwise, with the curves cut into lines.
std::vector<Vector2> Flatten(const Contour& contour, int steps) {
  std::vector<Vector2> outline, controls;
  for (const Contour::Point& point : contour.points) {
    controls.push_back(point.position);
    if (point.kind != Contour::PointKind::OnCurve) continue;
    for (int step = 1; controls.size() > 2 && step < steps; ++step) {
      std::vector<Vector2> between = controls;
      for (size_t left = between.size() - 1; left > 0; --left) {
        for (size_t i = 0; i < left; ++i) between[i] = Lerp(between[i], between[i + 1], 1.f * step / steps);
      }
      outline.push_back(between[0]);
    }
    outline.push_back(point.position);
    controls = {point.position};
  }
  if (outline.front() == outline.back()) outline.pop_back();
  float area = 0;
  for (size_t i = 0; i < outline.size(); ++i) area += SignedArea({}, outline[i], outline[(i + 1) % outline.size()]);
  if (area < 0) std::ranges::reverse(outline);
  return outline;
}

std::vector<std::array<uint32_t, 3>> ClipEars(const std::vector<Vector2>& outline) {
  std::vector<uint32_t> open(outline.size());
  std::iota(open.begin(), open.end(), 0);
  std::vector<std::array<uint32_t, 3>> ears;
  for (size_t at = 0, misses = 0; open.size() > 2 && misses < open.size(); at = (at + 1) % open.size()) {
    const uint32_t a = open[(at + open.size() - 1) % open.size()], b = open[at], c = open[(at + 1) % open.size()];
    const auto isInside = [&](uint32_t other) {
      const Vector2 point = outline[other];
      return other != a && other != b && other != c && SignedArea(outline[a], outline[b], point) > 0 &&
             SignedArea(outline[b], outline[c], point) > 0 && SignedArea(outline[c], outline[a], point) > 0;
    };
    ++misses;
    if (SignedArea(outline[a], outline[b], outline[c]) < 0 || std::ranges::any_of(open, isInside)) continue;
    ears.push_back({a, b, c});
    open.erase(open.begin() + static_cast<ptrdiff_t>(at));
    misses = 0;
  }
  return ears;
}

// At once, since the palette may change while models are baked aside.
bool ReadEnd(std::string_view text, ShapeColor::End& end) {
  const std::optional<Shade> shade = Palette::Find(text);
  end = {shade ? "" : std::string(text.substr(std::min<size_t>(text.size(), 1))), shade.value_or(kWhiteRgba)};
  return shade || (text.starts_with('$') && std::ranges::count(Dye::kNames, end.dye) > 0);
}

}  // namespace

bool ParseField(std::string_view text, Extent& value) {
  if (Contains(text, ",")) return ParseField(text, static_cast<Vector3&>(value));
  if (!ParseField(text, value.x)) return false;
  value.y = value.z = value.x;
  return true;
}

bool ParseField(std::string_view text, DecalSide& value) {
  constexpr std::string_view kNames[] = {"front", "back", "top", "sides"};
  const auto* found = std::ranges::find(kNames, text);
  if (found != std::end(kNames)) value = static_cast<DecalSide>(found - kNames);
  return found != std::end(kNames);
}

bool ParseField(std::string_view text, ShapeColor& value) {
  const std::vector<std::string> ends = Split(text, ',');
  return !ends.empty() && ends.size() <= 2 && ReadEnd(ends.front(), value.top) && ReadEnd(ends.back(), value.bottom);
}

Shade ShapeColor::Resolve(const std::map<std::string, Shade>& dyes) const {
  const auto resolve = [&dyes](const End& end) {
    if (end.dye.empty()) return end.shade;
    if (!dyes.contains(end.dye)) throw GameError("no Dye above gives $" + end.dye);
    return dyes.at(end.dye);
  };
  return {resolve(top).top, resolve(bottom).bottom};
}

Surface Ball::Build(float detail) const {
  const int sides = SidesFor(std::max(r.x, r.z), facets ? .5f : detail);
  const int rings = std::max(3, SidesFor(std::max({r.x, r.y, r.z}), facets ? .5f : detail) * 3 / 5);
  Surface surface;
  for (int ring = 0; ring <= rings; ++ring) {
    const float height = -std::cos(kHalfTurn * ring / rings);
    const float width = std::sqrt(std::max(0.f, 1 - height * height)) * Lerp(2 - taper, taper, height / 2 + .5f);
    for (int side = 0; side < sides; ++side) {
      const float angle = 2 * kHalfTurn * side / sides;
      surface.points.push_back(Scaled(r, {width * std::cos(angle), height, width * std::sin(angle)}));
    }
  }
  JoinRings(surface, sides);
  return surface;
}

Surface Box::Build(float detail) const {
  const float radius = std::min({round, size.x / 2, size.y / 2, size.z / 2});
  const Vector3 core = size / 2 - Vector3::One() * radius;
  const int steps = std::max(1, SidesFor(radius, detail) / 4);
  Surface surface;
  const auto addRing = [&](float y, float reach, float share) {
    const float width = Lerp(1.f, taper, y / size.y + .5f) * share;
    for (int corner = 0; corner < 4; ++corner) {
      const Vector2 centre{corner % 3 == 0 ? core.x : -core.x, corner < 2 ? core.z : -core.z};
      for (int step = 0; step <= steps; ++step) {
        const float angle = kHalfTurn / 2 * (corner + 1.f * step / steps);
        const Vector2 point = (centre + Vector2{std::cos(angle), std::sin(angle)} * reach) * width;
        surface.points.push_back({point.x, y, point.y});
      }
    }
  };
  addRing(-size.y / 2, 0, 0);
  for (int ring = 0; ring < 2 * steps + 2; ++ring) {
    const bool isUpper = ring > steps;
    const float angle = kHalfTurn / 2 * (ring - isUpper) / steps;
    addRing((isUpper ? core.y : -core.y) - radius * std::cos(angle), radius * std::max(0.f, std::sin(angle)), 1);
  }
  addRing(size.y / 2, 0, 0);
  JoinRings(surface, 4 * (steps + 1));
  return surface;
}

void Lathe::Check() const {
  if (profile.size() < 2) throw GameError("a lathe needs two points");
  if (std::ranges::max(profile, {}, &Vector2::x).x <= 0) throw GameError("a lathe needs a radius above 0");
  if (std::max(sides, pleats) > kMostSides) throw GameError(Format("a lathe has {0} sides at most", kMostSides));
}

Surface Lathe::Build(float detail) const {
  std::vector<Vector2> curve = smooth ? Smoothed(profile, StepsPerSpan(detail)) : profile;
  // A ring just inside the rim keeps a wide bottom from darkening the side above it.
  if (curve.front().x > kWideRadius) curve.insert(curve.begin(), {curve.front().x * .97f, curve.front().y});
  curve.insert(curve.begin(), {0, curve.front().y});
  curve.push_back({0, curve.back().y});
  const float widest = std::ranges::max(curve, {}, &Vector2::x).x;
  const int perSide = flare != 0 ? 6 : 1;
  const int count = sides > 0    ? sides * perSide
                    : pleats > 0 ? pleats * std::max(2, StepsPerSpan(detail))
                                 : SidesFor(widest, detail);
  Surface surface;
  for (const Vector2 point : curve) {
    const float outer = std::max(point.x, 0.f) / widest;
    for (int side = 0; side < count; ++side) {
      const float fromMiddle = 1.f * (side % perSide) / perSide - .5f;
      float angle = 2 * kHalfTurn * side / count;
      float radius = outer * widest * (1 + (pleats > 0 ? .06f * outer * outer * std::cos(angle * pleats) : 0));
      if (sides > 0) {
        radius /= std::cos(2 * kHalfTurn / sides * fromMiddle);
        angle += kHalfTurn / 2 - kHalfTurn / sides;
      }
      const float lift = flare * std::pow(outer * std::abs(2 * fromMiddle), 3.f);
      surface.points.push_back({radius * std::cos(angle), point.y + lift, radius * std::sin(angle)});
    }
  }
  JoinRings(surface, count);
  return surface;
}

void Tube::Check() const {
  if (path.size() < 2) throw GameError("a tube needs two points");
  const auto isSamePlace = [](Vector4 a, Vector4 b) { return PlaceOf(a) == PlaceOf(b); };
  if (std::ranges::adjacent_find(path, isSamePlace) != path.end()) {
    throw GameError("a tube passes the same point twice in a row");
  }
}

Surface Tube::Build(float detail) const {
  const std::vector<Vector4> joints = Smoothed(path, StepsPerSpan(detail));
  const int sides = SidesFor(std::ranges::max(path, {}, &Vector4::w).w, detail);
  const size_t last = joints.size() - 1;
  Surface surface;
  Vector3 across{.98f, .1f, .17f};
  for (size_t i = 0; i <= last; ++i) {
    const Vector3 along = (PlaceOf(joints[std::min(i + 1, last)]) - PlaceOf(joints[i > 0 ? i - 1 : 0])).Normalized();
    across = (across - along * Dot(across, along)).Normalized();
    const float radius = std::abs(joints[i].w);
    // A thin end needs no dome.
    const int capRings = std::max(1, SidesFor(radius, detail) / 3);
    for (int ring = i == 0 ? -capRings : 0; ring <= (i == last ? capRings : 0); ++ring) {
      const float tilt = kHalfTurn / 2 * ring / capRings;
      for (int side = 0; side < sides; ++side) {
        const float angle = 2 * kHalfTurn * side / sides;
        const Vector3 out = across * std::cos(angle) + Cross(across, along) * std::sin(angle);
        const Vector3 offset = (out * std::max(0.f, std::cos(tilt)) + along * std::sin(tilt)) * radius;
        surface.points.push_back(PlaceOf(joints[i]) + Scaled(offset, section));
        surface.shares.push_back(1.f * i / last);
      }
    }
  }
  JoinRings(surface, sides);
  return surface;
}

void Plate::Check() const {
  const std::vector<Contour> contours = ReadPath(path);
  if (contours.size() != 1 || contours[0].points.size() < 3) throw GameError("a plate needs one outline");
}

Surface Plate::Build(float detail) const {
  const std::vector<Vector2> outline = Flatten(ReadPath(path).at(0), StepsPerSpan(detail) + 1);
  const auto count = static_cast<uint32_t>(outline.size());
  Surface surface;
  for (const float layer : {1, 0, -1}) {
    for (uint32_t i = 0; i < count; ++i) {
      const Vector2 along = (outline[i] - outline[(i + count - 1) % count]).Normalized() +
                            (outline[(i + 1) % count] - outline[i]).Normalized();
      const Vector2 point = outline[i] + Vector2{along.y, -along.x}.Normalized() * (layer == 0 ? bevel : 0);
      surface.points.push_back({point.x, point.y, layer * depth / 2});
    }
  }
  JoinRings(surface, static_cast<int>(count));
  for (const auto [a, b, c] : ClipEars(outline)) {
    surface.triangles.push_back({a, b, c});
    surface.triangles.push_back({a + 2 * count, c + 2 * count, b + 2 * count});
  }
  return surface;
}

void Shape::ListFields(Fields& fields) {
  fields("color", color);
  fields("decal", decal);
  fields("from", from);
  fields("line", line);
  fields("glow", glow);
  fields("gloss", gloss);
  fields("rough", rough);
  fields("facets", facets);
}

void Ball::ListFields(Fields& fields) {
  Shape::ListFields(fields);
  fields("r", r);
  fields("taper", taper);
}

void Box::ListFields(Fields& fields) {
  Shape::ListFields(fields);
  fields("size", size);
  fields("round", round);
  fields("taper", taper);
}

void Lathe::ListFields(Fields& fields) {
  Shape::ListFields(fields);
  fields("profile", profile);
  fields("sides", sides);
  fields("pleats", pleats);
  fields("flare", flare);
  fields("smooth", smooth);
}

void Tube::ListFields(Fields& fields) {
  Shape::ListFields(fields);
  fields("path", path);
  fields("section", section);
}

void Plate::ListFields(Fields& fields) {
  Shape::ListFields(fields);
  fields("path", path);
  fields("depth", depth);
  fields("bevel", bevel);
}

}  // namespace Engine
