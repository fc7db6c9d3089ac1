// The window of the full rice: its great prize above the board of three days.
#pragma once

#include "GameLogic/ui/Cells.h"
#include "GameLogic/welfare/fullrice/FullRiceCells.h"

namespace TzGame {

class FullRiceDayItem : public FullRiceDayItem_tpl {
 public:
  void Fill(uint32_t day);

 private:
  Cells<FullRiceCellItem> m_cells;
};

class FullRiceActUI : public FullRiceActUI_tpl {
  void OnCreate() override;
  void Fill();
  void FillBigAward();

  Cells<FullRiceDayItem> m_days;
  Cells<FullRiceTaskItem> m_rowBoxes;
};

}  // namespace TzGame
