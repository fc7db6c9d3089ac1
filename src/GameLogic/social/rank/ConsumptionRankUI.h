// The rank of spending.
#pragma once

#include "GameLogic/social/rank/ConsumptionRankUIRankType.h"
#include "UI/social/AmountRanks.ui.h"

namespace TzGame {

class ConsumptionRankUI : public ConsumptionRankUI_tpl {
 public:
  void InitRankType(ConsumptionRankUIRankType type);
};

}  // namespace TzGame
