// The requests of the shops, of topping up and of using items. The answers that bring rewards show them.
#pragma once

#include <cstdint>
#include <optional>
#include <span>

#include "QorProtoBase/Delegate.h"
#include "QorProtoBase/Singleton.h"

namespace TzGame {

enum class BoxPayment { Other, Diamonds };

class ShopNetMsgMgr : public Singleton<ShopNetMsgMgr> {
 public:
  void Init();

  void GetShopItemReq(uint8_t shopType);
  void ReflashShopItemReq(uint8_t shopType);
  void BuyShopItemReq(int shopId, uint32_t shopIndex);
  void QuickBuyReq(uint32_t itemId, uint32_t count);
  void BuyBoxReq(int boxId, uint8_t boxType, int alreadyBuyNum, BoxPayment payment);
  // Buys in the shop of a stage's event.
  void BuyItemReq(int eventId, int buyIndex);

  // A row of ShopGoldConfig.
  void BuyGoldReq(int goldId);
  // Turns so many diamonds into gold.
  void BuyGoldReq(int needDiamond, const Delegate<void()>& onSuccess);
  void BuyStmaReq();

  void QueryGoodsInfoReq();
  // The usual way to pay money: the server's yes starts the recharge. A second call within two seconds does nothing.
  void ChargeCheckReq(uint32_t goodsId);
  // Pays without asking the server first.
  void RequestCharge(uint32_t goodsId);

  // The stock arrives as IShopLogicEvent::OnExchangeShopChange.
  void QueryExchangeShopReq(uint8_t shopType);
  void ExchangeShopBuyReq(uint32_t shopItemNo, uint8_t shopType);
  void ExchangeShopRefreshReq(uint8_t shopType);

  void ItemUseReq(uint32_t itemGid, uint32_t count, uint32_t itemId, std::span<const int32_t> params = {});

 private:
  std::optional<float> m_lastChargeCheckTime;
};

}  // namespace TzGame
