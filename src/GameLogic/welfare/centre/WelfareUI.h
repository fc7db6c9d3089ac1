// The welfare centre's window.
#pragma once

#include "GameLogic/common/activity/ActivityWindow.h"
#include "GameLogic/welfare/centre/WelfareType.h"
#include "UI/welfare/WelfareUI.ui.h"

namespace TzGame {

class WelfareUI : public WelfareUI_tpl {
 public:
  // The first tab stays for an activity that does not run.
  void Init(WelfareType type) { SelectTab(type); }

 private:
  void OnCreate() override;
};

}  // namespace TzGame
