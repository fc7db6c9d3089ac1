// The shop page of the home screen: gift bags, boxes, diamonds and gold, from top to bottom.
#pragma once

#include "GameLogic/common/activity/RewardStrip.h"
#include "GameLogic/shop/goods/PaidGoodsData.h"
#include "GameLogic/ui/Cells.h"
#include "UI/shop/ShopPage.ui.h"

namespace TzGame {

class ShopGroupGiftBagUI : public ShopGroupGiftBagUI_tpl {
 public:
  void UpdateUI(const GiftBagData& bag);

 private:
  Cells<RewardCell> m_bagItemList;
};

class ShopPage : public ShopPage_tpl {
 public:
  void OnCenterOn(bool isSelf) override;

 private:
  void OnCreate() override;

  Cells<ShopGroupGiftBagUI> m_giftBags;
  bool m_isAboutToAsk = false;
};

}  // namespace TzGame
