// The sign-in window: the daily sign-in, and the funds that still have something to give.
#pragma once

#include "GameLogic/common/activity/ActivityWindow.h"
#include "GameLogic/welfare/signin/SignInType.h"
#include "UI/welfare/SignInUI.ui.h"

namespace TzGame {

class SignInUI : public SignInUI_tpl {
 public:
  void Init(SignInType type) { SelectTab(type); }

 private:
  void OnCreate() override;
};

}  // namespace TzGame
