/*
 * Turns one configured offer into a Gift row: so many fireworks for a price, with a button that
 * sends the purchase. The offer holds just a number, so the caller supplies the item id, which
 * serves for both the award and the icon.
 */
#include "GameLogic/festival/fireworks/FireworksOffer.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/names/PriceIcon.h"
#include "GameLogic/festival/fireworks/FireworksNetMgr.h"
#include "GameProto/ResDef/BootyItemType.h"
#include "GameProto/net/CSYanHuaBuyItemCfgEntry.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/FestivalTexts.h"

namespace TzGame {

Gift FireworksOffer(const net::CSYanHuaBuyItemCfgEntry& offer, uint32_t fireworksItemId) {
  const net::CSBootyAwardItem fireworks = {
      .AwardItemType = static_cast<int32_t>(ResDef::BootyItemType::BOOTY_ITEM_TYPE_GOODS),
      .AwardItemID = static_cast<int32_t>(fireworksItemId),
      .AwardItemCnt = static_cast<int32_t>(offer.BuyCnt)};
  // The buy handler copies the count, because the offer is only a reference and the row may be
  // pressed after it is gone.
  return {.title = Tr(TextDefine::ID_LABEL_FIREWORKS_NUM, offer.BuyCnt),
          .awards = {.AwardItem = {fireworks}},
          .icon = PriceIconName(fireworksItemId),
          .cost = Cost::Money(offer.MoneyType, offer.MoneyCnt),
          .activity = ResDef::ActivityType::ACTIVITY_TYPE_YANHUA,
          .overTip = TextDefine::ID_LABEL_FIREWORKS_ACTIVITY_FINISH,
          .buy = [count = offer.BuyCnt] { FireworksNetMgr::YanHuaActBuyItemReq(count); }};
}

}  // namespace TzGame
