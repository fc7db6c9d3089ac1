// Items, shops and recharge.
// The classes written out here are stand-ins (see app/StandIn.h).
#pragma once

#include <cstdint>

#include "GameLogic/app/StandIn.h"
#include "GameLogic/net/CSMsgDelegate.h"
#include "GameLogic/shop/GoodsInfo.h"
#include "GameLogic/shop/ShopConfigMgr.h"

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

class ShopNetMsgMgr : public Singleton<ShopNetMsgMgr> {
 public:
  void BuyGoldReq(int /*needDiamond*/, const Delegate<void()>& /*onSuccess*/) {}
};

class ChargeMgr {};

class AdDataMgr : public Singleton<AdDataMgr> {
 public:
  void Init() {}
  void OnRoleLogout() {}
};

namespace ShopFeature {
inline void ShowQuickBuyUI() {}
}  // namespace ShopFeature

class SuperVipDataMgr : public BaseLogicSys<SuperVipDataMgr> {};

class PrivilegeDataMgr : public DataCenterModule<PrivilegeDataMgr> {};
class SuperVipNetMgr : public DataCenterModule<SuperVipNetMgr> {};
class MysteryShopNetMgr : public DataCenterModule<MysteryShopNetMgr> {};

class ShopUIController : public StandInUIController {};
class MysteryShopController : public StandInUIController {};

}  // namespace TzGame
