// A number of fireworks for a price, as a row of the activity's list.
#pragma once

#include "GameLogic/common/activity/Gift.h"

namespace net {
struct CSYanHuaBuyItemCfgEntry;
}

namespace TzGame {

Gift FireworksOffer(const net::CSYanHuaBuyItemCfgEntry& offer, uint32_t fireworksItemId);

}  // namespace TzGame
