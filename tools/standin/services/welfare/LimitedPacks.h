// Packs that are sold a limited number of times, for a currency or for nothing. The welfare centre and the festival
// each have some, on messages of their own: `packs` is the GiftDataList of those.
#pragma once

#include "standin/Service.h"
#include "standin/rules/Calendar.h"
#include "standin/rules/Purchases.h"
#include "standin/services/shop/Adverts.h"

namespace StandIn {

template <class Message, class Packs>
Message PackCounts(const Player& player, ResDef::ActivityType activity, const Packs& packs) {
  const Purchases& purchases = ThisRound<Purchases>(player, activity);
  Message message;
  for (const auto& pack : packs) {
    const int count = purchases.CountOf(player, pack.DangWei).total;
    message.LevelLimitGiftList.push_back({pack.DangWei, static_cast<uint32_t>(count)});
  }
  return message;
}

template <class Packs>
RewardList BuyLimitedPack(Player& player, ResDef::ActivityType activity, const Packs& packs, uint32_t packId) {
  RequireOpen(player, activity);
  const auto& pack = Require(FindIn(packs, &Packs::value_type::DangWei, packId), "没有这份行囊");
  // A free one is also given while there is no advert to be watched for it.
  if (pack.CurrencyCnt == 0) TakeWatchedAdvert(player, ResDef::AdType::AD_TYPE_ACTIVITY);
  const Offer offer = {.id = pack.DangWei,
                       .rewards = pack.BootyAwardList,
                       .price = Rewards::Money(pack.CurrencyType, pack.CurrencyCnt),
                       .limit = static_cast<int>(pack.MaxBuyCnt)};
  return ThisRound<Purchases>(player, activity).Buy(player, offer);
}

}  // namespace StandIn
