// The base of what draws a scene object outside the canvases: its place in the drawing order, and its materials.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "Engine/Render/Material.h"
#include "Engine/Scene/Component.h"
#include "Engine/Scene/Reusable.h"

namespace Engine {

// Renderers are drawn by sorting layer, then order, then queue, then from the back to the front. A higher order covers
// a lower one wherever the two stand; only within one order does depth decide.
// One below a canvas belongs to the interface: its order is on the canvases' scale, and among equals the tree decides.
class Renderer : public Component, public Reusable {
 public:
  static constexpr std::string_view kTypeName = "Renderer";

  void SetSharedMaterials(std::vector<std::shared_ptr<const Material>> materials);
  size_t MaterialCount() const { return m_materials.size(); }
  // What the slot draws with, without copying it. Null for an empty or unknown slot.
  const Material* SharedMaterial(size_t slot = 0) const;
  // The first call for a slot replaces its material by a copy that no other renderer has.
  Material* OwnMaterial(size_t slot = 0);
  // Back to the shared ones, as before any change.
  void ForgetOwnMaterials();

  void ListFields(Fields& fields) override;
  void CopyFrom(const Component& original) override;
  // Its next user finds materials and order as the template had them.
  void OnReturnedToPool(const SceneObject& instance) override;

  int sortingOrder = 0;
  std::string sortingLayer;  // "MapBackground" lies below the default

 private:
  struct Slot {
    std::shared_ptr<const Material> shared;
    std::unique_ptr<Material> own;
  };

  std::vector<Slot> m_materials;
  int m_authoredOrder = 0;
  std::string m_authoredLayer;
};

// Gives all renderers below it one place in the order; their own orders count only among themselves.
class SortingGroup : public Component {
 public:
  static constexpr std::string_view kTypeName = "SortingGroup";

  void ListFields(Fields& fields) override;

  int sortingOrder = 0;
  std::string sortingLayer;
};

// A component beside a renderer that wants to know when a camera is about to draw that.
class DrawListener : public Component {
 public:
  virtual void OnWillDraw() = 0;
};

}  // namespace Engine
