// The welfare centre's packs: for currencies, for an advert, and for money.
#include "GameProto/net/DailyGiftMessages.h"
#include "standin/services/shop/Charge.h"
#include "standin/services/shop/SinglePrices.h"
#include "standin/services/welfare/LimitedPacks.h"

namespace StandIn {
namespace {

struct SuperGiftFile {
  net::CSNotifyLevelLimitGiftCfg limited;
  net::CSNotifyChaoZhiLiBaoActCfg paid;
  STORED(SuperGiftFile, limited, paid)
};

const DataFile<SuperGiftFile> kSuperGifts("welfare/superGifts");

constexpr auto kLimitedPacks = ResDef::ActivityType::ACTIVITY_TYPE_LEVEL_LIMIT_GIFT;
constexpr auto kPaidPacks = ResDef::ActivityType::ACTIVITY_TYPE_CHAOZHILIBAO;

net::CSNotifyLevelLimitGiftCfg LimitedPackTerms(const Player&) {
  // A copy, because the discounts below are worked out for the message and the loaded file has to
  // stay as it is.
  net::CSNotifyLevelLimitGiftCfg terms = kSuperGifts->limited;
  for (auto& pack : terms.GiftDataList) {
    const int64_t formerPrice = SinglePrices::OfShops().Of(pack.BootyAwardList, pack.CurrencyType);
    // Adding 9 before the whole-number division rounds the percentage up to tenths: 60 becomes 69
    // / 10 = 6, while 61 becomes 70 / 10 = 7.
    pack.Discount = static_cast<uint32_t>(PercentLeft(pack.CurrencyCnt, static_cast<double>(formerPrice)) + 9) / 10;
  }
  return terms;
}

}  // namespace

void RegisterSuperGiftService(Server& server) {
  Sync<net::CSNotifyLevelLimitGiftCfg>(server, LimitedPackTerms);
  Sync<net::CSNotifyLevelLimitGiftData>(server, [](const Player& player) {
    // The counts shown here and the purchases below use the same activity and the same list, so
    // the client sees the state that a purchase is judged by.
    return PackCounts<net::CSNotifyLevelLimitGiftData>(player, kLimitedPacks, kSuperGifts->limited.GiftDataList);
  });
  Serve<net::CSLevelLimitGiftBuyReq>(
      server, [](Player& player, const net::CSLevelLimitGiftBuyReq& request) -> net::CSLevelLimitGiftBuyRes {
        const auto& packs = kSuperGifts->limited.GiftDataList;
        // DangWei comes straight from the client; BuyLimitedPack gets the whole list along with it
        // to find the pack.
        return {.BootyAwardList = BuyLimitedPack(player, kLimitedPacks, packs, request.DangWei)};
      });

  // The shop counts and gives them.
  Sync<net::CSNotifyChaoZhiLiBaoActCfg>(server, [](const Player&) { return kSuperGifts->paid; });
  OnOrder(server, [](const Player& player, const PaidGoods& goods) {
    // Goods that are not in the list pass without a check, so this handler leaves the orders of
    // other features alone.
    if (std::ranges::count(kSuperGifts->paid.GoodIDList, goods.GoodsID) > 0) RequireOpen(player, kPaidPacks);
  });
  OnVeteran(server, [](Player& player) {
    for (const auto& [pack, count] : {std::pair(102, 5), std::pair(103, 1)}) {
      // The counts are set and not added to: pack 102 stands at 5 and pack 103 at 1, however often
      // this runs in a round. Nothing is charged or granted for them.
      ThisRound<Purchases>(player, kLimitedPacks).byId[pack] = {count, count, player.Now()};
    }
  });
}

}  // namespace StandIn
