// States what the boxes hold, and how likely each thing is.
#pragma once

#include "UI/shop/ShopBoxes.ui.h"

namespace TzGame {

class ShopChanceUI : public ShopChanceUI_tpl {
  void OnCreate() override { m_btnClose.click([this] { Close(); }); }
};

}  // namespace TzGame
