// A renderer that is to be drawn in this frame, with its place in the order.
#pragma once

#include <optional>
#include <vector>

#include "Engine/Math/Affine.h"
#include "Engine/Math/Rect.h"
#include "Engine/Render/Renderer.h"

namespace Engine {

struct DrawItem {
  // `group` is the outermost one above the renderer, or null.
  static DrawItem Of(Renderer& renderer, const SortingGroup* group);
  // The renderers that are switched on in a tree, in its order, but for those below a canvas.
  static void Collect(const SceneObject& root, std::vector<DrawItem>& items, const SortingGroup* group = nullptr);

  // Null unless the component is one.
  static Renderer* RendererIn(Component& component);
  static const SortingGroup* GroupIn(Component& component);

  Ref<Renderer> renderer;
  int layer = 0;  // the default is 0
  int order = 0;
  int orderInGroup = 0;
  // From the world to the camera's space.
  Affine view;

  // What a window does to it.
  std::optional<Rect> clip;
  float alpha = 1;
  bool grey = false;
};

}  // namespace Engine
