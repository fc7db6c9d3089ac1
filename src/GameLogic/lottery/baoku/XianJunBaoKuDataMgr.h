// The state of the immortal's treasury.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/BaseLogicSys.h"

namespace TzGame {

class XianJunBaoKuDataMgr : public BaseLogicSys<XianJunBaoKuDataMgr> {
 public:
  bool IsFreeTurn() const { return false; }
  bool HasCumuAwardCanTake() const { return false; }
};

}  // namespace TzGame
