// Today's gift of the festival, and how long it can still be bought.
#pragma once

#include "UI/welfare/GiftOffers.ui.h"

namespace TzGame {

class FestivalActivityGiftUI : public FestivalActivityGiftUI_tpl {
 public:
  ModalType GetModalType() const override { return ModalType::NormalHaveClose; }

 private:
  void OnCreate() override;
  void OnDestroy() override;
  void Fill();
  void ShowPurchase();

  // The gift that could still be bought in this window.
  int m_offeredGoodsId = 0;
};

}  // namespace TzGame
