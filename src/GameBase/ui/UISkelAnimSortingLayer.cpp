/*
 * Writes drawing order and layer into renderers. The static methods work on the caller's list,
 * while the member method collects the renderers below its object, keeps them and passes them to
 * the static ResetLayer.
 */
#include "GameBase/ui/UISkelAnimSortingLayer.h"

#include "Engine/Scene/SceneObject.h"

namespace TzGame {
namespace {

void SetOrder(Renderer& renderer, int order, std::string_view sortingLayer) {
  if (!sortingLayer.empty()) renderer.sortingLayer = sortingLayer;
  renderer.sortingOrder = order;
}

}  // namespace

void UISkelAnimSortingLayer::ResetLayer(std::span<const Ref<Renderer>> renderers, int order,
                                        std::string_view sortingLayer) {
  for (Renderer* renderer : renderers) {
    if (renderer) SetOrder(*renderer, order, sortingLayer);
  }
}

// Repeated calls add up: order 5 with 3 added twice becomes 11.
void UISkelAnimSortingLayer::AddOrder(std::span<const Ref<Renderer>> renderers, int order,
                                      std::string_view sortingLayer) {
  for (Renderer* renderer : renderers) {
    if (renderer) SetOrder(*renderer, renderer->sortingOrder + order, sortingLayer);
  }
}

void UISkelAnimSortingLayer::ResetLayer(int order, std::string_view sortingLayer, RendererList list) {
  // An empty cache is searched anew each time; once it is filled, renderers added later are found
  // only with Refreshed.
  if (m_renderers.empty() || list == RendererList::Refreshed) {
    const std::vector<Renderer*> found = Object().GetAllBelow<Renderer>(Search::IncludeInactive);
    m_renderers.assign(found.begin(), found.end());
  }
  ResetLayer(m_renderers, order, sortingLayer);
}

}  // namespace TzGame
