// The state of the shops.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include <cstdint>

#include "GameLogic/app/DataCenterModule.h"
#include "GameLogic/net/CSMsgDelegate.h"

namespace net {
struct CSBuyBoxData;
}  // namespace net

namespace TzGame {

class QuickBuyItemData;

class ShopDataMgr : public DataCenterModule<ShopDataMgr> {
 public:
  // Null for an item that is not sold by quick buy.
  const QuickBuyItemData* GetQuickBuyItemData(uint32_t /*itemId*/) const { return nullptr; }
  void OnChargeDataRes(CSMsgResult, const net::CSPkg*) {}
  void UpdateBuyBoxData(const net::CSBuyBoxData&) {}
  void OnLoginData() {}
};

}  // namespace TzGame
