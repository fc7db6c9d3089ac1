// The reward window after a motion that leads up to it:
//
//   ShowRewardsAfter(*this, kFlightSeconds, answer.BootyAwardList);
#pragma once

#include "GameLogic/ui/UIBase.h"

namespace net {
struct CSBootyAwardList;
}

namespace TzGame {

// What has been won is shown at once when the owner closes before that.
void ShowRewardsAfter(UIBase& owner, float seconds, const net::CSBootyAwardList& awards);

}  // namespace TzGame
