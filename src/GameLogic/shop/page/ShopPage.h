// The shop page of the home screen: gift bags, boxes, diamonds and gold, from top to bottom.
#pragma once

#include "GameLogic/common/activity/RewardStrip.h"
#include "GameLogic/shop/goods/PaidGoodsData.h"
#include "GameLogic/shop/page/ShopGroupType.h"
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
  // Asks for fresh goods, and once they have come brings the group to the top. IShopUI::JumpMainShop does the same.
  void CenterOn(ShopGroupType group);

 private:
  void OnCreate() override;
  void OnUpdate() override;
  void MakeDataDirty();
  void JustCenterOnChild(ShopGroupType group);

  Cells<ShopGroupGiftBagUI> m_giftBags;
  bool m_isAboutToAsk = false;
  ShopGroupType m_targetType = ShopGroupType::TYPE_NONE;
  ShopGroupType m_dueScroll = ShopGroupType::TYPE_NONE;  // the goods are there, but not yet laid out
};

}  // namespace TzGame
