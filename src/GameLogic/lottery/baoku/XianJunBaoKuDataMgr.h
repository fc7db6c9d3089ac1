// The state of the immortal's treasury.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/BaseLogicSys.h"

namespace TzGame {

class XianJunBaoKuDataMgr : public BaseLogicSys<XianJunBaoKuDataMgr> {};

}  // namespace TzGame
