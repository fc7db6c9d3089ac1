// The requests and pushes of the review reward.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/DataCenterModule.h"

namespace TzGame {

class PingLunActNetMgr : public DataCenterModule<PingLunActNetMgr> {};

}  // namespace TzGame
