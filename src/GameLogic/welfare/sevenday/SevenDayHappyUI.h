// The window of the seven days: a reward for every so many tasks, the tasks and gifts of the chosen day, and the days.
#pragma once

#include "GameLogic/common/FullWindow.h"
#include "GameLogic/common/activity/KeptPlaces.h"
#include "GameLogic/ui/Cells.h"
#include "GameLogic/ui/SwitchTabItem.h"
#include "UI/welfare/SevenDayHappyUI.ui.h"

namespace TzGame {

class SevenDayHappyUIDayItem : public SevenDayHappyUIDayItem_tpl {
 public:
  void Fill(int day, bool isSelected);
};

class SevenDayHappyUI : public SevenDayHappyUI_tpl {
  void OnCreate() override;
  void Fill();
  void FillDays();
  void FillBoxes();
  void FillTasks();
  void ChooseDay(int day);
  void ChooseTask(uint32_t taskId);

  Cells<SevenDayHappyUIDayItem> m_days;
  Cells<SheetTab> m_tasks;
  KeptPlaces m_places;
  int m_curSelectDay = 1;
  uint32_t m_curSelectTaskID = 0;
};

}  // namespace TzGame
