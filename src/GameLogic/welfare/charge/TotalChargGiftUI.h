// The welfare centre's page of rewards for so much recharged.
#pragma once

#include "UI/welfare/ChargePages.ui.h"

namespace TzGame {

class TotalChargGiftUI : public TotalChargGiftUI_tpl {
  void OnCreate() override;
};

}  // namespace TzGame
