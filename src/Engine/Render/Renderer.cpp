#include "Engine/Render/Renderer.h"

#include "Engine/Scene/Fields.h"

namespace Engine {

void Renderer::SetSharedMaterials(std::vector<std::shared_ptr<const Material>> materials) {
  m_materials.clear();
  for (std::shared_ptr<const Material>& material : materials) m_materials.push_back({std::move(material), nullptr});
}

const Material* Renderer::SharedMaterial(size_t slot) const {
  if (slot >= m_materials.size()) return nullptr;
  return m_materials[slot].own ? m_materials[slot].own.get() : m_materials[slot].shared.get();
}

Material* Renderer::OwnMaterial(size_t slot) {
  const Material* current = SharedMaterial(slot);
  if (!current) return nullptr;
  if (!m_materials[slot].own) m_materials[slot].own = std::make_unique<Material>(*current);
  return m_materials[slot].own.get();
}

void Renderer::ForgetOwnMaterials() {
  for (Slot& slot : m_materials) slot.own = nullptr;
}

void Renderer::ListFields(Fields& fields) {
  fields("sortingOrder", sortingOrder);
  fields("sortingLayer", sortingLayer);
}

void Renderer::CopyFrom(const Component& original) {
  Component::CopyFrom(original);
  m_authoredOrder = sortingOrder;
  m_authoredLayer = sortingLayer;
  m_materials.clear();
  for (const Slot& slot : static_cast<const Renderer&>(original).m_materials) {
    m_materials.push_back({slot.shared, slot.own ? std::make_unique<Material>(*slot.own) : nullptr});
  }
}

void Renderer::OnReturnedToPool(const SceneObject&) {
  ForgetOwnMaterials();
  sortingOrder = m_authoredOrder;
  sortingLayer = m_authoredLayer;
}

void SortingGroup::ListFields(Fields& fields) {
  fields("sortingOrder", sortingOrder);
  fields("sortingLayer", sortingLayer);
}

}  // namespace Engine
