// The requests and pushes of the XianYuan seats.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/DataCenterModule.h"

namespace TzGame {

class XianYuanNetMgr : public DataCenterModule<XianYuanNetMgr> {};

}  // namespace TzGame
