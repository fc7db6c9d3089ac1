// The dice hunt: a path of prizes that dice lead around, boxes for whole laps, and the ways to more dice.
#include "GameProto/net/TreasureHuntMessages.h"
#include "standin/Service.h"
#include "standin/rules/Calendar.h"
#include "standin/rules/Purchases.h"
#include "standin/rules/TaskList.h"
#include "standin/services/shop/LimitedGoods.h"
#include "standin/services/shop/SinglePrices.h"
#include "standin/services/social/Mail.h"

namespace StandIn {
namespace {

using net::TravelLimit;

// The handlers below pass this one key to ThisRound, so configuration, rolling, claiming and
// mailing all work on the same Journey of the player.
constexpr auto kTravel = ResDef::ActivityType::ACTIVITY_TYPE_TREASURE_HUNT_ACT;
constexpr auto kTravelDice = ResDef::CurrencyType::CURRENCY_TREASURE_HUNT_DICE;
constexpr int kDieFaces = 6;

// TravelConfig numbers the tab names by their place in the plan, from 1. The order of tabs in the
// data file must therefore match these values: tasks, gifts, exchanges.
enum TravelTab : uint8_t { kTravelTasks = 1, kTravelGifts, kTravelExchanges };

struct TravelGrid {
  RewardList rewards;  // none: a blank grid
  float size = 1;
  STORED(TravelGrid, rewards, size)
};

// The lap count doubles as the box's key: TakeLapBox finds a box by it, and the claim times are
// filed under it. Two boxes with the same count could not be told apart.
struct LapBox {
  uint32_t laps = 0;
  std::string icon;
  RewardList rewards;
  STORED(LapBox, laps, icon, rewards)
};

// The plan needs at least one grid, because both the ring of ids and the walk along it take a
// remainder by the number of grids.
struct TravelPlan {
  // Besides 1, this is the one number of dice that RollTravelDice accepts in a request.
  uint32_t diceAtOnce = 0;
  std::vector<TravelGrid> grids;  // the ids count from 1
  std::vector<LapBox> laps;
  std::vector<std::string> tabs;
  std::vector<Task> tasks;
  std::vector<LimitedGoods> gifts;
  std::vector<Offer> exchanges;
  STORED(TravelPlan, diceAtOnce, grids, laps, tabs, tasks, gifts, exchanges)
};

const DataFile<TravelPlan> kTravelPlan("travel/board");

// What a player does in one round of the activity; the next begins anew.
struct Journey {
  // Counts from 1 like the grid ids, so grid g has its prize at index g - 1. The first step from 0
  // leads to 0 % n + 1 = 1, and no later step returns to 0.
  size_t grid = 0;  // 0: the start
  // The progress is the number of completed laps. The claim times, keyed by a box's lap count,
  // tell which boxes have been taken.
  Thresholds laps;
  TaskList tasks;
  // Filed by goods id, while the exchanges are filed by offer id. The two records are separate, so
  // an id that occurs in both does not mix the counts.
  Purchases gifts;
  Purchases exchanges;
  STORED(Journey, grid, laps, tasks, gifts, exchanges)
};

// With that of dice, which are sold nowhere else.
const SinglePrices& TravelPrices() {
  // Built at the first call and then kept for as long as the program runs. AddTravelOffers needs
  // it to value gifts whose contents include dice.
  static const SinglePrices kPrices = [] {
    SinglePrices prices = SinglePrices::OfShops();
    for (const Offer& exchange : kTravelPlan->exchanges) {
      prices.Add(Rewards::AsPrice(exchange.price), exchange.rewards);
    }
    return prices;
  }();
  return kPrices;
}

void AddTravelOffers(net::CSNotifyTreasureHuntActCfg& message) {
  // Runs on through all three lists instead of starting anew for each tab. With 5 tasks and 3
  // gifts, the tasks get 1 to 5, the gifts 6 to 8, and the first exchange 9.
  int32_t sortNo = 0;
  for (const Task& task : kTravelPlan->tasks) {
    message.TaskCfgList.push_back({.TaskID = static_cast<uint32_t>(task.id),
                                   .TaskDesc = task.text,
                                   .BootyAwardList = task.rewards,
                                   .MaxProgress = static_cast<uint32_t>(task.goal),
                                   .SortNo = ++sortNo,
                                   .TabID = kTravelTasks});
  }
  for (const LimitedGoods& gift : kTravelPlan->gifts) {
    // A gift in the plan holds just an id and its limits. Name, price and contents come from the
    // paid goods, so an id unknown there cannot be offered.
    const PaidGoods& goods = Require(FindPaidGoods(gift.goodsId), "没有这件商品");
    // The percentage becomes a whole multiple of the price, with the fraction dropped: 480 percent
    // gives 4, and anything under 100 percent gives 0. This multiple is what goes out as Discount.
    const int timesThePrice = PercentOfPrice(goods, TravelPrices().Of(goods.BootyList)) / 100;
    // A gift with a dailyLimit of 2 and a limit of 0 goes out as Daily with 2; one with a limit of
    // 5 and no dailyLimit goes out as Activity with 5. TravelData picks the count to report by the
    // same test on dailyLimit, so the two must change together.
    message.GiftCfgList.push_back(
        {.GiftID = gift.goodsId,
         .GoodsID = static_cast<int32_t>(gift.goodsId),
         .TaskDesc = goods.Name,
         .Price = static_cast<uint32_t>(goods.Price),
         .LimitType = static_cast<uint32_t>(gift.dailyLimit != 0 ? TravelLimit::Daily : TravelLimit::Activity),
         .LimitCnt = static_cast<uint32_t>(std::max(gift.limit, gift.dailyLimit)),
         .SortNo = ++sortNo,
         .BootyAwardList = goods.BootyList,
         .Discount = static_cast<float>(timesThePrice),
         .TabID = kTravelGifts});
  }
  for (const Offer& exchange : kTravelPlan->exchanges) {
    // One currency is all the message has room for, and the first entry is read without a check.
    // An exchange in the plan therefore needs a price in exactly one currency.
    const auto [currency, amount] = *Rewards::AsPrice(exchange.price).money.begin();
    message.ExchangeCfgList.push_back({.ExchangeID = static_cast<uint32_t>(exchange.id),
                                       .TaskDesc = exchange.text,
                                       .ConsumeID = static_cast<uint32_t>(currency),
                                       .ConsumeCnt = static_cast<uint32_t>(amount),
                                       .BootyAwardList = exchange.rewards,
                                       .SortNo = ++sortNo,
                                       .LimitType = static_cast<uint32_t>(TravelLimit::Activity),
                                       .LimitCnt = static_cast<uint32_t>(exchange.limit),
                                       .TabID = kTravelExchanges});
  }
}

// Nothing here depends on the player: the message is drawn from the plan alone, and what differs
// between players goes out through TravelData.
net::CSNotifyTreasureHuntActCfg TravelConfig(const Player&) {
  const auto gridCount = static_cast<int32_t>(kTravelPlan->grids.size());
  net::CSNotifyTreasureHuntActCfg message = {
      .StartGridID = 1, .EndGridID = gridCount, .RollDiceCnt = static_cast<int32_t>(kTravelPlan->diceAtOnce)};
  for (const TravelGrid& grid : kTravelPlan->grids) {
    const auto id = static_cast<int32_t>(message.GridCfgList.size() + 1);
    // The next id closes the ring: with 24 grids, 23 % 24 + 1 = 24 and 24 % 24 + 1 = 1.
    // RollTravelDice steps by the same formula, so a change to one must be made in the other, or
    // the path shown and the path walked would part.
    message.GridCfgList.push_back({.GridID = id,
                                   .IsBlankGrid = grid.rewards.AwardItem.empty(),
                                   .NextGridID = id % gridCount + 1,
                                   .BootyAwardList = grid.rewards,
                                   .ShowSize = grid.size});
  }
  for (const LapBox& box : kTravelPlan->laps) message.CircleCfgList.push_back({box.laps, box.rewards, box.icon});
  for (const std::string& name : kTravelPlan->tabs) {
    message.TabCfgList.push_back({static_cast<uint8_t>(message.TabCfgList.size() + 1), name});
  }
  AddTravelOffers(message);
  return message;
}

net::CSNotifyTreasureHuntActData TravelData(const Player& player) {
  const Journey& journey = ThisRound<Journey>(player, kTravel);
  net::CSNotifyTreasureHuntActData message = {.IsTotal = 1,
                                              .DiceCnt = static_cast<int32_t>(player.Balance(kTravelDice)),
                                              .CompleteCircle = static_cast<int32_t>(journey.laps.progress),
                                              .CurGridID = static_cast<int32_t>(journey.grid)};
  for (const Task& task : kTravelPlan->tasks) {
    const TaskProgress progress = journey.tasks.ProgressOf(player, task);
    message.TaskDataList.push_back({static_cast<uint32_t>(task.id), static_cast<int32_t>(progress.count),
                                    progress.completeTime, progress.isClaimed});
  }
  for (const LimitedGoods& gift : kTravelPlan->gifts) {
    const PurchaseCount count = journey.gifts.CountOf(player, gift.goodsId);
    // The count must be of the same kind as the limit sent in the configuration: today's purchases
    // for a daily limit, those of the whole round otherwise.
    message.GiftDataList.push_back(
        {gift.goodsId, static_cast<uint32_t>(gift.dailyLimit != 0 ? count.today : count.total)});
  }
  // When a box was reached is not kept, only that it was.
  const uint32_t reachedTime = RoundOf(player, kTravel).openTime;
  for (const LapBox& box : kTravelPlan->laps) {
    const ClaimState state = journey.laps.StateOf(box.laps);
    // A box in state Open sends 0 as its time. For the other states the opening of the round
    // stands in for the unknown moment, and the last field tells taken boxes from those still
    // waiting.
    message.CircleDataList.push_back(
        {box.laps, state == ClaimState::Open ? 0 : reachedTime, state == ClaimState::Taken});
  }
  for (const Offer& exchange : kTravelPlan->exchanges) {
    // The total is reported because exchanges are announced with the Activity limit, which does
    // not start again with a new day.
    message.ExchangeDataList.push_back({static_cast<uint32_t>(exchange.id),
                                        static_cast<uint32_t>(journey.exchanges.CountOf(player, exchange.id).total)});
  }
  return message;
}

// Every grid on the way gives its prize.
net::CSTreasureHuntRollDiceRes RollTravelDice(Player& player, const net::CSTreasureHuntRollDiceReq& request) {
  // Rolling needs an open round. The grace period, which TakeLapBox and TakeTravelTask accept, is
  // for collecting what was already earned.
  RequireOpen(player, kTravel);
  // The check also bounds the loop below, whose length comes straight from the request.
  Require(request.Count == 1 || request.Count == kTravelPlan->diceAtOnce, "没有这样的掷法");
  // Paid for all dice together, before the journey is touched, so a payment that fails leaves the
  // position and the laps as they were.
  player.Pay(kTravelDice, request.Count);
  Journey& journey = ThisRound<Journey>(player, kTravel);
  net::CSTreasureHuntRollDiceRes answer;
  for (uint32_t die = 0; die < request.Count; ++die) {
    const int point = player.Luck().Between(1, kDieFaces);
    answer.DicePoint.push_back(point);
    // The walk goes grid by grid instead of adding the whole throw at once, since grids that are
    // merely passed give prizes too and a lap can end in the middle of a throw.
    for (int step = 0; step < point; ++step) {
      // With 24 grids, a 4 thrown on grid 23 leads over 24, 1 and 2 to 3. The remainder also
      // brings a saved position back into range if the plan has become shorter: 30 leads to 30 %
      // 24 + 1 = 7.
      journey.grid = journey.grid % kTravelPlan->grids.size() + 1;
      Rewards::Add(answer.BootyList, kTravelPlan->grids[journey.grid - 1].rewards);
      // A lap is complete on reaching the last grid, not on stepping from it to grid 1. As the
      // start lies before grid 1, the first lap takes as many steps as the later ones.
      if (journey.grid == kTravelPlan->grids.size()) ++journey.laps.progress;
    }
  }
  // The prizes of all dice are gathered first and granted in one call. The answer then carries
  // what Grant returns, not the list that was handed to it.
  answer.BootyList = player.Grant(answer.BootyList);
  return answer;
}

net::CSReceiveTreasureHuntCircleRes TakeLapBox(Player& player, const net::CSReceiveTreasureHuntCircleReq& request) {
  RequireOpenOrInGrace(player, kTravel);
  const LapBox& box = Require(FindIn(kTravelPlan->laps, &LapBox::laps, request.CircleCnt), "没有这个宝箱");
  // The claim stands before the grant, so a claim that is refused hands out nothing.
  ThisRound<Journey>(player, kTravel).laps.Claim(player, box.laps);
  return {.BootyAwardList = player.Grant(box.rewards)};
}

net::CSReceiveTreasureHuntTaskRes TakeTravelTask(Player& player, const net::CSReceiveTreasureHuntTaskReq& request) {
  RequireOpenOrInGrace(player, kTravel);
  const Task& task = Require(FindIn(kTravelPlan->tasks, &Task::id, request.TaskID), "没有这个任务");
  // There is no call to Grant here, unlike in TakeLapBox: the answer is what the task list's own
  // Claim returns.
  return {.BootyAwardList = ThisRound<Journey>(player, kTravel).tasks.Claim(player, task)};
}

net::CSTreasureHuntExchangeRes ExchangeForTravel(Player& player, const net::CSTreasureHuntExchangeReq& request) {
  RequireOpen(player, kTravel);
  const Offer& exchange = Require(FindIn(kTravelPlan->exchanges, &Offer::id, request.ExchangeID), "没有这项兑换");
  // The request holds an unsigned number, while Buy is given an int. Without the cap, 4294967295
  // would turn into -1; with it, the count becomes 2147483647.
  const int count = static_cast<int>(std::min<uint32_t>(request.Count, INT32_MAX));
  return {.BootyAwardList = ThisRound<Journey>(player, kTravel).exchanges.Buy(player, exchange, count)};
}

// Of the lap boxes and the tasks.
RewardList UnclaimedOn(const Journey& journey) {
  // The member pointers name the field that holds a box's threshold and the field that holds its
  // rewards. Both the grace check and the mail at the end of the round use this sum, so they agree
  // on what is still owed.
  RewardList unclaimed = journey.laps.Unclaimed(kTravelPlan->laps, &LapBox::laps, &LapBox::rewards);
  Rewards::Add(unclaimed, journey.tasks.Unclaimed(kTravelPlan->tasks));
  return unclaimed;
}

// Sets up a journey in mid-course: on grid 8 after four laps, with the box for one lap taken.
// Boxes for two to four laps, where the plan has them, are reached but not yet claimed.
void PrepareTraveller(Player& player) {
  Journey& journey = ThisRound<Journey>(player, kTravel);
  journey.grid = 8;
  journey.laps.progress = 4;
  journey.laps.claimTimes[1] = player.Now();
  player.SetBalance(kTravelDice, 36);
}

}  // namespace

void RegisterTravelService(Server& server) {
  Sync<net::CSNotifyTreasureHuntActCfg>(server, TravelConfig);
  Sync<net::CSNotifyTreasureHuntActData>(server, TravelData);
  Serve<net::CSTreasureHuntRollDiceReq>(server, RollTravelDice);
  Serve<net::CSReceiveTreasureHuntCircleReq>(server, TakeLapBox);
  Serve<net::CSReceiveTreasureHuntTaskReq>(server, TakeTravelTask);
  Serve<net::CSTreasureHuntExchangeReq>(server, ExchangeForTravel);
  OnDeed(server, [](Player& player, const Deed& deed) {
    // Deeds done while the round is not open, the grace period included, do not advance the tasks.
    if (RoundOf(player, kTravel).isOpen)
      ThisRound<Journey>(player, kTravel).tasks.Note(player, kTravelPlan->tasks, deed);
  });
  // The accessors return references on purpose. A plain auto would copy, and purchases noted in a
  // copy of the journey's gifts would be lost.
  SellLimited<net::CSTreasureHuntBuyGiftRes>(
      server, kTravel, []() -> auto& { return kTravelPlan->gifts; },
      [](auto& player) -> auto& { return ThisRound<Journey>(player, kTravel).gifts; });
  OnNewDay(server, [](Player& player) {
    // Looks through a const player first, so the writable journey is fetched only for those who
    // have task entries.
    if (ThisRound<Journey>(std::as_const(player), kTravel).tasks.byId.empty()) return;
    TaskList& tasks = ThisRound<Journey>(player, kTravel).tasks;
    // What EndPastDays hands back is sent by mail, so rewards of ended days still reach the
    // player.
    SendLeftovers(player, "寻宝之旅", tasks.EndPastDays(player, kTravelPlan->tasks));
  });
  OnGrace(server, kTravel,
          [](const Player& player) { return !UnclaimedOn(ThisRound<Journey>(player, kTravel)).AwardItem.empty(); });
  // Works on the journey that is passed in, not on ThisRound, because what is owed belongs to the
  // round that has ended.
  OnRoundOver<Journey>(server, kTravel, [](Player& player, const Journey& journey) {
    SendLeftovers(player, "寻宝之旅", UnclaimedOn(journey));
  });
  OnVeteran(server, PrepareTraveller);
}

}  // namespace StandIn
