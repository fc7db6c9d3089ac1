/*
 * Walks a scene tree and lists its enabled renderers with the numbers they are sorted by. The
 * first sorting group met on the way down is handed on to the children and decides layer and order
 * for all below it.
 */
#include "Engine/Render/DrawItem.h"

#include "Engine/Scene/CastByClass.h"
#include "Engine/Ui/UiRect.h"

namespace Engine {
namespace {

int SortingLayerNumber(const std::string& name) { return name == "MapBackground" ? -1 : 0; }

}  // namespace

Renderer* DrawItem::RendererIn(Component& component) { return CastByClass<Renderer>(&component); }

const SortingGroup* DrawItem::GroupIn(Component& component) { return CastByClass<SortingGroup>(&component); }

DrawItem DrawItem::Of(Renderer& renderer, const SortingGroup* group) {
  // In a group of order 5, a renderer of order 2 gets order 5 and orderInGroup 2. Without the
  // group it gets 2 and 0.
  if (group) return {renderer, SortingLayerNumber(group->sortingLayer), group->sortingOrder, renderer.sortingOrder};
  return {renderer, SortingLayerNumber(renderer.sortingLayer), renderer.sortingOrder};
}

void DrawItem::Collect(const SceneObject& root, std::vector<DrawItem>& items, const SortingGroup* group) {
  if (!root.IsActive()) return;
  if (UiRect* rect = UiRect::Of(&root); rect && rect->GetCompanions().canvas) return;
  const auto& components = root.Components();
  // Runs before the renderers are collected, so that a group also counts for those listed ahead of
  // it on the same object.
  for (size_t i = 1; i < components.size() && !group; ++i) group = GroupIn(*components[i]);
  for (size_t i = 1; i < components.size(); ++i) {
    Renderer* renderer = RendererIn(*components[i]);
    if (renderer && renderer->IsEnabled()) items.push_back(Of(*renderer, group));
  }
  for (const SceneObject* child : root.Children()) Collect(*child, items, group);
}

}  // namespace Engine
