// The words of a template's line that place a rectangle: its anchor, its offsets and its size.
#pragma once

#include <optional>
#include <string_view>
#include <vector>

#include "Engine/Ui/UiRect.h"

namespace Engine {

struct PlacementWords {
  // False for a word of another kind; throws GameError for a malformed one.
  bool Read(std::string_view word, UiRect& rect);
  // What offsets mean depends on the anchors, so they are applied after the whole line.
  void Finish(UiRect& rect) const;

  std::vector<float> offsets;
  std::optional<Vector2> pivot;
};

}  // namespace Engine
