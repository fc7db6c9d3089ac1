// The requests and pushes of the shops.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include <cstdint>

#include "GameLogic/app/Singleton.h"
#include "QorProtoBase/Delegate.h"

namespace TzGame {

class ShopNetMsgMgr : public Singleton<ShopNetMsgMgr> {
 public:
  void BuyGoldReq(int /*needDiamond*/, const Delegate<void()>& /*onSuccess*/) {}
  void ItemUseReq(uint32_t /*itemGid*/, uint32_t /*itemNum*/, uint32_t /*itemId*/,
                  const std::vector<int>& /*params*/ = {}) {}
};

}  // namespace TzGame
