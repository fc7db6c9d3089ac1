// The state of the diamond return.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/Singleton.h"

namespace TzGame {

class XianYuHuiKuiDataMgr : public Singleton<XianYuHuiKuiDataMgr> {
 public:
  bool CheckCanTake() const { return false; }
};

}  // namespace TzGame
