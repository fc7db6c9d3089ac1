// The theme event: tasks, gifts for money and for currencies, and a rank of points.
#include "GameProto/net/ThemeActivityMessages.h"
#include "standin/Service.h"
#include "standin/rules/Calendar.h"
#include "standin/rules/Purchases.h"
#include "standin/rules/TaskList.h"
#include "standin/services/shop/AreaPrice.h"
#include "standin/services/shop/LimitedGoods.h"
#include "standin/services/social/AmountRanks.h"
#include "standin/services/social/Mail.h"

namespace StandIn {
namespace {

struct ThemeFile {
  std::string name;
  uint32_t rules = 0;
  std::vector<Task> tasks;
  std::vector<net::CSThemeActGiftCfgEntry> paid;  // goods of paidGoods.json; what they hold and cost stands there
  std::vector<net::CSThemeActConsumeGiftCfgEntry> gifts;
  STORED(ThemeFile, name, rules, tasks, paid, gifts)
};

const DataFile<ThemeFile> kTheme("theme/event");

constexpr auto kThemeEvent = ResDef::ActivityType::ACTIVITY_TYPE_THEME_ACT;

// Puts the data file together with what other tables know: name, price and content of the paid
// gifts come from the goods, the rank rewards from the bands of the theme rank.
net::CSNotifyThemeActCfg ThemeConfig(const Player&) {
  net::CSNotifyThemeActCfg message = {.ThemeName = kTheme->name, .RuleTextID = kTheme->rules};
  for (const Task& task : kTheme->tasks) {
    message.TaskCfgList.push_back(
        {static_cast<uint32_t>(task.id), task.text, task.rewards, static_cast<uint32_t>(task.goal)});
  }
  // Taken by value, because the loop fills in fields of the entry and the data file must stay as
  // it was read.
  for (net::CSThemeActGiftCfgEntry gift : kTheme->paid) {
    // A paid gift in the data file whose GoodID is not among the goods makes the whole message
    // fail as a fault of the server.
    const PaidGoods& goods = Require(FindPaidGoods(gift.GoodID), Refusal::ServerFault);
    gift.GiftName = goods.Name;
    gift.SalePrice = PriceInArea(goods.Price);
    gift.BootyAwardList = goods.BootyList;
    message.GiftCfgList.push_back(gift);
  }
  for (const auto& gift : kTheme->gifts) message.ConsumeGiftCfgList.push_back(gift);
  for (const PlaceBand& band : BandsOf(net::CSRankIDCommonList::RANKID_PLAYER_THEME_ACT)) {
    message.RankCfgList.push_back({static_cast<uint32_t>(band.best), static_cast<uint32_t>(band.worst),
                                   static_cast<uint32_t>(band.minimum), band.rewards});
  }
  return message;
}

// Paid gifts and gifts for currencies are counted in the same Purchases of the round, by id alone,
// so a GoodID must not equal a GiftID in the data file.
uint32_t TimesBought(const Player& player, uint32_t giftId) {
  return static_cast<uint32_t>(ThisRound<Purchases>(player, kThemeEvent).CountOf(player, giftId).total);
}

// Sends the full lists each time, with an entry for each task and gift of the data file, whether
// or not the player has touched it.
net::CSNotifyThemeActData ThemeData(const Player& player) {
  const TaskList& tasks = ThisRound<TaskList>(player, kThemeEvent);
  net::CSNotifyThemeActData message = {.IsAll = 1};
  for (const Task& task : kTheme->tasks) {
    const TaskProgress progress = tasks.ProgressOf(player, task);
    message.TaskDataList.push_back({static_cast<uint32_t>(task.id), static_cast<int32_t>(progress.count),
                                    progress.completeTime, progress.isClaimed});
  }
  for (const auto& gift : kTheme->paid) message.GiftDataList.push_back({gift.GoodID, TimesBought(player, gift.GoodID)});
  for (const auto& gift : kTheme->gifts) {
    message.ConsumeGiftList.push_back({gift.GiftID, TimesBought(player, gift.GiftID)});
  }
  return message;
}

net::CSThemeActTaskFinishRes FinishThemeTask(Player& player, const net::CSThemeActTaskFinishReq& request) {
  // Rewards may still be claimed in the grace time after the event, while BuyThemeGift asks for an
  // open round.
  RequireOpenOrInGrace(player, kThemeEvent);
  const Task& task = Require(FindIn(kTheme->tasks, &Task::id, request.TaskID), "没有这项任务");
  return {.BootyAwardList = ThisRound<TaskList>(player, kThemeEvent).Claim(player, task)};
}

net::CSThemeActBuyConsumeGiftRes BuyThemeGift(Player& player, const net::CSThemeActBuyConsumeGiftReq& request) {
  RequireOpen(player, kThemeEvent);
  const auto& gift =
      Require(FindIn(kTheme->gifts, &net::CSThemeActConsumeGiftCfgEntry::GiftID, request.GiftID), "没有这份礼包");
  // The offer is built from the data file, so the request decides only which gift it is, not its
  // price or limit. The limit holds for one round, as the purchases are those of this round.
  const Offer offer = {.id = gift.GiftID,
                       .rewards = gift.BootyAwardList,
                       .price = Rewards::Money(gift.MoneyType, gift.MoneyCnt),
                       .limit = static_cast<int>(gift.LimitCnt)};
  return {.BootyAwardList = ThisRound<Purchases>(player, kThemeEvent).Buy(player, offer)};
}

// Handed to SellLimited as a function and not as a finished list; each call builds the list from
// the data file.
std::vector<LimitedGoods> PaidThemeGifts() {
  std::vector<LimitedGoods> gifts;
  for (const auto& gift : kTheme->paid) gifts.push_back({gift.GoodID, static_cast<int>(gift.LimitCnt)});
  return gifts;
}

}  // namespace

void RegisterThemeEventService(Server& server) {
  Sync<net::CSNotifyThemeActCfg>(server, ThemeConfig);
  Sync<net::CSNotifyThemeActData>(server, ThemeData);
  Serve<net::CSThemeActTaskFinishReq>(server, FinishThemeTask);
  Serve<net::CSThemeActBuyConsumeGiftReq>(server, BuyThemeGift);

  OnDeed(server, [](Player& player, const Deed& deed) {
    // Deeds count only while the round is open. In the grace time the progress stands still,
    // though FinishThemeTask goes on paying out what was reached.
    if (RoundOf(player, kThemeEvent).isOpen) {
      ThisRound<TaskList>(player, kThemeEvent).Note(player, kTheme->tasks, deed);
    }
  });
  // The grace time concerns only those who have something to come back for: a task reward not yet
  // claimed, or a part in the rank of points.
  OnGrace(server, kThemeEvent, [](const Player& player) {
    return !ThisRound<TaskList>(player, kThemeEvent).Unclaimed(kTheme->tasks).AwardItem.empty() ||
           HasTakenPart(player, net::CSRankIDCommonList::RANKID_PLAYER_THEME_ACT);
  });
  // The tasks come in as a parameter, since they belong to the round that has ended; ThisRound
  // isn't asked here. What was reached but not claimed is sent on under the name of the theme.
  OnRoundOver<TaskList>(server, kThemeEvent, [](Player& player, const TaskList& tasks) {
    SendLeftovers(player, kTheme->name, tasks.Unclaimed(kTheme->tasks));
  });
  // Generic, so that the purchases come back const for a const player and changeable for any
  // other.
  SellLimited<net::CSThemeActGiftBuySuccRes>(server, kThemeEvent, PaidThemeGifts, [](auto& player) -> auto& {
    return ThisRound<Purchases>(player, kThemeEvent);
  });
}

}  // namespace StandIn
