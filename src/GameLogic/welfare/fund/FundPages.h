// The pages of the two funds and the month card in the sign-in window.
#pragma once

#include "UI/welfare/SignInUI.ui.h"

namespace TzGame {

class SuperValueFundPageUI : public SuperValueFundPageUI_tpl {
  void OnCreate() override;
};

class GrowFundPageUI : public GrowFundPageUI_tpl {
  void OnCreate() override;
};

class MonthCardPageUI : public MonthCardPageUI_tpl {
  void OnCreate() override;
};

}  // namespace TzGame
