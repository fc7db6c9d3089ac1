// A piece of the battle's camera.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/BaseLogicSys.h"

namespace TzGame {

class CameraFirstLateUpdate : public BaseLogicSys<CameraFirstLateUpdate> {};

}  // namespace TzGame
