// Sells the gifts for the days on which the role has logged in, one after the other.
#pragma once

#include "UI/festival/SpringPages.ui.h"

namespace TzGame {

class SpringWishBuyBoxUI : public SpringWishBuyBoxUI_tpl {
  void OnCreate() override;
  void FillGift();
  void Buy();
};

}  // namespace TzGame
