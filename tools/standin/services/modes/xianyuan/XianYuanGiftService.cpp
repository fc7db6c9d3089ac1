// The gifts that the XianYuan sells in the first days of each round.
#include "GameProto/Params.h"
#include "GameProto/ResDef/XianYuanGiftConfig.h"
#include "GameProto/ResDef/XianYuanParam.h"
#include "GameProto/net/XianYuanMessages.h"
#include "standin/Service.h"
#include "standin/play/Sync.h"
#include "standin/rules/Calendar.h"
#include "standin/rules/Purchases.h"

namespace StandIn {
namespace {

using namespace ResDef;
using enum XianYuanParam;

// Sells the gifts of the XianYuan activity while its gift period lasts, one of a kind to a role in
// a round. Both the sale and the pushed state take their deadline from GiftsEnd, so the time that
// a client is told is the one that BuyGift enforces. Purchases belong to the current round, and
// GiftsTaken reads the same record that BuyGift writes.
constexpr auto kGiftActivity = ActivityType::ACTIVITY_TYPE_XIANYUAN;

uint32_t GiftsEnd(const Player& player) {
  const Round round = RoundOf(player, kGiftActivity);
  // The round's own end cuts the period short: opened at 1000 with a duration of 500, gifts end at
  // 1500, but at 1200 if the round ends then. The end itself is already too late to buy.
  return std::min(round.openTime + IntParam(XIANYUAN_PARAM_GIFT_DURATION_TIME), round.endTime);
}

net::CSXianYuanBuyGiftRes BuyGift(Player& player, const net::CSXianYuanBuyGiftReq& request) {
  const auto& gift = Require(Table<XianYuanGiftConfig>().Find(request.GiftID), "没有这份礼包");
  Require(player.Now() < GiftsEnd(player), "礼包已经收起");
  ThisRound<Purchases>(player, kGiftActivity).Record(player, {.id = request.GiftID, .limit = 1});
  player.Pay(gift.MoneyType, gift.MoneyCnt);
  return {.BootyAwardList = player.GrantBooty(gift.BootyID)};
}

net::CSNotifyXianYuanGiftCfg GiftsOnOffer(const Player& player) {
  net::CSNotifyXianYuanGiftCfg offers;
  for (const XianYuanGiftConfig& gift : Table<XianYuanGiftConfig>()) {
    // Both bounds belong to the range: a gift for levels 10 to 20 is offered at 10 and at 20.
    if (std::cmp_less(player.Base().Level, gift.MinLevel) || std::cmp_greater(player.Base().Level, gift.MaxLevel))
      continue;
    Dice certain(1);  // all rows of a gift fall for sure
    offers.CfgList.push_back({gift.GiftID, static_cast<uint32_t>(gift.MoneyType), gift.MoneyCnt,
                              Rewards::Roll(gift.BootyID, player.Base().Level, certain)});
  }
  return offers;
}

net::CSNotifyXianYuanGiftData GiftsTaken(const Player& player) {
  net::CSNotifyXianYuanGiftData taken = {.GiftEndTime = GiftsEnd(player)};
  for (const auto& [id, count] : ThisRound<Purchases>(player, kGiftActivity).byId) {
    taken.BuyGiftList.push_back(static_cast<uint32_t>(id));
  }
  return taken;
}

}  // namespace

void RegisterXianYuanGiftService(Server& server) {
  Sync<net::CSNotifyXianYuanGiftCfg>(server, GiftsOnOffer);
  Sync<net::CSNotifyXianYuanGiftData>(server, GiftsTaken);
  Serve<net::CSXianYuanBuyGiftReq>(server, BuyGift);
}

}  // namespace StandIn
