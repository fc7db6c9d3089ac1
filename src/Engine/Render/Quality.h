// How finely the picture is drawn.
#pragma once

#include <algorithm>

#include "QorProtoBase/NamedEnum.h"

namespace Engine {

NAMED_ENUM(ShadowProjection, int, None, Parallel);

struct Quality {
  static constexpr int kHighestLevel = 5;

  static Quality& Current() {
    static Quality quality;
    return quality;
  }

  // Stops at the lowest and the highest level.
  void StepLevel(int steps) { level = std::clamp(level + steps, 0, kHighestLevel); }

  int level = 2;
  // How many refreshes of the screen a frame waits for; with 0 the clock's target frame rate sets the pace.
  int vSyncCount = 0;
  // No level casts shadows yet.
  int shadowCascades = 0;
  float shadowDistance = 0;
  ShadowProjection shadowProjection = ShadowProjection::None;
};

}  // namespace Engine
