// Everything that is shown or can be tapped, from the back to the front: what drawing and the hit test both walk.
#pragma once

#include <limits>
#include <optional>
#include <vector>

#include "Engine/Render/DrawList.h"
#include "Engine/Ui/UiRect.h"

namespace Engine {

class Renderer;
class SortingGroup;

// From a rectangle's own space to the screen.
struct Placement {
  Vector2 ToScreen(Vector2 point) const { return origin + right * point.x + up * point.y; }
  // None when it is scaled down to nothing.
  std::optional<Vector2> ToLocal(Vector2 screenPoint) const;
  Rect BoundsOnScreen(const Rect& area) const;

  Vector2 origin;
  Vector2 right{1, 0};
  Vector2 up{0, 1};
};

struct ShownRect {
  // In the rectangle's own space: where it is drawn and takes taps.
  Rect Area() const { return rect->Area().WidenedBy(overhang); }

  UiRect* rect = nullptr;
  Placement placement;
  Rect clip;
  SoftEdges softEdges;
  float alpha = 1;
  bool grey = false;
  int sortingOrder = 0;
  // The scale of its root canvas. Pictures are rasterised for it, so that a pulsing icon is painted once.
  float pixelsPerUnit = 1;
  // In units of its root canvas: how wide that is, if it is scaled, and the screen.
  float canvasWidth = std::numeric_limits<float>::infinity();
  float screenWidth = 0;
  // How far it reaches out, since it ends where a canvas does that is narrower than the screen.
  Sides overhang;

  // Set instead of `rect` for a model or an effect.
  Renderer* renderer = nullptr;
  const SortingGroup* group = nullptr;
  // What the drawn scales above do to a point of the screen: it is multiplied, then moved.
  float drawnScale = 1;
  Vector2 drawnShift;
};

// What is as wide as its canvas fills the screen, and what ends at an edge of such a rectangle ends there with it.
// `above` is the parent's.
Sides OverhangOf(const UiRect& rect, const ShownRect& above);

enum class ShownFor { Drawing, DrawingWithRenderers, HitTest };

// Brings the layout up to date first. Valid until the next call.
const std::vector<ShownRect>& CollectShownRects(ShownFor purpose);

}  // namespace Engine
