#include "Engine/Render/DrawItem.h"

#include "Engine/Ui/UiRect.h"

namespace Engine {
namespace {

int SortingLayerNumber(const std::string& name) { return name == "MapBackground" ? -1 : 0; }

}  // namespace

DrawItem DrawItem::Of(Renderer& renderer, const SortingGroup* group) {
  if (group) return {renderer, SortingLayerNumber(group->sortingLayer), group->sortingOrder, renderer.sortingOrder};
  return {renderer, SortingLayerNumber(renderer.sortingLayer), renderer.sortingOrder};
}

void DrawItem::Collect(const SceneObject& root, std::vector<DrawItem>& items, const SortingGroup* group) {
  if (!root.IsActive()) return;
  if (UiRect* rect = UiRect::Of(&root); rect && rect->GetCompanions().canvas) return;
  const auto& components = root.Components();
  if (!group && components.size() > 1) group = root.Get<SortingGroup>();
  for (size_t i = 1; i < components.size(); ++i) {
    auto* renderer = dynamic_cast<Renderer*>(components[i].get());
    if (renderer && renderer->IsEnabled()) items.push_back(Of(*renderer, group));
  }
  for (const SceneObject* child : root.Children()) Collect(*child, items, group);
}

}  // namespace Engine
