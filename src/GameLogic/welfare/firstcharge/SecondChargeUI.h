// The offer of the second charge's gift, in the server's words.
#pragma once

#include "GameLogic/common/activity/BundleWindow.h"
#include "UI/welfare/ChargeBundles.ui.h"

namespace TzGame {

class SecondChargeUI : public SecondChargeUI_tpl {
  void OnCreate() override;
  void UpdatePage();
  void FillPicture();
};

}  // namespace TzGame
