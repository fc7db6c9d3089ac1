#include "Engine/Animation/Skeleton.h"

#include "Engine/Render/SceneAtlas.h"
#include "Engine/Scene/Fields.h"
#include "Engine/Scene/SceneObject.h"

namespace Engine {

void SkeletonPart::ListFields(Fields& fields) {
  fields("sprite", sprite);
  fields("size", size);
  fields("color", color);
  fields("glow", glow);
  fields("skin", skin);
  fields("order", order);
}

void Skeleton::SetSkin(std::string_view name) {
  for (const SkeletonPart* part : Object().GetAllBelow<SkeletonPart>(Search::IncludeInactive)) {
    if (!name.empty() && part->skin == name) m_skin = name;
  }
}

std::optional<Vector3> Skeleton::BonePosition(std::string_view name) const {
  const SceneObject* bone = Object().FindBelow(name);
  if (!bone) return std::nullopt;
  return FigureToWorld().Point(NodeToFigure(bone->GetTransform()).origin);
}

void Skeleton::OverrideMaterial(int atlas, const Material& material) {
  if (atlas < 0 || atlas >= kAtlasCount) return;
  if (!m_beforeOverride) m_beforeOverride = *SharedMaterial();
  *OwnMaterial() = material;
}

void Skeleton::ClearMaterialOverrides() {
  if (m_beforeOverride) *OwnMaterial() = *std::exchange(m_beforeOverride, std::nullopt);
}

void Skeleton::Draw(EffectLayers& layers) const {
  std::vector<SkeletonPart*> parts = Object().GetAllBelow<SkeletonPart>();
  std::ranges::stable_sort(parts, {}, &SkeletonPart::order);
  const Affine figureToView = layers.view * FigureToWorld();
  for (const SkeletonPart* part : parts) {
    if (!part->skin.empty() && part->skin != m_skin) continue;
    const Affine place = figureToView * NodeToFigure(part->GetTransform());
    layers.air.Add(place.origin, place.x * (part->size.x / 2), place.y * (part->size.y / 2),
                   SceneAtlas::Find(part->sprite), part->color, part->glow);
  }
}

void Skeleton::ListFields(Fields& fields) {
  QuadRenderer::ListFields(fields);
  fields("skin", m_skin);
  fields("scale", scale);
}

Affine Skeleton::FigureToWorld() const {
  return Affine::World(GetTransform()) * Affine::From({}, {}, {scale.x, scale.y, 1});
}

// Along the tree, since in a window the object has no depth and its placement no inverse.
Affine Skeleton::NodeToFigure(const Transform& node) const {
  return &node == &GetTransform() ? Affine() : NodeToFigure(*node.Parent()) * Affine::Local(node);
}

}  // namespace Engine
