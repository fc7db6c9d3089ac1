// What lies on the board of the full rice: the cells of a day, and the box at the end of each line.
#pragma once

#include "GameLogic/welfare/fullrice/FullRiceActData.h"
#include "GameProto/TextId.h"
#include "UI/welfare/FullRice.ui.h"

namespace TzGame {

// "30/60", green once it is enough.
std::string RiceProgressText(uint32_t have, uint32_t need);

class FullRiceCellItem : public FullRiceCellItem_tpl {
 public:
  void Fill(const net::CSRiceFullBaseCfgEntry& cell);
};

class FullRiceTaskItem : public FullRiceTaskItem_tpl {
 public:
  // `line` says whether it closes a row or a column.
  void Fill(const net::CSRiceFullCumuCellCfgEntry& box, TextId line);
};

}  // namespace TzGame
