// The state of souls.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/BaseLogicSys.h"

namespace net {
struct CSSoulEntry;
}

namespace TzGame {

class SoulSys : public BaseLogicSys<SoulSys> {
 public:
  const net::CSSoulEntry* GetSoulData(int32_t /*soulId*/) const { return nullptr; }
};

}  // namespace TzGame
