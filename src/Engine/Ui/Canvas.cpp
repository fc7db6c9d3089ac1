/*
 * Keeps the list of enabled canvases from which the walk over the interface takes its roots, and
 * fits rectangles to the screen and its notch. A canvas enters the list in OnEnabled and leaves it
 * in OnDisabled. Whether it is a root is not stored but worked out from its ancestors when Roots
 * is called, so switching a canvas further up needs no bookkeeping here.
 */
#include "Engine/Ui/Canvas.h"

#include <algorithm>

#include "Engine/Frame/Frame.h"
#include "Engine/Scene/Fields.h"
#include "Engine/Ui/Layout.h"

namespace Engine {
namespace {

// The first canvas also gives the layout its place in the frame.
std::vector<Canvas*>& EnabledCanvases() {
  static auto& canvases = []() -> auto& {
    Frame::Add(Frame::Phase::Layout, Bind<&Layout::Update>());
    return *new std::vector<Canvas*>;
  }();
  return canvases;
}

}  // namespace

std::vector<Canvas*> Canvas::Roots() {
  std::vector<Canvas*> roots;
  for (Canvas* canvas : EnabledCanvases()) {
    if (canvas->IsRoot()) roots.push_back(canvas);
  }
  return roots;
}

void Canvas::ListFields(Fields& fields) {
  fields("sortingOrder", m_sortingOrder);
  fields("overridesSorting", m_overridesSorting);
  fields("planeDistance", m_planeDistance);
}

void Canvas::OnEnabled() {
  EnabledCanvases().push_back(this);
  Layout::Invalidate(GetRect());
}

void Canvas::OnDisabled() { std::erase(EnabledCanvases(), this); }

bool Canvas::IsRoot() const {
  for (const SceneObject* above = Object().Parent(); above; above = above->Parent()) {
    UiRect* rect = UiRect::Of(above);
    const Canvas* canvas = rect ? rect->GetCompanions().canvas : nullptr;
    if (canvas && canvas->IsEnabled()) return false;
  }
  return UiRect::Of(&Object()) != nullptr;
}

void CanvasScaler::Apply() {
  const float scale = Screen::PixelsPerUnit();
  // A rectangle that stretched would change its size again with its next parent.
  GetRect().SetAnchors({0.5f, 0.5f}, {0.5f, 0.5f});
  // In units after scaling: a screen 3000 pixels wide at a scale of 2 offers 1500, and the smaller
  // of that and the design's width is taken. The height is not limited.
  GetRect().SetSize({std::min(Screen::Size().x / scale, Screen::kDesignSize.x), Screen::Size().y / scale});
  GetRect().SetLocalScale({scale, scale, scale});
}

void NotchPadding::Apply() {
  UiRect& rect = GetRect();
  const float scale = rect.WorldScale().y;
  // In the rectangle's own units: a notch of 90 pixels at a scale of 3 gives 30. At a scale of
  // zero the earlier value stays, which avoids the division and makes the change zero.
  const float wanted = scale > 0 ? Screen::NotchHeight() / scale : m_applied;
  // Just the difference is applied, so repeated calls do not add up: from 30 to 40 the rectangle
  // changes by 10.
  const Vector2 change{0, wanted - std::exchange(m_applied, wanted)};
  if (change.y == 0) return;
  if (rect.Stretches(Axis::Vertical)) {
    rect.SetOffsets(rect.OffsetMin(), rect.OffsetMax() - change);
  } else {
    rect.SetSizeDelta(rect.SizeDelta() + change);
  }
}

void NotchPadding::ListFields(Fields& fields) { fields("applied", m_applied); }

}  // namespace Engine
