// The requests and pushes of the diamond return.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/DataCenterModule.h"

namespace TzGame {

class XianYuHuiKuiNetMgr : public DataCenterModule<XianYuHuiKuiNetMgr> {};

}  // namespace TzGame
