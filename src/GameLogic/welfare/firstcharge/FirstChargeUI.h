// The offer of the gift for a first recharge. Once that is taken, the second charge's window takes its place.
#pragma once

#include "GameLogic/common/activity/BundleWindow.h"
#include "UI/welfare/ChargeBundles.ui.h"

namespace TzGame {

class FirstChargeUI : public FirstChargeUI_tpl {
  void OnCreate() override;
  void Refresh();
};

}  // namespace TzGame
