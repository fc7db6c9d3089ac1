#include "Engine/Model/BakedMesh.h"

#include <utility>

#include "Engine/Math/Blend.h"
#include "Engine/Math/Dice.h"
#include "Engine/Model/Model.h"
#include "Engine/Model/Modifiers.h"
#include "Engine/Model/Shapes.h"
#include "Engine/Render/SceneAtlas.h"
#include "Engine/Scene/SceneObject.h"
#include "QorProtoBase/Format.h"
#include "QorProtoBase/GameError.h"

namespace Engine {
namespace {

constexpr Rgba kInk{38, 20, 28, 0};
constexpr float kInkShare = .76f;
// So many parts a model may have in all. Scenery has some hundred.
constexpr int64_t kMostCopies = 10'000;
constexpr Affine kLeftToRight{.x = {-1, 0, 0}};

uint8_t ShareAsByte(float share) { return static_cast<uint8_t>(Clamp01(share) * 255); }

// Makes one point of those that lie together, as at poles, and drops the triangles that this flattens.
void Weld(Surface& surface) {
  std::map<std::array<long, 3>, uint32_t> firstAt;
  std::vector<uint32_t> welded;
  for (const Vector3 point : surface.points) {
    const std::array key{std::lround(point.x * 4000), std::lround(point.y * 4000), std::lround(point.z * 4000)};
    welded.push_back(firstAt.try_emplace(key, welded.size()).first->second);
  }
  for (auto& triangle : surface.triangles) {
    for (uint32_t& corner : triangle) corner = welded[corner];
  }
  std::erase_if(surface.triangles, [](const auto& at) { return at[0] == at[1] || at[1] == at[2] || at[0] == at[2]; });
}

// Turns a point of the shape so that the decal falls on it along z.
Vector3 SeenFrom(DecalSide side, Vector3 point) {
  if (side == DecalSide::Top) return {point.x, point.z, point.y};
  if (side == DecalSide::Back) return {point.x, point.y, -point.z};
  if (side == DecalSide::Sides) return {point.z, point.y, std::abs(point.x)};
  return {-point.x, point.y, point.z};
}

// Places within the box about all points, from 0 to 1.
std::vector<Vector3> WithinBounds(std::vector<Vector3> points) {
  Vector3 low = points[0], high = points[0];
  for (const Vector3 point : points) {
    low = Lowest(low, point);
    high = Highest(high, point);
  }
  for (Vector3& point : points) point = Unscaled(point - low, high - low);
  return points;
}

class Baker {
 public:
  Baker(const SceneObject& model, const std::vector<std::string>& boneNames, float detail)
      : m_detail(detail), m_boneNames(boneNames) {
    m_mesh.atlasGeneration = SceneAtlas::Generation();
    AddContent(model, {});
  }

  BakedMesh Take() {
    m_mesh.firstDecoratedIndex = m_mesh.indices.size();
    m_mesh.indices.insert(m_mesh.indices.end(), m_decoratedIndices.begin(), m_decoratedIndices.end());
    m_mesh.firstOutlineIndex = m_mesh.indices.size();
    m_mesh.indices.insert(m_mesh.indices.end(), m_outlineIndices.begin(), m_outlineIndices.end());
    m_mesh.Measure(m_boneNames.size());
    return std::move(m_mesh);
  }

 private:
  enum class Faces { Outwards, Inwards };

  struct Context {
    // The innermost model, whose middle is the mirror, and the node within it.
    Affine model, node;
    std::string bone;
    bool isMirrored = false;
    float brightness = 1;
    std::map<std::string, Shade> dyes;
  };

  uint8_t BoneIndex(std::string name, bool isMirrored) const {
    if (isMirrored && (name.ends_with('R') || name.ends_with('L'))) name.back() = name.back() == 'R' ? 'L' : 'R';
    const auto found = std::ranges::find(m_boneNames, name);
    return found == m_boneNames.end() ? 0 : static_cast<uint8_t>(found - m_boneNames.begin());
  }

  void AddCopies(const SceneObject& node, const Context& parent) {
    const Affine place = Affine::Local(node.GetTransform());
    const Repeat* repeat = node.Get<Repeat>();
    if (!repeat) return AddCopy(node, parent, place);
    const int64_t copies = int64_t{repeat->count} * repeat->rows;
    if (copies > kMostCopies - m_copyCount) {
      m_mesh.faults.push_back(
          Format("{0}: Repeat asks for {1} copies; a model has {2} at most", node.Path(), copies, kMostCopies));
      return;
    }
    m_copyCount += copies;
    Dice dice(repeat->seed);
    for (int copy = 0; copy < copies; ++copy) {
      const float column = copy % repeat->count, row = copy / repeat->count;
      const Vector3 shift = repeat->step * column + repeat->rowStep * row + dice.Within(repeat->jitter);
      const Quaternion wobble = Quaternion::Euler(dice.Within(repeat->wobble));
      const float size = 1 + repeat->vary * dice.Signed();
      Context context = parent;
      context.brightness *= 1 + repeat->mottle * dice.Signed();
      AddCopy(node, context,
              Affine::From(shift, Quaternion::Euler(repeat->turn * column)) * place *
                  Affine::From({}, wobble, Vector3::One() * size));
    }
  }

