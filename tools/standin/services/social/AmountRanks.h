// Ranks by an amount that grows while their activity runs. When it is over, each band of places gets its rewards by
// mail.
#pragma once

#include "GameProto/net/CSRankIDCommonList.h"
#include "standin/play/DataFile.h"
#include "standin/play/Rewards.h"

namespace StandIn {

class Player;

struct PlaceBand {
  int best = 0;
  int worst = 0;
  int minimum = 0;  // a place stays vacant until somebody has it
  RewardList rewards;
  STORED(PlaceBand, best, worst, minimum, rewards)
};

// The bands stand in content/standin/amountrank/tiers.json.
const std::vector<PlaceBand>& BandsOf(net::CSRankIDCommonList kind);
// In the latest round. Who has sees the list until its grace is over.
bool HasTakenPart(const Player& player, net::CSRankIDCommonList kind);

}  // namespace StandIn
