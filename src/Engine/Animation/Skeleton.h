// A flat figure of sprites that hang on bones. The bones are the nodes below it, in the x-y plane.
//
//   object Crane +Skeleton skin=white +SkeletonAnimation controller=Animator/Crane animation=idle loop=true
//     Neck at=0,1,0
//       head +SkeletonPart sprite=crane_head size=1,1 skin=white order=2
#pragma once

#include <optional>

#include "Engine/Render/Quads.h"

namespace Engine {

// A sprite about its node.
class SkeletonPart : public Component {
 public:
  static constexpr std::string_view kTypeName = "SkeletonPart";

  void ListFields(Fields& fields) override;

  std::string sprite;
  Vector2 size{1, 1};
  Color color;
  float glow = 0;
  std::string skin;  // the only one in which it shows; without one it belongs to all
  int order = 0;     // a higher one covers a lower; among equals the tree decides
};

class Skeleton : public QuadRenderer {
 public:
  static constexpr std::string_view kTypeName = "Skeleton";
  // All parts lie in the scene's atlas.
  static constexpr int kAtlasCount = 1;

  const std::string& Skin() const { return m_skin; }
  // A name that no part has changes nothing.
  void SetSkin(std::string_view name);
  // In the world; none for an unknown bone.
  std::optional<Vector3> BonePosition(std::string_view name) const;
  // An index that names no atlas changes nothing.
  void OverrideMaterial(int atlas, const Material& material);
  void ClearMaterialOverrides();

  void Draw(EffectLayers& layers) const override;
  void ListFields(Fields& fields) override;

  // Scales the figure about its object; a negative value mirrors it.
  Vector2 scale{1, 1};

 private:
  Affine FigureToWorld() const;
  Affine NodeToFigure(const Transform& node) const;

  std::string m_skin;
  std::optional<Material> m_beforeOverride;
};

}  // namespace Engine
