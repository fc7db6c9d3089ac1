// The welfare centre's page of packs for money.
#pragma once

#include "UI/welfare/GiftPages.ui.h"

namespace TzGame {

class SuperCashGiftUI : public SuperCashGiftUI_tpl {
  void OnCreate() override;
};

}  // namespace TzGame
