// Sells the token of the season pass, and lists the privileges that come with it.
#pragma once

#include "GameLogic/ui/Cells.h"
#include "UI/lottery/BuyXiaKeLing.ui.h"

namespace TzGame {

class BuyXiaKeLingUIItem : public BuyXiaKeLingUIItem_tpl {};

class BuyXiaKeLingUI : public BuyXiaKeLingUI_tpl {
  void OnCreate() override;
  void FillButton();

  Cells<BuyXiaKeLingUIItem> m_privileges;
};

}  // namespace TzGame
