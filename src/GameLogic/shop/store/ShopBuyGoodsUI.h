// The two dialogs that confirm a purchase: of goods as they are offered, and of as many as the player chooses.
#pragma once

#include "GameLogic/shop/goods/QuickBuyItemData.h"
#include "GameProto/net/CSMysteryShopActItemCfg.h"
#include "GameProto/net/CSMysteryShopActItemData.h"
#include "GameProto/net/CSOneShopItemData.h"
#include "UI/shop/ShopBuyGoods.ui.h"

namespace TzGame {

// What both show: the goods, their description and the price.
class GoodsOnSale : public GoodsOnSale_tpl {
 public:
  void ShowGoods(uint32_t itemId, int64_t count);
  void ShowPrice(ResDef::CurrencyType currency, int64_t price);
};

// An offer that changes or ends takes the dialog with it, so that what it shows is what is paid.
class ShopBuyGoodsUI : public ShopBuyGoodsUI_tpl {
 public:
  void InitUI(const net::CSOneShopItemData& offer, uint32_t shopIndex);
  // What is missing of a material, as far as its limit allows.
  void InitUI(const QuickBuyItemData& entry, uint32_t wanted);
  void InitUI(const net::CSMysteryShopActItemData& item, const net::CSMysteryShopActItemCfg& config);

 private:
  void OnCreate() override;

  Delegate<bool()> m_isStillOffered;
};

class ShopBuyNewGoodsUI : public ShopBuyNewGoodsUI_tpl {
 public:
  // Without a limit, which is 0, the player chooses among as many as he can pay.
  void InitUI(const QuickBuyItemData& entry, uint32_t limit);

 private:
  void OnCreate() override;
};

}  // namespace TzGame
