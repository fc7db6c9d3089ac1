// All that is authored below it is painted once, with soft shadows, into a picture that lies behind everything else.
#pragma once

#include "Engine/Render/Renderer.h"

namespace Engine {

// An instance has no children. Only an orthographic camera shows it.
class Backdrop : public Renderer {
 public:
  static constexpr std::string_view kTypeName = "Backdrop";

  void ListFields(Fields& fields) override;
  void CopyFrom(const Component& original) override;

  // Whether the last frame had to do without one, or would have had to in a window that nobody sees. Whoever covers the
  // screen while a stage loads waits for that.
  static inline bool isBeingPainted = false;

  Vector2 size{14, 40};  // of the ground that it covers about its object, along x and z
  Ref<const SceneObject> authored;
};

}  // namespace Engine
