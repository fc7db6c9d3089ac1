// The welfare centre's page of rewards for so much spent.
#pragma once

#include "UI/welfare/ChargePages.ui.h"

namespace TzGame {

class LimitChargUI : public LimitChargUI_tpl {
  void OnCreate() override;
};

}  // namespace TzGame
