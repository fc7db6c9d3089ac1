// The state of effects.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/BaseLogicSys.h"

namespace TzGame {

class EffectForbiddenSys : public BaseLogicSys<EffectForbiddenSys> {};

}  // namespace TzGame
