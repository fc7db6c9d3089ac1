// The dialogs that sell diamonds and gold wherever they run short.
#pragma once

#include "UI/shop/TopUp.ui.h"

namespace TzGame {

class QuickBuyUI : public QuickBuyUI_tpl {
 public:
  UIWindowType GetWindowType() const override { return UIWindowType::WindowTop; }
  ModalType GetModalType() const override { return ModalType::NormalType; }

 private:
  void OnCreate() override;
  void OnDestroy() override;
};

class QuickBuyUIGold : public QuickBuyUIGold_tpl {
  void OnCreate() override;
};

}  // namespace TzGame
