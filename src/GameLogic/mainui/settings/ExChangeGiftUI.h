// Where the player redeems a gift code.
#pragma once

#include "UI/mainui/SettingDialogs.ui.h"

namespace TzGame {

class ExChangeGiftUI : public ExChangeGiftUI_tpl {
 private:
  void OnCreate() override;
  void KeepLettersAndDigits(std::string code);
  void OnClickExChangeBtn();
  void OnClickFrameBtn();

  int m_frameTapCount = 0;
};

}  // namespace TzGame
