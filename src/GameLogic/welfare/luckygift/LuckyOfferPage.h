// What both lucky offers do alike: the countdown to their own end, and the price of their goods.
#pragma once

#include "GameLogic/ui/ChildPageBase.h"

namespace TzGame {

class Banner;

// The window closes when the offer ends while its page is shown. Call it whenever that is shown.
void CountDownOffer(ChildPageBase& page, Banner& banner, int endTime);

// The label stays as it is while the shop doesn't know the goods.
void ShowGoodsPrice(const TextHandle& label, uint32_t goodsId);

}  // namespace TzGame
