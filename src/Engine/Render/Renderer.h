// The base of what draws a scene object outside the canvases: its place in the drawing order, and its materials.
#pragma once

#include <map>
#include <memory>
#include <optional>
#include <set>
#include <string>
#include <vector>

#include "Engine/Math/Vector.h"
#include "Engine/Scene/Component.h"

namespace Engine {

struct Shader;

struct Material {
  static constexpr int kOpaqueQueue = 2000;
  static constexpr int kTransparentQueue = 3000;

  std::shared_ptr<const Shader> shader;
  int renderQueue = kOpaqueQueue;
  // For an effect in a window: nothing is drawn outside x-min, y-min, x-max, y-max of the interface's world.
  std::optional<Vector4> clipRect = {};
  std::set<std::string> keywords;               // the shader's switches that are on
  std::map<std::string, Vector4> vectors = {};  // the shader's vector properties, by name
};

class Renderer : public Component {
 public:
  static constexpr std::string_view kTypeName = "Renderer";

  void SetSharedMaterials(std::vector<std::shared_ptr<const Material>> materials);
  size_t MaterialCount() const { return m_materials.size(); }
  // What the slot draws with, without copying it. Null for an empty or unknown slot.
  const Material* SharedMaterial(size_t slot = 0) const;
  // The first call for a slot replaces its material by a copy that no other renderer has.
  Material* OwnMaterial(size_t slot = 0);

  void ListFields(Fields& fields) override;
  void CopyFrom(const Component& original) override;

  // Shares its scale with the canvases' sorting orders.
  int sortingOrder = 0;
  std::string sortingLayer;

 private:
  struct Slot {
    std::shared_ptr<const Material> shared;
    std::unique_ptr<Material> own;
  };

  std::vector<Slot> m_materials;
};

}  // namespace Engine
