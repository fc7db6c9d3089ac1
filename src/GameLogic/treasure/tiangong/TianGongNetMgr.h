// The requests and pushes of TianGong.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/DataCenterModule.h"

namespace TzGame {

class TianGongNetMgr : public DataCenterModule<TianGongNetMgr> {};

}  // namespace TzGame
