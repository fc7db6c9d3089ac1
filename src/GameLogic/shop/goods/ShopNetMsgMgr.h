// The requests and pushes of the shops.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/Singleton.h"
#include "QorProtoBase/Delegate.h"

namespace TzGame {

class ShopNetMsgMgr : public Singleton<ShopNetMsgMgr> {
 public:
  void BuyGoldReq(int /*needDiamond*/, const Delegate<void()>& /*onSuccess*/) {}
};

}  // namespace TzGame
