// The spring festival's skin, paid packs, week card and word exchange.
#include "GameProto/net/SpringFestivalMessages.h"
#include "standin/rules/DayTrack.h"
#include "standin/rules/WordExchange.h"
#include "standin/services/festival/SpringSkin.h"
#include "standin/services/level/ChapterMode.h"
#include "standin/services/shop/Charge.h"
#include "standin/services/social/Mail.h"

namespace StandIn {
namespace {

struct SpringFile {
  std::vector<net::CSNotifyXinChunLimitGiftCfg> packs;  // one for each skin, which take turns
  net::CSNotifyXinChunWeekCardCfg card;
  net::CSNotifyXinChunJiziCfg words;
  WordDrops wordDrops;
  STORED(SpringFile, packs, card, words, wordDrops)
};

const DataFile<SpringFile> kSpring("spring/festival");

constexpr auto kPacks = ResDef::ActivityType::ACTIVITY_TYPE_XINCHUN_LIMIT_GIFT;
constexpr auto kCard = ResDef::ActivityType::ACTIVITY_TYPE_XINCHUN_WEEK_CARD;
constexpr auto kSpringWords = ResDef::ActivityType::ACTIVITY_TYPE_XINCHUN_JIZI;

struct SpringSetting {
  uint32_t skin = 0;  // 0: the round's
  STORED(SpringSetting, skin)
};

struct WeekCard {
  uint32_t buyTime = 0;
  std::set<int> claimedDays;
  STORED(WeekCard, buyTime, claimedDays)
};

// Its days pass whether the role comes or not.
DayTrack DaysOf(const Player& player) {
  const WeekCard& card = ThisRound<WeekCard>(player, kCard);
  DayTrack days;
  if (card.buyTime != 0) days.dayCount = DayOf(player.Now()) - DayOf(card.buyTime) + 1;
  days.claimedDays = card.claimedDays;
  return days;
}

net::CSNotifyXinChunWeekCardData CardData(const Player& player) {
  const DayTrack days = DaysOf(player);
  const uint32_t buyTime = ThisRound<WeekCard>(player, kCard).buyTime;
  const Round round = RoundOf(player, kCard);
  net::CSNotifyXinChunWeekCardData message = {
      // Until when it can be bought, and then until when its days can be claimed.
      .EndTime = static_cast<int32_t>(buyTime != 0 ? round.graceEndTime : round.endTime),
      .NowDay = days.dayCount,
      .IsBuyWeekCard = buyTime != 0,
      .BuyWeekCardTime = buyTime};
  for (const auto& day : kSpring->card.ConfigList) {
    message.XinChunWeekCardList.push_back({day.Days, SignInStateOf(days.StateOf(static_cast<int>(day.Days)))});
  }
  return message;
}

net::CSXinChunWeekCardAwardRes ClaimCardDay(Player& player, const net::CSXinChunWeekCardAwardReq& request) {
  RequireOpenOrInGrace(player, kCard);
  const auto& days = kSpring->card.ConfigList;
  const auto& day = Require(FindIn(days, &net::CSXinChunWeekCardCfgEntry::Days, request.SignDay), "没有这一天");
  Require(ThisRound<WeekCard>(player, kCard).buyTime != 0, "请先购买周卡");
  DaysOf(player).Claim(request.SignDay);
  ThisRound<WeekCard>(player, kCard).claimedDays.insert(request.SignDay);
  return {.SignDay = request.SignDay, .BootyAwardList = player.Grant(day.BootyAwardList)};
}

void SendRestOfCard(Player& player, const WeekCard& card) {
  if (card.buyTime == 0) return;
  RewardList rest;
  for (const auto& day : kSpring->card.ConfigList) {
    if (!card.claimedDays.contains(static_cast<int>(day.Days))) Rewards::Add(rest, day.BootyAwardList);
  }
  SendLeftovers(player, "佳节周卡", rest);
}

bool IsPack(const PaidGoods& goods) {
  return std::ranges::any_of(kSpring->packs, [&goods](const auto& packs) {
    return FindIn(packs.GiftDataList, &net::CSXinChunLimitGiftCfgEntry::BagID, goods.GoodsID) != nullptr;
  });
}

bool IsCard(const PaidGoods& goods) { return goods.GoodsID == kSpring->card.BagID; }

void CheckOrder(const Player& player, const PaidGoods& goods) {
  if (IsPack(goods)) RequireOpen(player, kPacks);
  if (!IsCard(goods)) return;
  RequireOpen(player, kCard);
  Require(ThisRound<WeekCard>(player, kCard).buyTime == 0, "周卡已经购买");
}

void Deliver(Player& player, Payment& payment) {
  if (!IsPack(payment.goods) && !IsCard(payment.goods)) return;
  if (IsCard(payment.goods)) ThisRound<WeekCard>(player, kCard).buyTime = player.Now();
  TellReceipt<net::CSNotifyXinChunGiftBuySuccAward>(player, payment, std::exchange(payment.shown, {}));
}

template <class Message>
void SyncInSkin(Server& server, Message SpringFile::* part) {
  Sync<Message>(server, [part](const Player& player) {
    Message message = (*kSpring).*part;
    message.ActivityType = SpringSkin(player);
    return message;
  });
}

}  // namespace

uint32_t SpringSkin(const Player& player) {
  const uint32_t chosen = player.Shared<SpringSetting>().skin;
  if (chosen != 0) return chosen;
  const auto round = static_cast<size_t>(std::max(1, RoundOf(player, kPacks).number));
  return kSpring->packs[(round - 1) % kSpring->packs.size()].ActivityType;
}

void RegisterSpringFestivalService(Server& server) {
  OnGm(server, "springskin", [](Player& player, GmLine& line) {
    player.Shared<SpringSetting>().skin = static_cast<uint32_t>(line.Number(0));
  });

  Sync<net::CSNotifyXinChunLimitGiftCfg>(server, [](const Player& player) {
    const auto* packs = FindIn(kSpring->packs, &net::CSNotifyXinChunLimitGiftCfg::ActivityType, SpringSkin(player));
    return packs ? *packs : net::CSNotifyXinChunLimitGiftCfg{.ActivityType = SpringSkin(player)};
  });
  SyncInSkin(server, &SpringFile::card);
  Sync<net::CSNotifyXinChunWeekCardData>(server, CardData);
  SyncInSkin(server, &SpringFile::words);
  Sync<net::CSNotifyXinChunJiziData>(server, [](const Player& player) {
    return WordExchangeCounts<net::CSNotifyXinChunJiziData>(player, kSpringWords, kSpring->words.ConfigList);
  });
  ServeSynced<net::CSXinChunLimitGiftCfgReq>(server);
  ServeSynced<net::CSXinChunWeekCardCfgReq>(server);
  ServeSynced<net::CSXinChunJiziCfgReq>(server);

  Serve<net::CSXinChunWeekCardAwardReq>(server, ClaimCardDay);
  Serve<net::CSXinChunJiziExchangeReq>(server, [](Player& player, const net::CSXinChunJiziExchangeReq& request) {
    return ExchangeWords<net::CSXinChunJiziExchangeRes>(player, kSpringWords, kSpring->words.ConfigList,
                                                        request.DangWei);
  });
  OnGrace(server, kCard, [](const Player& player) { return ThisRound<WeekCard>(player, kCard).buyTime != 0; });
  OnRoundOver<WeekCard>(server, kCard, SendRestOfCard);
  OnGrace(server, kSpringWords,
          [](const Player& player) { return CanExchangeWords(player, kSpringWords, kSpring->words.ConfigList); });
  OnOrder(server, CheckOrder);
  OnPaid(server, Deliver);
  OnChapterEnded(server, [](Player& player, net::CSFinChapterRes& result) {
    DropWords(player, result, kSpringWords, WordsOf(kSpring->words.ConfigList), kSpring->wordDrops);
  });
  OnVeteran(server, [](Player& player) {
    for (const auto& [word, count] : {std::pair(42000, 3), {42001, 2}, {42002, 4}, {42003, 1}}) {
      player.GrantItem(word, count);
    }
  });
}

}  // namespace StandIn
