// The immortals' celebration: seven days to sign, tasks whose next stage opens when a stage is done, archery and gifts.
#include "GameProto/net/JiangHuActivityMessages.h"
#include "standin/Service.h"
#include "standin/rules/Calendar.h"
#include "standin/rules/Draws.h"
#include "standin/rules/Purchases.h"
#include "standin/rules/TaskList.h"
#include "standin/services/shop/AreaPrice.h"
#include "standin/services/shop/LimitedGoods.h"
#include "standin/services/social/Mail.h"

namespace StandIn {
namespace {

// Runs an activity in rounds with four parts: signing for days, staged tasks, archery for score
// boxes, and limited gifts. The terms come from one data file, and the Cfg messages are built from
// it alone. What a player has done lies in a Celebrating record fetched with ThisRound, which the
// Data messages read and the request handlers change after checking that the activity is open.
// Deeds feed the tasks while the round is open. When a round is over, rewards that were earned but
// not taken are gathered and sent.
constexpr auto kCelebration = ResDef::ActivityType::ACTIVITY_TYPE_XIANJIE_ACT;

// The score is both the threshold and the box's identity: requests name a box by it and claims are
// recorded under it, so no two boxes may share a score.
struct ScoreBox {
  uint32_t score = 0;
  std::string icon;
  RewardList rewards;
  STORED(ScoreBox, score, icon, rewards)
};

struct CelebrationPlan {
  // Written as a reward list but read as a price. It must hold a currency, because SignConfig
  // takes the first one without a check.
  RewardList missedDayPrice;
  // The first entry is day 1; days in messages and requests count from 1, so lookups subtract one.
  std::vector<RewardList> days;
  // Stages count from 1 in the same way. There must be at least one, since TaskStageOf answers 1
  // at the least and its callers index with that.
  std::vector<std::vector<Task>> stages;
  uint32_t arrow = 0;
  uint32_t arrowsPerShot = 1;
  PrizePool rings;  // by their scores
  std::vector<ScoreBox> boxes;
  std::vector<LimitedGoods> gifts;
  STORED(CelebrationPlan, missedDayPrice, days, stages, arrow, arrowsPerShot, rings, boxes, gifts)
};

const DataFile<CelebrationPlan> kCelebrationPlan("celebration/celebration");

// What a player does in one round of the activity; the next begins anew.
struct Celebrating {
  // The value is the time of signing; a day that is missing has not been signed.
  std::map<uint32_t, uint32_t> signTimes;  // by day
  TaskList tasks;
  Draws shots;
  Thresholds score;
  Purchases gifts;
  STORED(Celebrating, signTimes, tasks, shots, score, gifts)
};

// Capped at the number of days in the plan, so the result never points past the last one. With 7
// days in the plan, the ninth day of a round still counts as day 7, which can then be signed
// without the price for a missed day.
uint32_t SignDayOf(const Player& player) {
  return std::min<uint32_t>(RoundOf(player, kCelebration).day, kCelebrationPlan->days.size());
}

// From 1; the next opens once all tasks of this one are fulfilled.
uint32_t TaskStageOf(const Player& player, const TaskList& tasks) {
  // A claimed task counts as fulfilled too, or taking a reward would close the next stage again.
  const auto isDone = [&](const Task& task) { return tasks.StateOf(player, task) != ClaimState::Open; };
  uint32_t stage = 1;
  // Stops at the last stage even when that is done, so the answer stays a valid stage number. With
  // three stages, the first fulfilled and one task of the second open, the answer is 2.
  while (stage < kCelebrationPlan->stages.size() && std::ranges::all_of(kCelebrationPlan->stages[stage - 1], isDone)) {
    ++stage;
  }
  return stage;
}

// Serves the four Data messages, which share the same two time fields; the caller fills in the
// rest.
template <class Message>
Message WithTimes(const Player& player) {
  const Round round = RoundOf(player, kCelebration);
  Message message;
  message.ActOpenTime = round.openTime;
  message.ActEndTime = round.endTime;
  return message;
}

net::CSNotifyXianJieActSignCfg SignConfig(const Player&) {
  // The message has room for one currency, so the first of the price is sent.
  const auto [currency, amount] = *Rewards::AsPrice(kCelebrationPlan->missedDayPrice).money.begin();
  net::CSNotifyXianJieActSignCfg message = {.ReSignMoneyType = currency,
                                            .ReSignMoneyCount = static_cast<uint32_t>(amount)};
  for (const RewardList& rewards : kCelebrationPlan->days) {
    // The size before the push plus one is the day's number: 1 for the first entry.
    message.ConfigList.push_back({static_cast<uint32_t>(message.ConfigList.size() + 1), {rewards}});
  }
  return message;
}

net::CSNotifyXianJieActTaskCfg CelebrationTasks(const Player&) {
  net::CSNotifyXianJieActTaskCfg message;
  uint32_t stage = 0;
  for (const std::vector<Task>& tasks : kCelebrationPlan->stages) {
    ++stage;
    for (const Task& task : tasks) {
      // Tasks of stages that are still closed are sent as well; TaskData tells how far the player
      // has come.
      message.CfgList.push_back(
          {static_cast<uint32_t>(task.id), stage, task.text, static_cast<uint32_t>(task.goal), task.rewards});
    }
  }
  return message;
}

net::CSNotifyXianJieActArcheryCfg ArcheryConfig(const Player&) {
  net::CSNotifyXianJieActArcheryCfg message = {.ArcheryType = kCelebrationPlan->arrow,
                                               .ArcheryCount = kCelebrationPlan->arrowsPerShot};
  for (const Prize& ring : kCelebrationPlan->rings.prizes) {
    message.CfgList.push_back({static_cast<uint32_t>(ring.id), RateOf(ring, kCelebrationPlan->rings)});
  }
  for (const ScoreBox& box : kCelebrationPlan->boxes) {
    message.RewardCfgList.push_back({box.score, box.icon, box.rewards});
  }
  return message;
}

net::CSNotifyXianJieActGiftCfg CelebrationGifts(const Player&) {
  net::CSNotifyXianJieActGiftCfg message;
  for (const LimitedGoods& gift : kCelebrationPlan->gifts) {
    // The plan gives just the id and the limit. Name, contents and price come from the paid goods,
    // so an id unknown there refuses the whole message.
    const PaidGoods& goods = Require(FindPaidGoods(gift.goodsId), "没有这件商品");
    message.CfgList.push_back({gift.goodsId, goods.Name, goods.BootyList, GeneralText(PriceInArea(goods.Price)),
                               static_cast<uint32_t>(gift.limit)});
  }
  return message;
}

// A record says by its mere presence that a day is signed or a box taken.
net::CSNotifyXianJieActSignData SignData(const Player& player) {
  auto message = WithTimes<net::CSNotifyXianJieActSignData>(player);
  message.Day = SignDayOf(player);
  for (const auto& [day, time] : ThisRound<Celebrating>(player, kCelebration).signTimes) {
    message.DataList.push_back({day, time, 1});
  }
  return message;
}

net::CSNotifyXianJieActTaskData TaskData(const Player& player) {
  auto message = WithTimes<net::CSNotifyXianJieActTaskData>(player);
  const TaskList& tasks = ThisRound<Celebrating>(player, kCelebration).tasks;
  message.Stage = TaskStageOf(player, tasks);
  // Earlier stages stay in the list, because their rewards can still be claimed after the next
  // stage has opened.
  for (uint32_t stage = 1; stage <= message.Stage; ++stage) {
    for (const Task& task : kCelebrationPlan->stages[stage - 1]) {
      const TaskProgress progress = tasks.ProgressOf(player, task);
      message.DataList.push_back({static_cast<uint32_t>(task.id), stage, static_cast<int32_t>(progress.count),
                                  progress.completeTime, progress.isClaimed});
    }
  }
  return message;
}

net::CSNotifyXianJieActArcheryData ArcheryData(const Player& player) {
  auto message = WithTimes<net::CSNotifyXianJieActArcheryData>(player);
  const Thresholds& score = ThisRound<Celebrating>(player, kCelebration).score;
  message.Score = static_cast<uint32_t>(score.progress);
  // The keys of claimTimes are the scores under which TakeScoreBox claimed. Boxes that are not
  // taken are simply absent.
  for (const auto& [box, time] : score.claimTimes) message.DataList.push_back({static_cast<uint32_t>(box), 1});
  return message;
}

net::CSNotifyXianJieActGiftData GiftData(const Player& player) {
  auto message = WithTimes<net::CSNotifyXianJieActGiftData>(player);
  for (const auto& [goodsId, count] : ThisRound<Celebrating>(player, kCelebration).gifts.byId) {
    message.DataList.push_back({static_cast<uint32_t>(goodsId), static_cast<uint32_t>(count.total)});
  }
  return message;
}

net::CSXianJieActSignAwardRes SignCelebrationDay(Player& player, const net::CSXianJieActSignAwardReq& request) {
  RequireOpen(player, kCelebration);
  const uint32_t today = SignDayOf(player);
  // Also guards the index into days below: today is never more than their number.
  Require(request.SignDay >= 1 && request.SignDay <= today, "这一天还未到来");
  auto& signTimes = ThisRound<Celebrating>(player, kCelebration).signTimes;
  // Test and mark in one step: emplace changes nothing and reports false when the day is already
  // there.
  Require(signTimes.emplace(request.SignDay, player.Now()).second, "这一天已经签到");
  // Signing today is free, an earlier day costs the price. On day 5, signing day 3 is paid for and
  // signing day 5 is not.
  if (request.SignDay < today) player.Pay(Rewards::AsPrice(kCelebrationPlan->missedDayPrice));
  return {.BootyAwardList = player.Grant(kCelebrationPlan->days[request.SignDay - 1])};
}

net::CSXianJieActTaskAwardRes TakeCelebrationTask(Player& player, const net::CSXianJieActTaskAwardReq& request) {
  RequireOpen(player, kCelebration);
  TaskList& tasks = ThisRound<Celebrating>(player, kCelebration).tasks;
  // Keeps the index below in range and refuses stages that are not open yet; earlier ones pass.
  Require(request.Stage >= 1 && request.Stage <= TaskStageOf(player, tasks), "这一重任务尚未开启");
  // The task is looked for in the named stage alone, so an id from a closed stage cannot be
  // claimed under the number of an open one.
  const Task& task =
      Require(FindIn(kCelebrationPlan->stages[request.Stage - 1], &Task::id, request.TaskID), "没有这个任务");
  return {.BootyAwardList = tasks.Claim(player, task)};
}

net::CSXianJieActArcheryRes ShootArrow(Player& player, const net::CSXianJieActArcheryReq&) {
  RequireOpen(player, kCelebration);
  player.Pay(Price::Goods(kCelebrationPlan->arrow, kCelebrationPlan->arrowsPerShot));
  Celebrating& celebrating = ThisRound<Celebrating>(player, kCelebration);
  const Prize& ring = celebrating.shots.Draw(player, kCelebrationPlan->rings);
  // A ring's id is its score: hitting ring 8 adds 8 to the sum that opens the boxes.
  celebrating.score.progress += ring.id;
  return {.Score = static_cast<uint32_t>(ring.id), .BootyAwardList = ring.rewards};
}

net::CSXianJieActArcheryAwardRes TakeScoreBox(Player& player, const net::CSXianJieActArcheryAwardReq& request) {
  RequireOpen(player, kCelebration);
  // The request must name a box's score exactly; the player's own sum is a matter for Claim below.
  const ScoreBox& box = Require(FindIn(kCelebrationPlan->boxes, &ScoreBox::score, request.ScoreCnt), "没有这个宝箱");
  ThisRound<Celebrating>(player, kCelebration).score.Claim(player, box.score);
  return {.BootyAwardList = player.Grant(box.rewards)};
}

// Works on the record that is passed in, not on ThisRound, since the round it belongs to is over.
void SendCelebrationLeftovers(Player& player, const Celebrating& celebrating) {
  RewardList rewards = celebrating.score.Unclaimed(kCelebrationPlan->boxes, &ScoreBox::score, &ScoreBox::rewards);
  // Goes from the highest open stage down to 1. Tasks of stages that never opened yield nothing,
  // even if their deeds were counted.
  for (uint32_t stage = TaskStageOf(player, celebrating.tasks); stage > 0; --stage) {
    Rewards::Add(rewards, celebrating.tasks.Unclaimed(kCelebrationPlan->stages[stage - 1]));
  }
  SendLeftovers(player, "仙界庆典", rewards);
}

void NoteCelebrationDeed(Player& player, const Deed& deed) {
  // Outside an open round deeds are dropped and no task moves.
  if (!RoundOf(player, kCelebration).isOpen) return;
  TaskList& tasks = ThisRound<Celebrating>(player, kCelebration).tasks;
  // Each stage notes the deed, open or not, so deeds done before a stage opens are not held back
  // from its tasks.
  for (const std::vector<Task>& stage : kCelebrationPlan->stages) tasks.Note(player, stage, deed);
}

}  // namespace

void RegisterCelebrationService(Server& server) {
  Sync<net::CSNotifyXianJieActSignCfg>(server, SignConfig);
  Sync<net::CSNotifyXianJieActTaskCfg>(server, CelebrationTasks);
  Sync<net::CSNotifyXianJieActArcheryCfg>(server, ArcheryConfig);
  Sync<net::CSNotifyXianJieActGiftCfg>(server, CelebrationGifts);
  Sync<net::CSNotifyXianJieActSignData>(server, SignData);
  Sync<net::CSNotifyXianJieActTaskData>(server, TaskData);
  Sync<net::CSNotifyXianJieActArcheryData>(server, ArcheryData);
  Sync<net::CSNotifyXianJieActGiftData>(server, GiftData);
  Serve<net::CSXianJieActSignAwardReq>(server, SignCelebrationDay);
  Serve<net::CSXianJieActTaskAwardReq>(server, TakeCelebrationTask);
  Serve<net::CSXianJieActArcheryReq>(server, ShootArrow);
  Serve<net::CSXianJieActArcheryAwardReq>(server, TakeScoreBox);
  OnDeed(server, NoteCelebrationDeed);
  OnRoundOver<Celebrating>(server, kCelebration, SendCelebrationLeftovers);
  // Both accessors return references, so that the sale works on the plan's own gifts and on the
  // purchase record inside this round's Celebrating, the one GiftData shows. The second takes any
  // kind of player, const or not.
  SellLimited(
      server, kCelebration, []() -> auto& { return kCelebrationPlan->gifts; },
      [](auto& player) -> auto& { return ThisRound<Celebrating>(player, kCelebration).gifts; });
  OnVeteran(server, [](Player& player) { player.GrantItem(kCelebrationPlan->arrow, 16); });
}

}  // namespace StandIn
