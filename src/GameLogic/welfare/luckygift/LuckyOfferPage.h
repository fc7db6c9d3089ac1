// What both lucky offers do alike: the countdown to their own end, and the price of their goods.
#pragma once

#include "GameLogic/ui/ChildPageBase.h"

namespace TzGame {

class Banner;

// When the offer ends while its page is shown, the window closes. Call it whenever the page is shown: beside an offer
// that has ended by then, the other one's time runs on.
void CountDownOffer(ChildPageBase& page, Banner& banner, int endTime, int endTimeOfOther);

// The label stays as it is while the shop doesn't know the goods.
void ShowGoodsPrice(const TextHandle& label, uint32_t goodsId);

}  // namespace TzGame
