// The diamond packs and the gold offers, on the shop page and in the top-up dialogs. Each list keeps itself current,
// and hides while it is empty.
#pragma once

#include "GameLogic/shop/goods/PaidGoodsData.h"
#include "GameLogic/ui/Cells.h"
#include "GameProto/ResDef/ShopGoldConfig.h"
#include "UI/shop/ShopPage.ui.h"

namespace TzGame {

class ShopGroupCommonUIItem : public ShopGroupCommonUIItem_tpl {
 public:
  void ShowDiamondPack(const DiamondGoodsData& pack, bool isRecommended);
  void ShowGoldOffer(const ResDef::ShopGoldConfig& offer);
  void ShowGoldAdvert();

 private:
  // Without marks; an empty `priceIcon` hides it.
  void ShowOffer(const std::string& name, int amount, const std::string& icon, const std::string& price,
                 const std::string& priceIcon);
};

class ShopGroupDiamondUI : public ShopGroupDiamondUI_tpl {
  void OnCreate() override;
  void Fill();

  Cells<ShopGroupCommonUIItem> m_itemList;
};

class ShopGroupGoldUI : public ShopGroupGoldUI_tpl {
  void OnCreate() override;
  void Fill();

  Cells<ShopGroupCommonUIItem> m_itemList;
};

}  // namespace TzGame
