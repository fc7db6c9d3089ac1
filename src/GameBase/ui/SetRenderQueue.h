// Only holds a render queue and the renderers that it is for.
#pragma once

#include <vector>

#include "Engine/Render/Renderer.h"
#include "GameBase/EngineNames.h"

namespace TzGame {

struct SetRenderQueue : Component {
  static constexpr std::string_view kTypeName = "SetRenderQueue";

  int mRendererQueue = 0;
  std::vector<Ref<Renderer>> mRd;
};

}  // namespace TzGame
