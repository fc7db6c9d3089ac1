// A reward cell that opens the tips of its award at a tap.
#pragma once

#include "GameLogic/common/rewards/RewardItemEx.h"
#include "GameProto/net/CSBootyAwardItem.h"

namespace TzGame {

class AwardCell : public RewardItemEx {
 public:
  void SetAward(const net::CSBootyAwardItem& award);
};

}  // namespace TzGame
