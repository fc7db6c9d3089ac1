// The tables of wings.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include <cstdint>

#include "GameLogic/app/Singleton.h"

namespace TzGame {

class WingCfgMgr : public Singleton<WingCfgMgr> {
 public:
  uint32_t GetCumuCostItemNum(uint32_t /*soulId*/, uint32_t /*level*/) const { return 0; }
};

}  // namespace TzGame
