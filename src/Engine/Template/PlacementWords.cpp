/*
 * Reads the words that place a rectangle: named anchors, sizes such as "200x~", and offsets. Read
 * applies anchors and sizes at once, in the order they come, but only stores the offsets. Finish
 * must follow when the line is done, because whether an offset is a margin or a shift, and in
 * which direction, depends on the final anchors.
 */
#include "Engine/Template/PlacementWords.h"

#include "Engine/Template/SourceText.h"
#include "Engine/Ui/ContentLimits.h"
#include "QorProtoBase/GameError.h"

namespace Engine {
namespace {

struct NamedAnchors {
  std::string_view name;
  Vector2 min;
  Vector2 max;
};

// Anchors run from 0,0 at the lower left to 1,1 at the upper right. Where min and max are equal
// the rectangle hangs on a point; where they differ, as in x for "top", it stretches.
constexpr NamedAnchors kAnchors[] = {
    {"tl", {0, 1}, {0, 1}},     {"tc", {.5, 1}, {.5, 1}},  {"tr", {1, 1}, {1, 1}},    {"cl", {0, .5}, {0, .5}},
    {"cc", {.5, .5}, {.5, .5}}, {"cr", {1, .5}, {1, .5}},  {"bl", {0, 0}, {0, 0}},    {"bc", {.5, 0}, {.5, 0}},
    {"br", {1, 0}, {1, 0}},     {"top", {0, 1}, {1, 1}},   {"mid", {0, .5}, {1, .5}}, {"bot", {0, 0}, {1, 0}},
    {"left", {0, 0}, {0, 1}},   {"right", {1, 0}, {1, 1}}, {"fill", {0, 0}, {1, 1}},
};

void ClearMargins(UiRect& rect, Axis axis) {
  Vector2 delta = rect.SizeDelta();
  On(delta, axis) = 0;
  rect.SetSizeDelta(delta);
  rect.SetFollowsContent(axis, false);
}

void SetAnchors(UiRect& rect, const NamedAnchors& anchors) {
  rect.SetAnchors(anchors.min, anchors.max);
  // The pivot goes to the middle of the anchors: "tr" gives 1,1 and "top" gives .5,1. It replaces
  // an earlier pivot, and the position starts again from zero.
  rect.SetPivot((anchors.min + anchors.max) / 2);
  rect.SetAnchoredPosition({});
  for (const Axis axis : {Axis::Horizontal, Axis::Vertical}) {
    if (rect.Stretches(axis)) ClearMargins(rect, axis);
  }
}

void ReadExtent(UiRect& rect, Axis axis, std::string_view text) {
  Vector2 min = rect.AnchorMin();
  Vector2 max = rect.AnchorMax();
  if (text == "*") {
    On(min, axis) = 0;
    On(max, axis) = 1;
    rect.SetAnchors(min, max);
    return ClearMargins(rect, axis);
  }
  // A size given to a stretched axis ends the stretching by drawing both anchors to the pivot:
  // "fill" and then "200x100" gives a rectangle of that size in the middle.
  if (rect.Stretches(axis)) On(min, axis) = On(max, axis) = On(rect.Pivot(), axis);
  rect.SetAnchors(min, max);
  const size_t tilde = text.find('~');
  rect.SetFollowsContent(axis, tilde != std::string_view::npos);
  if (tilde == std::string_view::npos) return rect.SetExtent(axis, ReadNumber(text));
  // A bare "~" needs no limits, but if some are there already they have to be widened again to 0
  // and none.
  if (text == "~" && !rect.Object().Get<ContentLimits>()) return;
  const std::string_view least = text.substr(0, tilde);
  // "100~300" keeps the content's size between the two; "~300" has 0 as its least, and "100~" has
  // no most.
  const std::string_view most = text.substr(tilde + 1);
  ContentLimits::Set(rect, axis, least.empty() ? 0 : ReadNumber(least),
                     most.empty() ? ContentLimits::kNone : ReadNumber(most));
}

// `low` and `high` are the offsets that were given for the left or lower and for the right or upper edge.
void ApplyOffsets(UiRect& rect, Axis axis, float low, float high) {
  if (rect.Stretches(axis)) {
    Vector2 min = rect.OffsetMin();
    Vector2 max = rect.OffsetMax();
    On(min, axis) = low;
    // Offsets count inwards, so the upper edge gets the opposite sign: 8 on both sides gives 8 and
    // -8.
    On(max, axis) = -high;
    return rect.SetOffsets(min, max);
  }
  Vector2 position = rect.AnchoredPosition();
  if (axis == Axis::Horizontal) {
    // On a point, too, numbers lead inwards: 10 moves right, but left from the right edge. Below,
    // the top number moves down, but up from the bottom edge.
    position.x = rect.AnchorMin().x == 1 ? -low : low;
  } else {
    position.y = rect.AnchorMin().y == 0 ? high : -high;
  }
  rect.SetAnchoredPosition(position);
}

}  // namespace

bool PlacementWords::Read(std::string_view word, UiRect& rect) {
  for (const NamedAnchors& anchors : kAnchors) {
    if (anchors.name != word) continue;
    SetAnchors(rect, anchors);
    return true;
  }
  // False means that this isn't a placement word at all. Past this line a malformed word throws
  // instead.
  if (word.find_first_not_of("0123456789.,-*~x") != std::string_view::npos) return false;
  if (const size_t cross = word.find('x'); cross != std::string_view::npos) {
    ReadExtent(rect, Axis::Horizontal, word.substr(0, cross));
    ReadExtent(rect, Axis::Vertical, word.substr(cross + 1));
    return true;
  }
  const std::vector<float> numbers = ReadNumbers(word);
  // Three numbers or more than four are refused, so Finish may read offsets[3] as soon as there
  // are more than two.
  if (4 % numbers.size() != 0) throw GameError("offsets are one, two or four numbers");
  offsets = numbers;
  return true;
}

void PlacementWords::Finish(UiRect& rect) const {
  if (!offsets.empty()) {
    const bool fills = rect.Stretches(Axis::Horizontal) && rect.Stretches(Axis::Vertical);
    const float left = offsets[0];
    // A single number is a margin all round if both axes stretch, else it is the horizontal offset
    // alone: "8" with "tl" moves 8 to the right and 0 down. Four numbers are left, top, right and
    // bottom.
    const float top = offsets.size() > 1 ? offsets[1] : fills ? left : 0;
    ApplyOffsets(rect, Axis::Horizontal, left, offsets.size() > 2 ? offsets[2] : left);
    ApplyOffsets(rect, Axis::Vertical, offsets.size() > 2 ? offsets[3] : top, top);
  }
  // Comes last, since the offsets were meant for the pivot that the anchors gave, and a changed
  // pivot must not shift the result.
  if (pivot) rect.SetPivotWithoutMoving(*pivot);
}

}  // namespace Engine
