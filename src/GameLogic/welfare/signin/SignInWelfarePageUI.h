// The page of the daily sign-in: the days of this round, and boxes for so many of them.
#pragma once

#include "UI/welfare/SignInUI.ui.h"

namespace TzGame {

class SignInWelfarePageUI : public SignInWelfarePageUI_tpl {
  void OnCreate() override;
  void Fill();
  void FillDays();
  void FillBoxes();
  void FillFoot();
};

}  // namespace TzGame
