#include "Engine/Ui/Layout.h"

#include "Engine/Ui/Canvas.h"
#include "Engine/Ui/ContentLimits.h"
#include "Engine/Ui/Graphic.h"
#include "Engine/Ui/LayoutGroup.h"

namespace Engine::Layout {
namespace {

// A size that has been settled may change another branch, which then takes part in the next pass.
constexpr int kMostPasses = 3;

bool g_isDue = true;

template <class Visit>
void ForActiveChildren(UiRect& rect, const Visit& visit) {
  for (const SceneObject* object : rect.Object().Children()) {
    UiRect* child = object->IsActive() ? UiRect::Of(object) : nullptr;
    if (child) visit(*child);
  }
}

float ContentExtent(UiRect& rect, Axis axis) {
  if (const LayoutGroup* group = GroupOf(rect)) return group->PreferredExtent(axis);
  float extent = 0;
  for (Graphic* graphic : rect.GetCompanions().graphics) {
    if (graphic && graphic->IsEnabled()) extent = std::max(extent, graphic->PreferredExtent(axis));
  }
  if (extent > 0) return extent;
  ForActiveChildren(rect, [&](UiRect& child) {
    if (child.IgnoresLayout()) return;
    // One that stretches wants room for its own content between its margins.
    const bool stretches = child.Stretches(axis);
    const float wanted = stretches ? ContentExtent(child, axis) - On(child.SizeDelta(), axis) : On(child.Size(), axis);
    extent = std::max(extent, wanted);
  });
  return extent;
}

void FitToContent(UiRect& rect, Axis axis) {
  const float extent = ContentExtent(rect, axis);
  const auto* limits = rect.Object().Get<ContentLimits>();
  rect.SetExtent(axis, limits ? limits->Limit(axis, extent) : extent);
}

// Those in and below it whose size or whose children's places are the layout's to settle, each after its parent, as far
// as something has changed there.
void TakeDue(UiRect& rect, std::vector<UiRect*>& busy) {
  if (!std::exchange(rect.isLayoutDue, false)) return;
  if (rect.FollowsContent(Axis::Horizontal) || rect.FollowsContent(Axis::Vertical) || GroupOf(rect)) {
    busy.push_back(&rect);
  }
  ForActiveChildren(rect, [&busy](UiRect& child) { TakeDue(child, busy); });
}

// Widths come first, because the height of a wrapped text or a grid depends on them. Sizes follow their content from
// below; places are given from above.
void Settle(const std::vector<UiRect*>& busy) {
  for (const Axis axis : {Axis::Horizontal, Axis::Vertical}) {
    for (auto fitted = busy.rbegin(); fitted != busy.rend(); ++fitted) {
      if ((*fitted)->FollowsContent(axis)) FitToContent(**fitted, axis);
    }
    for (UiRect* arranged : busy) {
      if (LayoutGroup* group = GroupOf(*arranged)) group->Arrange(axis);
    }
  }
}

}  // namespace

void Update() {
  if (!g_isDue) return;
  for (const Canvas* canvas : Canvas::Roots()) Rebuild(canvas->GetRect());
  g_isDue = false;
}

void Rebuild(UiRect& rect) {
  static std::vector<UiRect*> busy;
  for (int pass = 0; pass < kMostPasses && rect.isLayoutDue; ++pass) {
    busy.clear();
    TakeDue(rect, busy);
    Settle(busy);
  }
}

void Invalidate(UiRect& rect) {
  g_isDue = true;
  for (UiRect* due = &rect; due && !std::exchange(due->isLayoutDue, true);) due = UiRect::Of(due->Object().Parent());
}

LayoutGroup* GroupOf(UiRect& rect) {
  LayoutGroup* group = rect.GetCompanions().layout;
  return group && group->IsEnabled() ? group : nullptr;
}

}  // namespace Engine::Layout
