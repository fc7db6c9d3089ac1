// How finely the picture is drawn.
#pragma once

namespace Engine {

struct Quality {
  static constexpr int kHighestLevel = 5;

  static Quality& Current() {
    static Quality quality;
    return quality;
  }

  int level = 2;
  // How many refreshes of the screen a frame waits for; with 0 the clock's target frame rate sets the pace.
  int vSyncCount = 0;
};

}  // namespace Engine
