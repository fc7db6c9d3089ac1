// The rank of recharging.
#pragma once

#include "GameLogic/social/rank/ChargeRankUIRankType.h"
#include "UI/social/AmountRanks.ui.h"

namespace TzGame {

class ChargeRankUI : public ChargeRankUI_tpl {
 public:
  void InitRankType(ChargeRankUIRankType type);
};

}  // namespace TzGame
