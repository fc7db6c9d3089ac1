// Puts tickets into the running round of one treasure.
#pragma once

#include "GameProto/net/CSDuoBaoActCellDataEntry.h"
#include "UI/lottery/SnatchTreasure.ui.h"

namespace TzGame {

class TreasureEnterUI : public TreasureEnterUI_tpl {
 public:
  void Init(const net::CSDuoBaoActCellDataEntry& cell);

 private:
  void OnCreate() override;
  void FollowCell();
  void RefreshInfo();
  void SetCount(uint32_t count);
  void Enter();

  net::CSDuoBaoActCellDataEntry m_cell;
  uint32_t m_least = 1;
  uint32_t m_most = 1;
  uint32_t m_buyNum = 1;
};

}  // namespace TzGame
