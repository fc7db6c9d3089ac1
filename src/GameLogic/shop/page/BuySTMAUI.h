// Sells stamina, dearer with each purchase of the day, and offers some for an advert while there is one.
#pragma once

#include "UI/shop/TopUp.ui.h"

namespace TzGame {

class BuySTMAUI : public BuySTMAUI_tpl {
 public:
  ModalType GetModalType() const override { return ModalType::TransparentHaveClose; }

 private:
  void OnCreate() override;
  void FillPaidOffer();
  void FillAdvertOffer();
  void Buy();
};

}  // namespace TzGame
