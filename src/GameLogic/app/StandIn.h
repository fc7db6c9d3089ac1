// How a feature takes part in the game before it is built.
//
// Each feature folder has one public header, <Feature>Feature.h. The composition root and the other features include
// only that one. A class that is written out in it is a stand-in: its operations do nothing and answer false, 0 or
// null. To build the class, give it files of its own in the feature's folder and put an include in its place.
#pragma once

#include "GameLogic/app/BaseLogicSys.h"
#include "GameLogic/app/DataCenterModule.h"
#include "GameLogic/ui/IUIController.h"

namespace TzGame {

// The base of a window controller whose windows do not exist yet.
class StandInUIController : public IUIController {
 public:
  void RegUIMessage() override {}
};

}  // namespace TzGame
