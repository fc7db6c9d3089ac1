// Two offers for money whose contents are partly the player's choice: a gift, and a card that gives something on each
// of seven days.
#include <ranges>

#include "GameProto/net/LuckyGiftMessages.h"
#include "QorProtoBase/Find.h"
#include "standin/Service.h"
#include "standin/rules/Calendar.h"
#include "standin/rules/Thresholds.h"
#include "standin/services/shop/Charge.h"
#include "standin/services/shop/SinglePrices.h"
#include "standin/services/social/Mail.h"

namespace StandIn {
namespace {

// Keeps the player's choices for each offer in its round and turns them into rewards through
// ContentOf, which sees fixed and optional slots alike. An order passes only when a content is
// found for every slot, so payment can rely on it. The gift is granted on payment and can be
// bought several times; the card only notes its first day then, and its days are taken one by one
// with TakeCardDay. What is left of a card is mailed when its round is over.
struct LuckyOfferFile {
  net::CSNotifyLuckyGiftCfg gift;
  net::CSNotifyLuckyWeekCardCfg card;
  STORED(LuckyOfferFile, gift, card)
};

const DataFile<LuckyOfferFile> kLuckyOffers("luckygift/offers");

constexpr auto kLuckyGift = ResDef::ActivityType::ACTIVITY_TYPE_LUCKY_GIFT;
constexpr auto kLuckyCard = ResDef::ActivityType::ACTIVITY_TYPE_LUCKY_WEEK_CARD;
constexpr const char* kUnchosen = "请先选好每一份自选奖励";

struct LuckyGiftRound {
  int bought = 0;
  std::map<uint32_t, uint32_t> choices;  // by box
  STORED(LuckyGiftRound, bought, choices)
};

// firstDay is a day number as DayOf gives it, and the day of the card is derived from it. taken
// and choices use the card's own days, which start at 1.
struct LuckyCardRound {
  int firstDay = 0;  // 0: not bought
  std::set<int> taken;
  std::map<uint32_t, uint32_t> choices;  // by day
  STORED(LuckyCardRound, firstDay, taken, choices)
};

int CardDays() { return static_cast<int>(kLuckyOffers->card.CardList.size()); }

// The last second in which it can be bought or, once it is, used.
uint32_t CardEndTime(const Player& player) {
  const Round round = RoundOf(player, kLuckyCard);
  if (!round.isOpen) return 0;
  const bool isBought = ThisRound<LuckyCardRound>(player, kLuckyCard).firstDay != 0;
  return round.endTime - 1 - (isBought ? 0 : (CardDays() - 1) * kDay);
}

// The day of purchase is day 1: bought on day 100, the card is at 102 - 100 + 1 = 3 on day 102. It
// stays at the last day afterwards and is 0 while there is no card.
int CardDayOf(const Player& player) {
  const int firstDay = ThisRound<LuckyCardRound>(player, kLuckyCard).firstDay;
  return firstDay != 0 ? std::min(DayOf(player.Now()) - firstDay + 1, CardDays()) : 0;
}

net::CSNotifyLuckyWeekCardCfg LuckyCardTerms(const Player&) {
  net::CSNotifyLuckyWeekCardCfg terms = kLuckyOffers->card;
  int64_t worth = 0;  // at least, whatever he chooses
  for (const auto& day : terms.CardList) {
    const auto worthOf = [](const auto& content) { return SinglePrices::OfShops().Of(content.BootyList); };
    // The cheapest content of each day is added, so the advertised percentage holds for any
    // choice. A day needs at least one content, as there is no least value of nothing.
    worth += std::ranges::min(day.BootyData | std::views::transform(worthOf));
  }
  terms.RebateValue = PercentOfPrice(*FindPaidGoods(terms.GoodID), worth);
  return terms;
}

net::CSNotifyLuckyGiftData LuckyGiftState(const Player& player) {
  const Round round = RoundOf(player, kLuckyGift);
  const LuckyGiftRound& state = ThisRound<LuckyGiftRound>(player, kLuckyGift);
  net::CSNotifyLuckyGiftData message = {.ActEndTime = round.isOpen ? static_cast<int32_t>(round.endTime - 1) : 0,
                                        .BuyCnt = state.bought};
  for (const auto& [box, content] : state.choices) message.OptBoxData.push_back({box, content});
  return message;
}

net::CSNotifyLuckyWeekCardData LuckyCardState(const Player& player) {
  const LuckyCardRound& state = ThisRound<LuckyCardRound>(player, kLuckyCard);
  net::CSNotifyLuckyWeekCardData message = {.ActEndTime = static_cast<int32_t>(CardEndTime(player)),
                                            .NowDay = CardDayOf(player),
                                            .IsBuyWeekCard = state.firstDay != 0};
  for (const int day : state.taken) message.AwardList.push_back(day);
  for (const auto& [day, content] : state.choices) message.OptBoxData.push_back({day, content});
  return message;
}

// Null for a choice that was not made.
const RewardList* ContentOf(const auto& slot, bool isOptional, const std::map<uint32_t, uint32_t>& choices,
                            uint32_t key) {
  // A slot without a choice always gives its first content, so choices are not looked at and
  // further contents have no effect.
  if (!isOptional) return &slot.BootyData[0].BootyList;
  const auto choice = choices.find(key);
  if (choice == choices.end()) return nullptr;
  const auto isChosen = [choice](const auto& content) { return content.BootyID == choice->second; };
  // The choice is stored as an id and looked up anew each time. If the offer no longer has that id
  // the result is null, the same as for no choice.
  const auto* content = FindIf(slot.BootyData, isChosen);
  return content != nullptr ? &content->BootyList : nullptr;
}

// Gathers the boxes' contents, or refuses at the first box without a valid choice. It serves both
// as the check before an order and as the source of the delivery.
RewardList GiftContents(const Player& player) {
  const LuckyGiftRound& state = ThisRound<LuckyGiftRound>(player, kLuckyGift);
  RewardList contents;
  for (const auto& box : kLuckyOffers->gift.ItemBoxList) {
    Rewards::Add(contents, Require(ContentOf(box, box.ItemBoxType == 1, state.choices, box.ItemBoxID), kUnchosen));
  }
  return contents;
}

const RewardList& CardContent(const Player& player, const net::CSLuckyWeekCardCfgEntry& day) {
  const LuckyCardRound& state = ThisRound<LuckyCardRound>(player, kLuckyCard);
  return Require(ContentOf(day, day.IsOptional == 1, state.choices, static_cast<uint32_t>(day.Day)), kUnchosen);
}

// Lets only ids that the slot really lists into choices, since they come from the request; fixed
// slots take none.
void RequireOffered(const auto& slot, bool isOptional, uint32_t contentId) {
  Require(isOptional, "这份奖励不能更换");
  Require(std::ranges::any_of(slot.BootyData, [=](const auto& content) { return content.BootyID == contentId; }),
          "没有这件奖励");
}

void ChooseForGift(Player& player, const net::CSChangeLuckyGiftReq& request) {
  RequireOpen(player, kLuckyGift);
  const auto& boxes = kLuckyOffers->gift.ItemBoxList;
  const auto& box = Require(FindIn(boxes, &net::CSLuckyGiftItemBoxEntry::ItemBoxID, request.ItemBoxID), "没有这个格位");
  RequireOffered(box, box.ItemBoxType == 1, request.BootyID);
  // A later choice replaces the earlier one. Choices are not cleared by a purchase, so they hold
  // for the next gift too.
  ThisRound<LuckyGiftRound>(player, kLuckyGift).choices[request.ItemBoxID] = request.BootyID;
}

const net::CSLuckyWeekCardCfgEntry& RequireCardDay(int64_t day) {
  return Require(FindIn(kLuckyOffers->card.CardList, &net::CSLuckyWeekCardCfgEntry::Day, day), "没有这一天");
}

void ChooseForCard(Player& player, const net::CSChangeLuckyWeekCardReq& request) {
  RequireOpen(player, kLuckyCard);
  const auto& day = RequireCardDay(request.Day);
  RequireOffered(day, day.IsOptional == 1, request.BootyID);
  LuckyCardRound& state = ThisRound<LuckyCardRound>(player, kLuckyCard);
  // A day's choice can be changed even after the purchase, but not once its reward was taken.
  Require(!state.taken.contains(day.Day), "奖励已经领取过了");
  state.choices[request.Day] = request.BootyID;
}

// Days can be taken late and in any order, as long as the card has reached them: on day 3, days 1,
// 2 and 3 are open. Nothing has to be taken on its own day.
net::CSLuckyWeekCardAwardRes TakeCardDay(Player& player, const net::CSLuckyWeekCardAwardReq& request) {
  RequireOpen(player, kLuckyCard);
  const auto& day = RequireCardDay(request.Day);
  // Also turns away those without a card, whose day is 0.
  Require(CardDayOf(player) >= day.Day, "还没有到这一天");
  // Looked up before the day is put into taken, so a missing choice ends the request with the day
  // still open.
  const RewardList content = CardContent(player, day);
  Require(ThisRound<LuckyCardRound>(player, kLuckyCard).taken.insert(day.Day).second, "奖励已经领取过了");
  return {.BootyAwardList = player.Grant(content)};
}

// Refuses before any money is paid what DeliverLuckyGoods could not carry out. Goods that are
// neither offer pass through untouched.
void CheckLuckyOrder(const Player& player, const PaidGoods& goods) {
  if (goods.GoodsID == kLuckyOffers->gift.GoodID) {
    RequireOpen(player, kLuckyGift);
    Require(std::cmp_less(ThisRound<LuckyGiftRound>(player, kLuckyGift).bought, kLuckyOffers->gift.LimitBuyCnt),
            "购买次数已用完");
    // Called for its refusals alone; the contents are put together again on delivery.
    GiftContents(player);
  }
  if (goods.GoodsID == kLuckyOffers->card.GoodID) {
    // Stands in for RequireOpen as well, because a closed round has the end time 0.
    Require(CardEndTime(player) >= player.Now(), "本期周卡已停售");
    Require(ThisRound<LuckyCardRound>(player, kLuckyCard).firstDay == 0, "周卡已经在手");
    // Each day must have its content chosen before the card is sold, even though it can be changed
    // later.
    for (const auto& day : kLuckyOffers->card.CardList) CardContent(player, day);
  }
}

void DeliverLuckyGoods(Player& player, Payment& payment) {
  if (payment.goods.GoodsID == kLuckyOffers->gift.GoodID) {
    ++ThisRound<LuckyGiftRound>(player, kLuckyGift).bought;
    // The contents are built from the choices as they stand at payment, and the receipt tells what
    // Grant gave.
    TellReceipt<net::CSNotifyLuckyGiftBuySuccAward>(player, payment, player.Grant(GiftContents(player)));
  }
  if (payment.goods.GoodsID == kLuckyOffers->card.GoodID) {
    // Nothing of the seven days is granted here; setting firstDay makes the card bought and opens
    // its day 1 at once.
    ThisRound<LuckyCardRound>(player, kLuckyCard).firstDay = DayOf(player.Now());
  }
}

// It is sold only with all of its choices made. For one that is no longer offered he gets another.
void SendRestOfLuckyCard(Player& player, const LuckyCardRound& card) {
  if (card.firstDay == 0) return;
  RewardList rest;
  for (const auto& day : kLuckyOffers->card.CardList) {
    // Reads the choices of the card it was given and not those of ThisRound, since the round in
    // question is already over.
    const RewardList* content = ContentOf(day, day.IsOptional == 1, card.choices, static_cast<uint32_t>(day.Day));
    // Days that were not reached are sent as well: with days 1 and 2 taken, the mail holds days 3
    // to 7.
    if (!card.taken.contains(day.Day)) Rewards::Add(rest, content ? *content : day.BootyData[0].BootyList);
  }
  SendLeftovers(player, "鸿福周卡", rest);
}

}  // namespace

void RegisterLuckyOfferService(Server& server) {
  Sync<net::CSNotifyLuckyGiftCfg>(server, [](const Player&) { return kLuckyOffers->gift; });
  Sync<net::CSNotifyLuckyGiftData>(server, LuckyGiftState);
  Sync<net::CSNotifyLuckyWeekCardCfg>(server, LuckyCardTerms);
  Sync<net::CSNotifyLuckyWeekCardData>(server, LuckyCardState);
  Serve<net::CSChangeLuckyGiftReq>(server, ChooseForGift);
  Serve<net::CSChangeLuckyWeekCardReq>(server, ChooseForCard);
  Serve<net::CSLuckyWeekCardAwardReq>(server, TakeCardDay);
  OnOrder(server, CheckLuckyOrder);
  OnPaid(server, DeliverLuckyGoods);
  // Only the card needs this, as the gift is handed over in full on payment.
  OnRoundOver<LuckyCardRound>(server, kLuckyCard, SendRestOfLuckyCard);
  // He has had the card for two days, and one box of the gift is still empty.
  OnVeteran(server, [](Player& player) {
    const auto contentOf = [](const auto& slot, size_t index) { return slot.BootyData[index].BootyID; };
    LuckyGiftRound& gift = ThisRound<LuckyGiftRound>(player, kLuckyGift);
    // Box 2 is taken to be the second of the list, so its id and its place have to agree in the
    // data.
    gift.choices[2] = contentOf(kLuckyOffers->gift.ItemBoxList[1], 0);
    LuckyCardRound& card = ThisRound<LuckyCardRound>(player, kLuckyCard);
    // Two days back makes today day 3; with day 1 taken, days 2 and 3 are ready.
    card.firstDay = DayOf(player.Now()) - 2;
    card.taken = {1};
    for (const auto& day : kLuckyOffers->card.CardList) {
      // Takes the second content, so an optional day must offer at least two.
      if (day.IsOptional == 1) card.choices[static_cast<uint32_t>(day.Day)] = contentOf(day, 1);
    }
  });
}

}  // namespace StandIn
