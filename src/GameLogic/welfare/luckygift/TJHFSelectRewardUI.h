// The player fills the open boxes of the lucky gift, or one day of the lucky week card.
#pragma once

#include "UI/welfare/TianJiangHongFuPages.ui.h"

namespace TzGame {

class TJHFSelectRewardUI : public TJHFSelectRewardUI_tpl {
 public:
  // Begins with that box of the gift.
  void ShowGiftDataUI(int boxIndex);
  void ShowWeekCardDataUI(int day);

 private:
  void OnCreate() override;
  void ConfirmGift();
  void ConfirmDay();

  uint32_t m_pickedForDay = 0;  // 0: nothing since the window has opened
};

}  // namespace TzGame
