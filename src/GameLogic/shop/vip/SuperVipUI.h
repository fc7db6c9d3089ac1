// The VIP page: what the customer service offers, and how to reach it.
#pragma once

#include "GameLogic/ui/Cells.h"
#include "UI/shop/SuperVip.ui.h"

namespace TzGame {

class SuperVipUIItem : public SuperVipUIItem_tpl {};

class SuperVipUI : public SuperVipUI_tpl {
 public:
  // It closes while the server has sent nothing to show.
  void Init();

 private:
  void OpenLink(const std::string& serversLink);

  Cells<SuperVipUIItem> m_notices;
};

}  // namespace TzGame
