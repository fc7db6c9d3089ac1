// The festival's window: a tab for each of its activities that runs, in the skin that the server names.
#pragma once

#include "GameLogic/common/activity/ActivityWindow.h"
#include "GameLogic/festival/holiday/HolidayActType.h"
#include "UI/festival/Holiday.ui.h"

namespace TzGame {

class HolidayActUI : public HolidayActUI_tpl {
 public:
  // The first tab stays for an activity that does not run.
  void Init(HolidayActType type);

 private:
  void OnCreate() override;
};

}  // namespace TzGame
