/*
 * ForceSorting places the children along one axis and remembers each length; UpdateSorting
 * compares these with the present lengths and repeats the work only on a difference.
 */
#include "GameBase/ui/UISimpleSorting.h"

#include <algorithm>

#include "Engine/Scene/Fields.h"

namespace TzGame {
namespace {

// With anchors and pivot at the top left, positions are measured from corner to corner, as the
// running total needs.
void ResetTransState(UiRect& rect) {
  constexpr Vector2 kTopLeft{0, 1};
  rect.SetAnchors(kTopLeft, kTopLeft);
  rect.SetPivot(kTopLeft);
}

}  // namespace

void UISimpleSorting::ForceSorting() {
  UiRect* container = UiRect::Of(&Object());
  if (!container) return;
  ResetTransState(*container);
  m_placed.clear();
  for (const SceneObject* child : Object().Children()) {
    if (child->IsActive() && UiRect::Of(child)) m_placed.push_back({UiRect::Of(child)});
  }
  // Names compare as text, so "item10" precedes "item2"; equal names keep their child order.
  std::stable_sort(m_placed.begin(), m_placed.end(),
                   [](const Placed& a, const Placed& b) { return a.rect->Object().Name() < b.rect->Object().Name(); });
  float total = 0;
  for (Placed& child : m_placed) {
    ResetTransState(*child.rect);
    // Vertical lengths of 30 and 50 give y 0 and -30, and a container of 80.
    child.rect->SetLocalPosition(m_Horizontal ? Vector3{total, 0, 0} : Vector3{0, -total, 0});
    child.length = On(child.rect->Size(), Direction());
    total += child.length;
  }
  container->SetExtent(Direction(), total);
}

void UISimpleSorting::UpdateSorting() {
  const auto hasChanged = [this](const Placed& child) {
    return !child.rect || On(child.rect->Size(), Direction()) != child.length;
  };
  // A child added or activated later isn't in m_placed, so it doesn't trigger this.
  if (std::any_of(m_placed.begin(), m_placed.end(), hasChanged)) ForceSorting();
}

void UISimpleSorting::ListFields(Fields& fields) { fields("m_Horizontal", m_Horizontal); }

}  // namespace TzGame
