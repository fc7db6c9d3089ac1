// The spring festival's week card: what it costs and gives at once, and the rewards of its seven days.
#pragma once

#include "UI/festival/SpringPages.ui.h"

namespace TzGame {

class SpringSignPage : public SpringSignPage_tpl {
  void OnCreate() override;
  void FillCard();
  void FillDays();
};

}  // namespace TzGame