  void AddCopy(const SceneObject& node, Context context, const Affine& place) {
    context.node = context.node * place;
    AddContent(node, context);
    if (!node.Get<Mirror>()) return;
    context.node = kLeftToRight * context.node;
    context.isMirrored = !context.isMirrored;
    AddContent(node, context);
  }

  void AddContent(const SceneObject& node, Context context) {
    if (node.Get<Model>()) context.model = context.model * std::exchange(context.node, {});
    if (node.Get<Bone>()) context.bone = node.Name();
    if (const Dye* dye = node.Get<Dye>()) {
      for (size_t i = 0; i < dye->colors.size(); ++i) {
        if (dye->colors[i]) context.dyes.emplace(Dye::kNames[i], *dye->colors[i]);
      }
    }
    try {
      if (const Shape* shape = node.Get<Shape>()) AddShape(*shape, context);
    } catch (const GameError& error) {
      m_mesh.faults.push_back(node.Path() + ": " + error.what());
    }
    for (const SceneObject* child : node.Children()) {
      if (child->IsActive()) AddCopies(*child, context);
    }
  }

  // The vertices with their colours and decal, still in the shape's own space and without normals.
  std::vector<BakedMesh::Vertex> Paint(const Shape& shape, const Surface& surface, const Context& context) const {
    const Shade shade = shape.color.Resolve(context.dyes);
    const Tile tile = SceneAtlas::Find(shape.decal);
    std::vector<Vector3> seen;
    for (const Vector3 point : surface.points) seen.push_back(SeenFrom(shape.from, point));
    seen = WithinBounds(seen);
    const std::vector<Vector3> boxed = WithinBounds(surface.points);
    const uint8_t bone = BoneIndex(context.bone, context.isMirrored);
    std::vector<BakedMesh::Vertex> vertices;
    for (size_t i = 0; i < seen.size(); ++i) {
      const float share = surface.shares.empty() ? 1 - boxed[i].y : surface.shares[i];
      const Color color = Mix(shade.top, shade.bottom, share).ToColor() * context.brightness;
      const bool facesDecal =
          shape.decal && (shape.from == DecalSide::Sides || shape.from == DecalSide::Top || seen[i].z > .45f);
      vertices.push_back(
          {.position = surface.points[i],
           .uv = {Lerp(tile.u0, tile.u1, seen[i].x), Lerp(tile.v1, tile.v0, seen[i].y)},
           .color = {ShareAsByte(color.r), ShareAsByte(color.g), ShareAsByte(color.b), ShareAsByte(facesDecal)},
           .bone = bone,
           .glow = ShareAsByte(shape.glow),
           .gloss = ShareAsByte(shape.gloss)});
    }
    return vertices;
  }

  void AddShape(const Shape& shape, const Context& context) {
    shape.Check();
    const Affine place = context.model * context.node;
    Surface surface = shape.Build(m_detail * std::pow(std::abs(place.Volume()), 1.f / 6));
    Weld(surface);
    std::vector<BakedMesh::Vertex> vertices = Paint(shape, surface, context);
    Dice dice(static_cast<uint32_t>(m_mesh.vertices.size()));
    for (BakedMesh::Vertex& vertex : vertices) {
      vertex.position = place.Point(vertex.position + dice.Within(Vector3::One() * shape.rough));
    }
    // Light takes the normal of the large faces, which keeps a box's sides flat; the outline takes all alike.
    std::vector<BakedMesh::Vertex> hull = vertices;
    std::vector<Vector3> faceNormals;
    for (auto& triangle : surface.triangles) {
      if (place.Volume() < 0) std::swap(triangle[1], triangle[2]);
      const Vector3 first = vertices[triangle[0]].position;
      const Vector3 area = Cross(vertices[triangle[1]].position - first, vertices[triangle[2]].position - first) * 1e4f;
      faceNormals.push_back(area.Normalized());
      for (const uint32_t corner : triangle) {
        vertices[corner].normal += area;
        hull[corner].normal += faceNormals.back();
      }
    }
    if (shape.facets) {
      AddFacets(vertices, surface, faceNormals);
    } else {
      AddSkin(vertices, surface, Faces::Outwards);
    }
    if (shape.line > 0) AddOutline(std::move(hull), surface, shape.line);
  }

