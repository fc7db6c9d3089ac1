/*
 * Gives one closure to both a timer and the owner's end; its copies share a flag through the
 * pointer, so whichever runs first shows the awards.
 */
#include "GameLogic/common/rewards/RewardsAfter.h"

#include "GameLogic/events/ICommUI.h"
#include "GameProto/net/CSBootyAwardList.h"

namespace TzGame {

void ShowRewardsAfter(UIBase& owner, float seconds, const net::CSBootyAwardList& awards) {
  const auto showOnce = [awards, isShown = std::make_shared<bool>(false)] {
    if (!std::exchange(*isShown, true)) ICommUI::ShowGetRewardUI(awards, /*bShowExp=*/false);
  };
  owner.Scope().After(seconds, showOnce);
  owner.Scope().AtEnd(showOnce);
}

}  // namespace TzGame
