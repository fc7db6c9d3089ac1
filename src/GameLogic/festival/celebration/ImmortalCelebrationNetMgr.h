// The requests and pushes of the immortals' celebration.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/DataCenterModule.h"

namespace TzGame {

class ImmortalCelebrationNetMgr : public DataCenterModule<ImmortalCelebrationNetMgr> {};

}  // namespace TzGame
