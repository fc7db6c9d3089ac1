// The state of the cave hunt.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/Singleton.h"

namespace TzGame {

class DongFuXunBaoDataMgr : public Singleton<DongFuXunBaoDataMgr> {
 public:
  bool RefreshRedPoint() const { return false; }
  bool HasRedNode() const { return false; }
};

}  // namespace TzGame
