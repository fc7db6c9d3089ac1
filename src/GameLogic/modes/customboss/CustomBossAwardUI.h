// The rewards of a day, by the hardest custom boss that was beaten.
#pragma once

#include "UI/modes/customboss/CustomBossWindows.ui.h"

namespace TzGame {

class CustomBossAwardUI : public CustomBossAwardUI_tpl {
  void OnCreate() override;

  void InitAwardPanle();
};

}  // namespace TzGame
