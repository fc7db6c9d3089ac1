// The ranks of spending and of recharging, each for one world and for all: what they differ in.
#pragma once

#include "GameProto/ResDef/ActivityType.h"
#include "GameProto/TextId.h"
#include "GameProto/net/CSRankIDCommonList.h"

namespace TzGame {

struct AmountRank {
  net::CSRankIDCommonList kind{};
  ResDef::ActivityType activity{};
  TextId title{};
  // Both take an amount: what leads past the place above, and what leads onto the list.
  TextId toNextPlace{};
  TextId toLastPlace{};
  // The latter counts what the role has already.
  bool subtractsOwnAmount = false;
};

}  // namespace TzGame
