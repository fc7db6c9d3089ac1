// Opens a box that has been bought, shows what was in it, and offers the next.
#pragma once

#include "GameProto/ResDef/BuyBoxConfig.h"
#include "GameProto/net/CSBootyAwardList.h"
#include "UI/shop/ShopBoxes.ui.h"

namespace TzGame {

class ShopOpenBoxUI : public ShopOpenBoxUI_tpl {
 public:
  void InitUI(const net::CSBootyAwardList& awards, const ResDef::BuyBoxConfig& box, int alreadyBuyNum);

 private:
  void PlayOpening();
  void ShowItem();
  void ShowButtons();
  void RefreshItemInfo(const net::CSBootyAwardItem& award);
  void RefreshBtn();

  ResDef::BuyBoxConfig m_box;
  int m_alreadyBuyNum = 0;
};

}  // namespace TzGame
