// A cell of the item shop: an offer of the mystical stock, or an item that is sold by the piece.
#pragma once

#include "GameLogic/shop/goods/QuickBuyItemData.h"
#include "GameProto/net/CSOneShopItemData.h"
#include "UI/shop/ShopUI.ui.h"

namespace TzGame {

class ShopUIItem : public ShopUIItem_tpl {
 public:
  void UpdateUI(const net::CSOneShopItemData& offer, int shopIndex);
  void UpdateQuickUI(const QuickBuyItemData& entry);

 private:
  void ShowGoods(uint32_t itemId, int count, ResDef::CurrencyType currency, int price);
  void ShowDiscount(int tenths);
  void ShowTimeOf(const net::CSOneShopItemData& offer);
  void Sell(bool isSoldOut, const Delegate<void()>& openPurchase);
};

}  // namespace TzGame
