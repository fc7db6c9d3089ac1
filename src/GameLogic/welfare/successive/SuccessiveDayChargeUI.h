// The welfare centre's page of the rounds of recharging days.
#pragma once

#include "UI/welfare/SuccessiveDayChargeUI.ui.h"

namespace TzGame {

class SuccessiveDayChargeUI : public SuccessiveDayChargeUI_tpl {
  void OnCreate() override;
  void RefreshAll();
};

}  // namespace TzGame
