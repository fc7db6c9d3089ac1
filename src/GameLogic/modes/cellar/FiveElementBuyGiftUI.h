// The packs that the cellar offers, each so often in one round of it.
#pragma once

#include "UI/modes/cellar/FiveElementBuyGiftUI.ui.h"

namespace TzGame {

class FiveElementBuyGiftUI : public FiveElementBuyGiftUI_tpl {
  void OnCreate() override;
  void Fill();
};

}  // namespace TzGame
