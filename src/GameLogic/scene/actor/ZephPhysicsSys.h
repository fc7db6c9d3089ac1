// Holds its place in the fixed order of the logic systems, and has no work: the battle core moves all that moves.
#pragma once

#include "GameLogic/app/BaseLogicSys.h"

namespace TzGame {

class ZephPhysicsSys : public BaseLogicSys<ZephPhysicsSys> {};

}  // namespace TzGame
