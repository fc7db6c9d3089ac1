// The base of a window controller whose windows are not built yet.
//
// A class that is not built yet stands in its final header, which says so, and answers false, 0 or null. Whoever builds
// it fills that header; neither the composition root nor its callers change.
#pragma once

#include "GameLogic/ui/IUIController.h"

namespace TzGame {

class StandInUIController : public IUIController {
 public:
  void RegUIMessage() override {}
};

}  // namespace TzGame
