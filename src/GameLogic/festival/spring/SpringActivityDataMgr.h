// The state of the spring festival.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include <cstdint>

#include "GameLogic/app/Singleton.h"

namespace net {
struct CSGoodsInfoEntry;
}

namespace TzGame {

class SpringActivityDataMgr : public Singleton<SpringActivityDataMgr> {
 public:
  void UpdateSuperGiftShopData(const net::CSGoodsInfoEntry&) {}
  void UpdateSignActShopData(const net::CSGoodsInfoEntry&) {}

  bool CheckNeedReceive() const { return false; }
  bool IsNeedFestivalSignRed() const { return false; }
  bool CheckCanGetFestivalExchange() const { return false; }
  uint32_t GetActivityType() const { return 1; }
};

}  // namespace TzGame
