// The cave hunt: levels of doors, one of which hides the final prize that the player has chosen and the way down.
#include "GameProto/net/CSClearRedNodeReq.h"
#include "GameProto/net/CaveTreasureMessages.h"
#include "GameProto/net/RedNodeType.h"
#include "standin/Service.h"
#include "standin/rules/Calendar.h"
#include "standin/rules/Draws.h"
#include "standin/rules/Purchases.h"
#include "standin/rules/TaskList.h"
#include "standin/services/shop/LimitedGoods.h"
#include "standin/services/social/Mail.h"

namespace StandIn {
namespace {

constexpr auto kCave = ResDef::ActivityType::ACTIVITY_TYPE_CAVE_TREASURE;
// Keys are a currency balance and not goods in the bag.
constexpr auto kCaveKeys = ResDef::CurrencyType::CURRENCY_HEZUICHU;

// Tab ids start at 1 because CaveConfig numbers the plan's tab names from 1. The names must
// therefore stand in this order: gifts, supplies, tasks.
enum CaveTab : uint8_t { kCaveGifts = 1, kCaveSupplies, kCaveTasks };

struct FinalPrize {
  uint32_t id = 0;
  uint32_t level = 0;  // from which it can be chosen
  RewardList rewards;
  STORED(FinalPrize, id, level, rewards)
};

// The count is of doors opened in the whole round, across levels.
struct OpeningReward {
  uint32_t count = 0;
  RewardList rewards;
  STORED(OpeningReward, count, rewards)
};

struct CavePlan {
  uint32_t keysPerDoor = 0;
  std::vector<Prize> prizes;
  // Weighed against the weights of the ordinary prizes still hidden, so the final prize grows
  // likelier with each door that does not hold it.
  int finalWeight = 0;
  std::vector<FinalPrize> finals;
  std::vector<OpeningReward> openings;
  std::vector<std::string> tabs;
  std::vector<LimitedGoods> gifts;
  std::vector<Offer> offers;
  std::vector<Task> tasks;
  STORED(CavePlan, keysPerDoor, prizes, finalWeight, finals, openings, tabs, gifts, offers, tasks)
};

const DataFile<CavePlan> kCavePlan("dongfu/cave");

struct OpenedDoor {
  uint32_t cell = 0;
  // The id of a FinalPrize if isFinal is set, otherwise of a Prize; read the two together.
  uint32_t prizeId = 0;
  bool isFinal = false;
  STORED(OpenedDoor, cell, prizeId, isFinal)
};

// What a player does in one round of the activity; the next begins anew.
struct CaveVisit {
  // Counts up by one in GoDown, which sets no upper bound.
  uint32_t level = 1;
  // 0 until he chooses; GoDown sets it back, so each level needs a choice of its own.
  uint32_t finalId = 0;
  std::vector<OpenedDoor> doors;  // of this level
  // Its progress counts opened doors and is kept when he goes down, unlike the doors themselves.
  Thresholds openings;
  TaskList tasks;
  Purchases offers;
  Purchases gifts;
  bool isSeen = false;
  STORED(CaveVisit, level, finalId, doors, openings, tasks, offers, gifts, isSeen)

