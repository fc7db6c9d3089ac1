// A treasure on offer: its running round with the way in, or the last winner and the time until the next round.
#pragma once

#include "GameProto/net/CSDuoBaoActCellDataEntry.h"
#include "UI/lottery/SnatchTreasure.ui.h"

namespace TzGame {

class SnatchTreasureItem : public SnatchTreasureItem_tpl {
 public:
  void Init(const net::CSDuoBaoActCellDataEntry& cell);

 private:
  void RefreshInfo();
  void RefreshRoundInfo();
  void OnClickEnterSnatchBtn();

  net::CSDuoBaoActCellDataEntry m_cell;
};

}  // namespace TzGame
