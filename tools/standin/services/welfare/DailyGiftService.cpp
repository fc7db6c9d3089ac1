// The gift of each day of a festival, which can be bought until midnight.
#include "GameProto/net/CSNotifyDailyBuyActData.h"
#include "standin/Service.h"
#include "standin/rules/Calendar.h"
#include "standin/services/shop/Charge.h"

namespace StandIn {
namespace {

// Picks one paid goods id by the day of the festival's round and ties three hooks to it. The sync
// tells the client which id is on sale and whether it was bought, the order hook refuses a wrong
// day or a second purchase, and the payment hook counts the purchase. They share one counter, kept
// per day under kDailyGiftBought, so a new day starts again from zero.
const DataFile<std::vector<int64_t>> kDailyGifts("offers/dailyGifts");

constexpr auto kFestivalGift = ResDef::ActivityType::ACTIVITY_TYPE_FESTIVAL_ACTIVITY_GIFT;
constexpr const char* kDailyGiftBought = "daily gift bought";

// 0 outside the festival.
int64_t GiftOfToday(const Player& player) {
  const Round round = RoundOf(player, kFestivalGift);
  // Days count from 1: with three ids in the list, day 3 reads index 2, while day 4 or a closed
  // round gives 0. The length is tested before the index is used.
  const bool hasGift = round.isOpen && std::cmp_less_equal(round.day, kDailyGifts->size());
  return hasGift ? (*kDailyGifts)[round.day - 1] : 0;
}

bool IsDailyGift(const PaidGoods& goods) { return std::ranges::count(*kDailyGifts, int64_t{goods.GoodsID}) > 0; }

std::optional<net::CSNotifyDailyBuyActData> DailyGiftData(const Player& player) {
  const int64_t goodsId = GiftOfToday(player);
  if (goodsId == 0) return std::nullopt;
  return net::CSNotifyDailyBuyActData{.TodayGoodID = static_cast<int32_t>(goodsId),
                                      .TodayBuy = player.Count(Period::Day, kDailyGiftBought) > 0,
                                      .TodayEndTime = StartOfDay(DayOf(player.Now()) + 1)};
}

}  // namespace

void RegisterDailyGiftService(Server& server) {
  Sync<net::CSNotifyDailyBuyActData>(server, DailyGiftData);
  OnOrder(server, [](const Player& player, const PaidGoods& goods) {
    if (!IsDailyGift(goods)) return;
    // A listed id still fails here on another day; outside the festival GiftOfToday is 0, which
    // matches no listed gift.
    Require(std::cmp_equal(goods.GoodsID, GiftOfToday(player)), "这份赠礼只在当日出售");
    Require(player.Count(Period::Day, kDailyGiftBought) == 0, "今日已经购买");
  });
  // The gift's window shows the rewards itself.
  OnPaid(server, [](Player& player, Payment& payment) {
    if (!IsDailyGift(payment.goods)) return;
    ++player.Count(Period::Day, kDailyGiftBought);
    // Empties shown in the same step, so that the rewards are left in told alone.
    payment.told = std::exchange(payment.shown, {});
  });
}

}  // namespace StandIn
