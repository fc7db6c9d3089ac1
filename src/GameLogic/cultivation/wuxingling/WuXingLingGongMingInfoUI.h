// What the resonance that is reached gives, and what the next one asks for and would give.
#pragma once

#include "UI/cultivation/WuXingLingUI.ui.h"

namespace TzGame {

class WuXingLingGongMingInfoUI : public WuXingLingGongMingInfoUI_tpl {
  void OnCreate() override;
};

}  // namespace TzGame
