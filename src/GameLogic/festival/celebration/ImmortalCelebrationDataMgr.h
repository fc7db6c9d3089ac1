// The state of the immortals' celebration.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/DataCenterModule.h"

namespace TzGame {

class ImmortalCelebrationDataMgr : public DataCenterModule<ImmortalCelebrationDataMgr> {};

}  // namespace TzGame
