// The requests and pushes of the immortal's treasury.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/DataCenterModule.h"

namespace TzGame {

class XianJunBaoKuNetMgr : public DataCenterModule<XianJunBaoKuNetMgr> {};

}  // namespace TzGame
