// The spring festival's wishes: what is wished for on one day is received on a later one. The gifts for login days.
#include "GameProto/net/SpringWishMessages.h"
#include "standin/Service.h"
#include "standin/rules/Calendar.h"
#include "standin/rules/DayTrack.h"
#include "standin/rules/Purchases.h"
#include "standin/services/festival/SpringSkin.h"
#include "standin/services/social/Mail.h"

namespace StandIn {
namespace {

using net::SpringWishStage;

struct WishFile {
  net::CSXinChunWishAwardCfg options;
  net::CSXinChunWishCumuGiftCfgRes loginGifts;
  STORED(WishFile, options, loginGifts)
};

const DataFile<WishFile> kWishes("spring/wish");

constexpr auto kWish = ResDef::ActivityType::ACTIVITY_TYPE_XINCHUN_WISH;

struct WishRound {
  // The wish that has not been received yet. Days are counted from the activity's first.
  int day = 0;
  std::vector<int> optionIds;
  bool hasRecharged = false;
  int lastGiftDay = 0;
  STORED(WishRound, day, optionIds, hasRecharged, lastGiftDay)
};

SpringWishStage StageOf(const Player& player) {
  const WishRound& wish = ThisRound<WishRound>(player, kWish);
  if (wish.optionIds.empty()) return SpringWishStage::NoWish;
  return wish.day < RoundOf(player, kWish).day ? SpringWishStage::Ready : SpringWishStage::Wished;
}

const net::CSXinChunWishAwardEntry* OptionWith(int id) {
  return FindIn(kWishes->options.AwardList, &net::CSXinChunWishAwardEntry::BootyID, id);
}

net::CSXinChunWishAwardData WishData(const Player& player) {
  const Round round = RoundOf(player, kWish);
  const WishRound& wish = ThisRound<WishRound>(player, kWish);
  net::CSXinChunWishAwardData message = {.EndTime = static_cast<int32_t>(round.endTime),
                                         .WishDay = round.day,
                                         .LastWishDay = wish.day,
                                         .IsCharge = wish.hasRecharged,
                                         .IsReveive = static_cast<int32_t>(StageOf(player)),
                                         .LoginDay = ThisRound<DayTrack>(player, kWish).dayCount,
                                         .LastBuyCumuDay = wish.lastGiftDay};
  if (!wish.optionIds.empty()) {
    net::CSXinChunWishAwardDataEntry entry = {.Day = static_cast<uint32_t>(wish.day)};
    for (const int id : wish.optionIds) {
      if (const auto* option = OptionWith(id)) entry.OptData.push_back(*option);
    }
    message.AwardDataList.push_back(entry);
  }
  for (const auto& [day, count] : ThisRound<Purchases>(player, kWish).byId) {
    message.CumuBootyData.push_back({static_cast<int32_t>(day)});
  }
  return message;
}

void MakeWish(Player& player, const net::CSChangeWishAwardReq& request) {
  const Round round = RequireOpen(player, kWish);
  Require(request.Day == round.day, "这一天已经过去");
  Require(StageOf(player) != SpringWishStage::Ready, "请先收下昨日的心愿");
  std::vector<int> ids;
  for (const auto& chosen : request.BootyList) {
    const int id = Require(OptionWith(static_cast<int>(chosen.BootyID)), "没有这项心愿").BootyID;
    Require(std::ranges::count(ids, id) == 0, "每样只可许一次");
    ids.push_back(id);
  }
  Require(std::cmp_equal(ids.size(), kWishes->options.AwardLimitCnt), "心愿数目不符");
  WishRound& wish = ThisRound<WishRound>(player, kWish);
  wish.day = round.day;
  wish.optionIds = ids;
}

RewardList WishedIn(const WishRound& wish) {
  RewardList rewards;
  for (const int id : wish.optionIds) {
    if (const auto* option = OptionWith(id)) Rewards::Add(rewards, option->BootyAwardList);
  }
  return Rewards::Times(rewards, wish.hasRecharged ? 2 : 1);
}

net::CSReceiveWishAwardRes ReceiveWish(Player& player, const net::CSReceiveWishAwardReq&) {
  RequireOpenOrInGrace(player, kWish);
  Require(StageOf(player) == SpringWishStage::Ready, "尚无可收取的心愿");
  WishRound& wish = ThisRound<WishRound>(player, kWish);
  const RewardList rewards = WishedIn(wish);
  wish.optionIds.clear();
  return {.BootyAwardList = player.Grant(rewards)};
}

net::CSBuyXinChunWishCumuGiftRes BuyLoginGift(Player& player, const net::CSBuyXinChunWishCumuGiftReq& request) {
  RequireOpen(player, kWish);
  const auto& gifts = kWishes->loginGifts.CumuGiftCfg;
  const auto& gift = Require(FindIn(gifts, &net::CSCumuGiftEntryCfg::Day, request.Day), "没有这份贺礼");
  Require(ThisRound<DayTrack>(player, kWish).dayCount >= gift.Day, "累计登录天数不足");
  const Offer offer = {.id = gift.Day,
                       .rewards = gift.BootyAwardList,
                       .price = Rewards::Money(gift.CurrencyType, gift.CurrencyCnt),
                       .limit = 1};
  ThisRound<WishRound>(player, kWish).lastGiftDay = gift.Day;
  return {.BootyAwardList = ThisRound<Purchases>(player, kWish).Buy(player, offer)};
}

}  // namespace

void RegisterSpringWishService(Server& server) {
  Sync<net::CSXinChunWishAwardCfg>(server, [](const Player& player) {
    net::CSXinChunWishAwardCfg options = kWishes->options;
    options.ActivityType = SpringSkin(player);
    options.WishDay = static_cast<uint32_t>(RoundOf(player, kWish).day);
    return options;
  });
  Sync<net::CSXinChunWishAwardData>(server, WishData);
  ServeSynced<net::CSXinChunWishAwardCfgReq>(server);
  Serve<net::CSXinChunWishCumuGiftCfgReq>(server, [](Player&, const auto&) { return kWishes->loginGifts; });
  Serve<net::CSChangeWishAwardReq>(server, MakeWish);
  Serve<net::CSReceiveWishAwardReq>(server, ReceiveWish);
  Serve<net::CSBuyXinChunWishCumuGiftReq>(server, BuyLoginGift);

  OnGrace(server, kWish, [](const Player& player) { return !ThisRound<WishRound>(player, kWish).optionIds.empty(); });
  OnRoundOver<WishRound>(server, kWish,
                         [](Player& player, const WishRound& wish) { SendLeftovers(player, "许愿", WishedIn(wish)); });
  OnTick(server, [](Player& player) {
    if (RoundOf(player, kWish).isOpen) ThisRound<DayTrack>(player, kWish).Mark(player);
  });
  OnDeed(server, [](Player& player, const Deed& deed) {
    if (deed.kind == Deed::kRecharged && RoundOf(player, kWish).isOpen) {
      ThisRound<WishRound>(player, kWish).hasRecharged = true;
    }
  });
}

}  // namespace StandIn