  bool HasFoundFinal() const { return std::ranges::any_of(doors, &OpenedDoor::isFinal); }
};

// Null stands for the final prize throughout the draw, since its weight is the plan's and does not
// depend on which one was chosen.
int WeightOf(const Prize* prize) { return prize != nullptr ? prize->weight : kCavePlan->finalWeight; }

// What the doors of this level still hide; null is the final prize, with which the level is over.
std::vector<const Prize*> StillHidden(const CaveVisit& visit) {
  std::vector<const Prize*> hidden;
  // An empty list makes ChanceOf say 0 for everything once the level is over.
  if (visit.HasFoundFinal()) return hidden;
  for (const Prize& prize : kCavePlan->prizes) {
    // Each prize lies behind one door per level, so an opened one drops out. A final prize's id
    // cannot be mistaken for a prize's here, as the function has returned by then.
    if (FindIn(visit.doors, &OpenedDoor::prizeId, prize.id) == nullptr) hidden.push_back(&prize);
  }
  // Added every time, so the list is never empty while the level goes on, and the last door left
  // must hide the final prize.
  hidden.push_back(nullptr);
  return hidden;
}

// That the next door hides it, in per cent without the sign, which the client adds.
std::string ChanceOf(const Prize* prize, const std::vector<const Prize*>& hidden) {
  // Compares addresses, so the caller must pass a pointer to the plan's own entry and not to a
  // copy.
  if (std::ranges::count(hidden, prize) == 0) return "0";
  int64_t total = 0;
  for (const Prize* one : hidden) total += WeightOf(one);
  // Tenths of a per cent, rounded to the nearest. A weight of 1 in a total of 3 gives (1000 + 1) /
  // 3 = 333, shown as 33.3; 1 in 4 gives 250, shown as 25 without a decimal.
  const int64_t tenths = (int64_t{WeightOf(prize)} * 1000 + total / 2) / total;
  return tenths % 10 == 0 ? Format("{0}", tenths / 10) : Format("{0}.{1}", tenths / 10, tenths % 10);
}

// Tasks and offers share one list and one space of ids; the tab tells them apart. An id must not
// stand in both, because FinishCaveTask looks among the offers first.
void AddCaveTasks(net::CSNotifyCaveTreasureCfg& message) {
  for (const Task& task : kCavePlan->tasks) {
    message.TaskCfgList.push_back({.TaskID = static_cast<uint32_t>(task.id),
                                   .TaskDesc = task.text,
                                   .BootyAwardList = task.rewards,
                                   .MaxProgress = static_cast<uint32_t>(task.goal),
                                   .TabID = kCaveTasks});
  }
  for (const Offer& offer : kCavePlan->offers) {
    // Only the first currency of the price is shown, so an offer in the plan needs a price in
    // money, and in a single currency.
    const auto [currency, amount] = *Rewards::AsPrice(offer.price).money.begin();
    message.TaskCfgList.push_back({.TaskID = static_cast<uint32_t>(offer.id),
                                   .TaskDesc = offer.text,
                                   .BootyAwardList = offer.rewards,
                                   .BuyCurType = static_cast<uint32_t>(currency),
                                   .BuyCurCnt = static_cast<uint32_t>(amount),
                                   .BuyLimitCnt = static_cast<uint32_t>(offer.limit),
                                   .TabID = kCaveSupplies});
  }
}

// Differs from player to player, although most of it is the plan: the chances depend on the doors
// he has opened on this level.
net::CSNotifyCaveTreasureCfg CaveConfig(const Player& player) {
  const std::vector<const Prize*> hidden = StillHidden(ThisRound<CaveVisit>(player, kCave));
  net::CSNotifyCaveTreasureCfg message = {.ItemCnt = kCavePlan->keysPerDoor};
  for (const Prize& prize : kCavePlan->prizes) {
    // The loop variable must stay a reference, since ChanceOf looks for this very address.
    message.PoolCfgList.push_back({static_cast<uint32_t>(prize.id), 1, prize.rewards, ChanceOf(&prize, hidden)});
  }
  for (const FinalPrize& prize : kCavePlan->finals) {
    // All final prizes show the same chance, whichever he has chosen.
    message.FinalPrizeCfgList.push_back({prize.id, prize.level, prize.rewards, ChanceOf(nullptr, hidden)});
  }
  for (const LimitedGoods& gift : kCavePlan->gifts) {
    const PaidGoods& goods = Require(FindPaidGoods(gift.goodsId), "没有这件商品");
    message.GiftCfgList.push_back({gift.goodsId, goods.Name, goods.BootyList, static_cast<uint32_t>(goods.Price),
                                   static_cast<uint32_t>(gift.limit), kCaveGifts});
  }
  for (const OpeningReward& reward : kCavePlan->openings)
    message.OpenCntCfgList.push_back({reward.count, reward.rewards});
  for (const std::string& name : kCavePlan->tabs) {
    // The size before the push gives the ids 1, 2, 3 and so on, which CaveTab relies on.
    message.TabCfgList.push_back({static_cast<uint8_t>(message.TabCfgList.size() + 1), name});
  }
  AddCaveTasks(message);
  return message;
}

net::CSNotifyCaveTreasureData CaveData(const Player& player) {
  const CaveVisit& visit = ThisRound<CaveVisit>(player, kCave);
  // The red point shows only while he has keys to spend and has not yet cleared it in this round.
  net::CSNotifyCaveTreasureData message = {.Round = visit.level,
                                           .OpenCnt = static_cast<uint32_t>(visit.openings.progress),
                                           .FinalPoolID = visit.finalId,
                                           .ItemCnt = static_cast<uint32_t>(player.Balance(kCaveKeys)),
                                           .HasRedNode = !visit.isSeen && player.Balance(kCaveKeys) > 0};
  for (const OpenedDoor& door : visit.doors) message.PoolDataList.push_back({door.cell, door.prizeId, door.isFinal});
  for (const LimitedGoods& gift : kCavePlan->gifts) {
    message.GiftDataList.push_back(
        {gift.goodsId, static_cast<uint32_t>(visit.gifts.CountOf(player, gift.goodsId).total)});
  }
  // Offers report how often they were bought, and tasks their progress, in the same list as in the
  // configuration.
  for (const Offer& offer : kCavePlan->offers) {
    message.TaskDataList.push_back({.TaskID = static_cast<uint32_t>(offer.id),
                                    .BuyCnt = static_cast<uint32_t>(visit.offers.CountOf(player, offer.id).total)});
  }
  for (const Task& task : kCavePlan->tasks) {
    const TaskProgress progress = visit.tasks.ProgressOf(player, task);
    message.TaskDataList.push_back({.TaskID = static_cast<uint32_t>(task.id),
                                    .Progress = static_cast<int32_t>(progress.count),
                                    .CompleteTime = progress.completeTime,
                                    .HaveDrawn = progress.isClaimed});
  }
  // Lists only the counts whose reward was already taken; the client has OpenCnt for the rest.
  for (const auto& [count, time] : visit.openings.claimTimes) {
    message.OpenCntDataList.push_back(static_cast<uint32_t>(count));
  }
  return message;
}

// He may change his mind until the final prize is found, even with doors already open: the doors
// hold no trace of the choice before that.
void ChooseFinalPrize(Player& player, const net::CSCaveTreasureSelectFinalReq& request) {
  RequireOpen(player, kCave);
  const FinalPrize& prize = Require(FindIn(kCavePlan->finals, &FinalPrize::id, request.PoolID), "请先选定一件重宝");
  CaveVisit& visit = ThisRound<CaveVisit>(player, kCave);
  Require(visit.level >= prize.level, "少侠尚未行至该层");
  Require(!visit.HasFoundFinal(), "本层重宝已经现世");
  visit.finalId = prize.id;
}

net::CSCaveTreasureOpenPrizeRes OpenDoor(Player& player, const net::CSCaveTreasureOpenPrizeReq& request) {
  RequireOpen(player, kCave);
  CaveVisit& visit = ThisRound<CaveVisit>(player, kCave);
  const FinalPrize& final = Require(FindIn(kCavePlan->finals, &FinalPrize::id, visit.finalId), "请先择定本层重宝");
  Require(!visit.HasFoundFinal(), "重宝既出，余下石门已封，请前往下一层");
  // Cells run from 0 to the number of prizes inclusive, which is one door for each prize and one
  // for the final prize. With 24 prizes that makes 25 doors.
  Require(request.CellID <= kCavePlan->prizes.size(), "没有这扇石门");
  Require(FindIn(visit.doors, &OpenedDoor::cell, request.CellID) == nullptr, "这扇石门已经开启");
  // Paid after every check and before the draw, so a refused door costs no keys.
  player.Pay(kCaveKeys, kCavePlan->keysPerDoor);
  // Nothing is laid out behind the doors beforehand. What a door hides is drawn when it opens,
  // from what is left, and the cell chosen has no influence.
  const Prize* prize = *player.Luck().ByWeight(StillHidden(visit), &WeightOf);
  // Recorded so that the next draw leaves this prize out; a final one closes the level through
  // HasFoundFinal.
  visit.doors.push_back(
      {request.CellID, prize != nullptr ? static_cast<uint32_t>(prize->id) : final.id, prize == nullptr});
  ++visit.openings.progress;
  return {.BootyAwardList = player.Grant(prize != nullptr ? prize->rewards : final.rewards)};
}

// Doors still closed are given up with the level. The count of openings, the tasks and the
// purchases go on, as they belong to the round.
void GoDown(Player& player, const net::CSCaveTreasureEnterNextRoundReq&) {
  RequireOpen(player, kCave);
  CaveVisit& visit = ThisRound<CaveVisit>(player, kCave);
  Require(visit.HasFoundFinal(), "尚未寻得本层重宝");
  ++visit.level;
  visit.finalId = 0;
  visit.doors.clear();
}

net::CSCaveTreasureTaskFinishRes FinishCaveTask(Player& player, const net::CSCaveTreasureTaskFinishReq& request) {
  RequireOpen(player, kCave);
  CaveVisit& visit = ThisRound<CaveVisit>(player, kCave);
  // An offer is bought and a task is claimed through the same request; the id alone decides which.
  if (const Offer* offer = FindIn(kCavePlan->offers, &Offer::id, request.TaskID)) {
    return {.BootyAwardList = visit.offers.Buy(player, *offer)};
  }
  const Task& task = Require(FindIn(kCavePlan->tasks, &Task::id, request.TaskID), "没有这个任务");
  return {.BootyAwardList = visit.tasks.Claim(player, task)};
}

net::CSCaveTreasureOpenCntAwardRes TakeOpeningRewards(Player& player,
                                                      const net::CSCaveTreasureOpenCntAwardReq& request) {
  RequireOpen(player, kCave);
  Thresholds& openings = ThisRound<CaveVisit>(player, kCave).openings;
  RewardList rewards;
  for (const OpeningReward& reward : kCavePlan->openings) {
    // Asked for all, it takes those that are ready and passes over the others. Asked for one, it
    // picks the reward by its count and leaves the judgement to Claim.
    const bool isMeant =
        request.IsAllAward != 0 ? openings.StateOf(reward.count) == ClaimState::Ready : reward.count == request.OpenCnt;
    if (!isMeant) continue;
    openings.Claim(player, reward.count);
    Rewards::Add(rewards, reward.rewards);
  }
  // Reached with nothing collected if no reward was ready or the count is not in the plan.
  Require(!rewards.AwardItem.empty(), "尚未达成领取条件");
  return {.BootyAwardList = player.Grant(rewards)};
}

// For the end of a round: opening rewards and task rewards that he earned but did not take go out
// together.
void SendCaveLeftovers(Player& player, const CaveVisit& visit) {
  RewardList rewards = visit.openings.Unclaimed(kCavePlan->openings, &OpeningReward::count, &OpeningReward::rewards);
  Rewards::Add(rewards, visit.tasks.Unclaimed(kCavePlan->tasks));
  SendLeftovers(player, "洞府寻宝", rewards);
}

// Puts him in the middle of a level: six doors open, the final prize chosen but not found, and 38
// openings with the rewards for 5 and 15 taken. The ids must exist in the plan, or OpenDoor would
// find no final prize.
void PrepareCaver(Player& player) {
  CaveVisit& visit = ThisRound<CaveVisit>(player, kCave);
  visit.level = 3;
  visit.finalId = 105;
  visit.doors = {{1, 3, false}, {7, 18, false}, {8, 9, false}, {12, 21, false}, {16, 6, false}, {23, 13, false}};
  visit.openings.progress = 38;
  visit.openings.claimTimes = {{5, player.Now()}, {15, player.Now()}};
  player.SetBalance(kCaveKeys, 46);
}

}  // namespace

void RegisterCaveService(Server& server) {
  Sync<net::CSNotifyCaveTreasureCfg>(server, CaveConfig);
  Sync<net::CSNotifyCaveTreasureData>(server, CaveData);
  Serve<net::CSCaveTreasureSelectFinalReq>(server, ChooseFinalPrize);
  Serve<net::CSCaveTreasureOpenPrizeReq>(server, OpenDoor);
  Serve<net::CSCaveTreasureEnterNextRoundReq>(server, GoDown);
  Serve<net::CSCaveTreasureTaskFinishReq>(server, FinishCaveTask);
  Serve<net::CSCaveTreasureOpenCntAwardReq>(server, TakeOpeningRewards);
  // The bag's red points are the client's own.
  Serve<net::CSClearRedNodeReq>(server, [](Player& player, const net::CSClearRedNodeReq& request) {
    // Other kinds of red point are accepted and change nothing.
    if (static_cast<net::RedNodeType>(request.RedNodeType) == net::RedNodeType::RedNodeTypeCaveTreasure) {
      ThisRound<CaveVisit>(player, kCave).isSeen = true;
    }
  });
  OnDeed(server, [](Player& player, const Deed& deed) {
    // Deeds count towards the tasks only while a round is open.
    if (RoundOf(player, kCave).isOpen) ThisRound<CaveVisit>(player, kCave).tasks.Note(player, kCavePlan->tasks, deed);
  });
  // Both functions must return references: the purchases have to be noted in the visit itself and
  // not in a copy.
  SellLimited<net::CSCaveTreasureBuyGiftRes>(
      server, kCave, []() -> auto& { return kCavePlan->gifts; },
      [](auto& player) -> auto& { return ThisRound<CaveVisit>(player, kCave).gifts; });
  OnNewDay(server, [](Player& player) {
    // Looks through a const player first, and asks for the visit to change it only if there are
    // tasks to end.
    if (ThisRound<CaveVisit>(std::as_const(player), kCave).tasks.byId.empty()) return;
    TaskList& tasks = ThisRound<CaveVisit>(player, kCave).tasks;
    // Rewards of past days' tasks that he left unclaimed are sent to him under the same title as
    // at the end of a round.
    SendLeftovers(player, "洞府寻宝", tasks.EndPastDays(player, kCavePlan->tasks));
  });
  OnRoundOver<CaveVisit>(server, kCave, SendCaveLeftovers);
  OnVeteran(server, PrepareCaver);
}

}  // namespace StandIn
