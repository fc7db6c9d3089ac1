// The requests and pushes of costumes.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include <cstdint>

#include "GameLogic/app/Singleton.h"

namespace TzGame {

class FashionNetMgr : public Singleton<FashionNetMgr> {
 public:
  void ActiveFashionReq(uint32_t /*fashionId*/) {}
};

}  // namespace TzGame
