// The lottery numbers that the role's tickets have brought, and the points earned with them.
#pragma once

#include "GameLogic/lottery/snatch/MyTreasureNumUI.h"
#include "GameProto/net/CSDuoBaoActInputRes.h"
#include "UI/lottery/SnatchTreasure.ui.h"

namespace TzGame {

class TreasureResultUI : public TreasureResultUI_tpl {
 public:
  void Init(const net::CSDuoBaoActInputRes& result);

 private:
  void OnCreate() override;

  RecycledCells<TreasureNumItem> m_treasureNumItems;
};

}  // namespace TzGame
