// The state of the spring festival.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/Singleton.h"

namespace net {
struct CSGoodsInfoEntry;
}

namespace TzGame {

class SpringActivityDataMgr : public Singleton<SpringActivityDataMgr> {
 public:
  void UpdateSuperGiftShopData(const net::CSGoodsInfoEntry&) {}
  void UpdateSignActShopData(const net::CSGoodsInfoEntry&) {}
};

}  // namespace TzGame
