// The welfare centre's packs: for currencies, for an advert, and for money.
#include "GameProto/net/DailyGiftMessages.h"
#include "standin/Service.h"
#include "standin/rules/Calendar.h"
#include "standin/rules/Purchases.h"
#include "standin/services/shop/Adverts.h"
#include "standin/services/shop/Charge.h"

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

net::CSNotifyLevelLimitGiftData PackCounts(const Player& player) {
  const Purchases& purchases = ThisRound<Purchases>(player, kLimitedPacks);
  net::CSNotifyLevelLimitGiftData message;
  for (const auto& pack : kSuperGifts->limited.GiftDataList) {
    message.LevelLimitGiftList.push_back(
        {pack.DangWei, static_cast<uint32_t>(purchases.CountOf(player, pack.DangWei).total)});
  }
  return message;
}

net::CSLevelLimitGiftBuyRes BuyPack(Player& player, const net::CSLevelLimitGiftBuyReq& request) {
  RequireOpen(player, kLimitedPacks);
  const auto& packs = kSuperGifts->limited.GiftDataList;
  const auto& pack = Require(FindIn(packs, &net::CSLevelLimitGiftCfgEntry::DangWei, request.DangWei), "没有这份行囊");
  // A free one is also given while there is no advert to be watched for it.
  if (pack.CurrencyCnt == 0) TakeWatchedAdvert(player, ResDef::AdType::AD_TYPE_ACTIVITY);
  const Offer offer = {.id = pack.DangWei,
                       .rewards = pack.BootyAwardList,
                       .price = Rewards::Money(pack.CurrencyType, pack.CurrencyCnt),
                       .limit = static_cast<int>(pack.MaxBuyCnt)};
  return {.BootyAwardList = ThisRound<Purchases>(player, kLimitedPacks).Buy(player, offer)};
}

}  // namespace

void RegisterSuperGiftService(Server& server) {
  Sync<net::CSNotifyLevelLimitGiftCfg>(server, [](const Player&) { return kSuperGifts->limited; });
  Sync<net::CSNotifyLevelLimitGiftData>(server, PackCounts);
  Serve<net::CSLevelLimitGiftBuyReq>(server, BuyPack);

  // The shop counts and gives them.
  Sync<net::CSNotifyChaoZhiLiBaoActCfg>(server, [](const Player&) { return kSuperGifts->paid; });
  OnOrder(server, [](const Player& player, const PaidGoods& goods) {
    if (std::ranges::count(kSuperGifts->paid.GoodIDList, goods.GoodsID) > 0) RequireOpen(player, kPaidPacks);
  });
  OnVeteran(server, [](Player& player) {
    for (const auto& [pack, count] : {std::pair(102, 5), std::pair(103, 1)}) {
      ThisRound<Purchases>(player, kLimitedPacks).byId[pack] = {count, count, player.Now()};
    }
  });
}

}  // namespace StandIn
