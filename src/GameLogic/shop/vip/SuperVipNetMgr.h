// The requests and pushes of privileges and the VIP page.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/DataCenterModule.h"

namespace TzGame {

class SuperVipNetMgr : public DataCenterModule<SuperVipNetMgr> {};

}  // namespace TzGame
