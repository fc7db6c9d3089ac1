// The state of privileges and the VIP page.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/DataCenterModule.h"

namespace TzGame {

class PrivilegeDataMgr : public DataCenterModule<PrivilegeDataMgr> {};

}  // namespace TzGame
