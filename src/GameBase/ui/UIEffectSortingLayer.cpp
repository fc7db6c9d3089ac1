/*
 * Gives the renderers below the object an order relative to their canvas: canvas order 10 and
 * m_sortOrder 2 make 12.
 */
#include "GameBase/ui/UIEffectSortingLayer.h"

#include "Engine/Render/Renderer.h"
#include "Engine/Scene/Fields.h"

namespace TzGame {

void UIEffectSortingLayer::ResetLayer() {
  if (!m_cacheCanvas) m_cacheCanvas = Object().GetAbove<Canvas>();
  // Nothing is cached here, so the next call searches again.
  if (!m_cacheCanvas) return;
  for (Renderer* renderer : Object().GetAllBelow<Renderer>(Search::IncludeInactive)) {
    renderer->sortingOrder = m_cacheCanvas->SortingOrder() + m_sortOrder;
    for (size_t slot = 0; slot < renderer->MaterialCount(); ++slot) {
      const Material* material = renderer->SharedMaterial(slot);
      // Reads the shared material first and asks for an own one only where the queue must be
      // raised.
      if (material && material->renderQueue < Material::kTransparentQueue) {
        renderer->OwnMaterial(slot)->renderQueue = Material::kTransparentQueue;
      }
    }
  }
}

void UIEffectSortingLayer::ListFields(Fields& fields) { fields("m_sortOrder", m_sortOrder); }

}  // namespace TzGame