  // An inside-out copy, which the shader widens.
  void AddOutline(std::vector<BakedMesh::Vertex> hull, const Surface& surface, float width) {
    for (BakedMesh::Vertex& vertex : hull) {
      vertex.color = Mix(vertex.color, kInk, kInkShare * std::min(width, 1.f));
      vertex.color.a = vertex.gloss = 0;
      vertex.glow = 255;
      vertex.line = static_cast<uint8_t>(std::min(width * BakedMesh::kLineSteps, 255.f));
    }
    AddSkin(hull, surface, Faces::Inwards);
  }

  void AddSkin(const std::vector<BakedMesh::Vertex>& vertices, const Surface& surface, Faces faces) {
    const auto first = static_cast<uint32_t>(m_mesh.vertices.size());
    for (const BakedMesh::Vertex& vertex : vertices) {
      m_mesh.vertices.emplace_back(vertex).normal = vertex.normal.Normalized();
    }
    for (auto [a, b, c] : surface.triangles) {
      if (faces == Faces::Inwards) std::swap(b, c);
      AddTriangle({first + a, first + b, first + c});
    }
  }

  void AddFacets(const std::vector<BakedMesh::Vertex>& vertices, const Surface& surface,
                 const std::vector<Vector3>& normals) {
    for (size_t face = 0; face < normals.size(); ++face) {
      const auto first = static_cast<uint32_t>(m_mesh.vertices.size());
      for (const uint32_t corner : surface.triangles[face]) {
        m_mesh.vertices.emplace_back(vertices[corner]).normal = normals[face];
      }
      AddTriangle({first, first + 1, first + 2});
    }
  }

  void AddTriangle(std::array<uint32_t, 3> corners) {
    const auto isDecorated = [this](uint32_t corner) {
      return m_mesh.vertices[corner].color.a > 0 || m_mesh.vertices[corner].gloss > 0;
    };
    const bool isOutline = m_mesh.vertices[corners[0]].line > 0;
    std::vector<uint32_t>& indices = isOutline                                   ? m_outlineIndices
                                     : std::ranges::any_of(corners, isDecorated) ? m_decoratedIndices
                                                                                 : m_mesh.indices;
    indices.insert(indices.end(), corners.begin(), corners.end());
  }

  float m_detail;
  const std::vector<std::string>& m_boneNames;
  BakedMesh m_mesh;
  int64_t m_copyCount = 0;
  // They go last, as the bodies hide most of them, and what is hidden costs little.
  std::vector<uint32_t> m_outlineIndices;
  std::vector<uint32_t> m_decoratedIndices;
};

}  // namespace

BakedMesh BakedMesh::Bake(const SceneObject& model, const std::vector<std::string>& boneNames, float detail) {
  return Baker(model, boneNames, detail).Take();
}

std::vector<BakedMesh> BakedMesh::CutUp(size_t vertexCount) const {
  constexpr size_t kCorners = 3;
  std::vector<BakedMesh> parts;
  // For each vertex which part took it last, counted from 1, and as which of its own.
  std::vector<std::pair<size_t, uint32_t>> places(vertices.size());
  for (size_t first = 0; first < indices.size(); first += kCorners) {
    if (parts.empty() || parts.back().vertices.size() + kCorners > vertexCount) parts.emplace_back();
    BakedMesh& part = parts.back();
    for (const uint32_t vertex : std::span(indices).subspan(first, kCorners)) {
      auto& [owner, place] = places[vertex];
      if (std::exchange(owner, parts.size()) != parts.size()) {
        place = static_cast<uint32_t>(part.vertices.size());
        part.vertices.push_back(vertices[vertex]);
      }
      part.indices.push_back(place);
    }
    if (first < firstDecoratedIndex) part.firstDecoratedIndex = part.indices.size();
    if (first < firstOutlineIndex) part.firstOutlineIndex = part.indices.size();
  }
  for (BakedMesh& part : parts) {
    part.Measure(boxes.size());
    part.atlasGeneration = atlasGeneration;
  }
  return parts;
}

void BakedMesh::Measure(size_t boneCount) {
  indexCount = indices.size();
  boxes.assign(boneCount, {});
  std::vector<std::pair<Vector3, Vector3>> corners(boneCount, {Vector3::One() * 1e9f, Vector3::One() * -1e9f});
  for (const Vertex& vertex : vertices) {
    radius = std::max(radius, vertex.position.Length());
    auto& [low, high] = corners[vertex.bone];
    low = Lowest(low, vertex.position);
    high = Highest(high, vertex.position);
  }
  for (size_t bone = 0; bone < boneCount; ++bone) {
    const auto& [low, high] = corners[bone];
    if (low.x <= high.x) boxes[bone] = {.centre = (low + high) / 2, .half = (high - low) / 2};
  }
}

Vector2 BakedMesh::Box::ReachIn(const Affine& place) const {
  return {half.x * std::abs(place.x.x) + half.y * std::abs(place.y.x) + half.z * std::abs(place.z.x),
          half.x * std::abs(place.x.y) + half.y * std::abs(place.y.y) + half.z * std::abs(place.z.y)};
}

}  // namespace Engine
