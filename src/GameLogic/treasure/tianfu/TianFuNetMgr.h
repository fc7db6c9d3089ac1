// The requests and pushes of talents.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/DataCenterModule.h"

namespace TzGame {

class TianFuNetMgr : public DataCenterModule<TianFuNetMgr> {};

}  // namespace TzGame
