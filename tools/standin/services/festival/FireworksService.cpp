// The fireworks: deeds and currencies bring them, each that is set off draws a prize, and boxes open for what the role
// and the whole server have set off together.
#include "GameProto/ResDef/ChapterConfig.h"
#include "GameProto/Table.h"
#include "GameProto/net/FireworksMessages.h"
#include "GameProto/net/YanHuaActGetItemType.h"
#include "standin/Service.h"
#include "standin/rules/Calendar.h"
#include "standin/rules/Draws.h"
#include "standin/services/level/ChapterMode.h"
#include "standin/services/social/Mail.h"

namespace StandIn {
namespace {

using net::YanHuaActGetItemType;

// Lets players earn or buy fireworks, set them off for prizes, and open boxes once both their own
// count and the server's are high enough. Deeds and fights add to progress by type, which
// EarnFireworks turns into items; SetOffFireworks spends the items, draws, and raises the player's
// own count as well as the shared one. SetOffByAll adds a reckoned crowd to that shared count. A
// player's record belongs to one round, and what is left in it is sent when the round is over.
constexpr auto kFireworks = ResDef::ActivityType::ACTIVITY_TYPE_YANHUA;
// The crowd grows in steps of this length, not with each second.
constexpr uint32_t kCrowdStepSeconds = 300;

// Both thresholds must be met: server by everyone's total, personal by the player's own count. A
// stage is known by its place in the plan, from 1, so reordering the plan changes which boxes
// count as taken.
struct FireworksStage {
  uint32_t server = 0;
  uint32_t personal = 0;
  RewardList rewards;
  STORED(FireworksStage, server, personal, rewards)
};

// Each full goal of progress brings count fireworks. The goal is a divisor and must not be 0.
struct FireworksDeeds {
  YanHuaActGetItemType type{};
  uint32_t goal = 1;
  uint32_t count = 0;
  std::string text;
  STORED(FireworksDeeds, type, goal, count, text)
};

// A purchase names its offer by count alone, so each count may stand in the plan just once.
struct FireworksOffer {
  uint32_t count = 0;
  RewardList price;
  STORED(FireworksOffer, count, price)
};

struct FireworksPlan {
  uint32_t item = 0;
  // The one number besides 1 that may be set off in a single request.
  uint32_t batch = 0;
  // What the players of the whole server set off, beside the real ones.
  uint32_t crowdAtStart = 0;
  uint32_t crowdPerHour = 0;
  std::vector<FireworksStage> stages;
  PrizePool pool;
  std::vector<FireworksDeeds> deeds;
  int customBossesADay = 0;  // they cost nothing, not even when one gives up at once
  std::vector<FireworksOffer> offers;
  STORED(FireworksPlan, item, batch, crowdAtStart, crowdPerHour, stages, pool, deeds, customBossesADay, offers)
};

const DataFile<FireworksPlan> kFireworksPlan("fireworks/fireworks");

// What a player does in one round of the activity; the next begins anew.
struct FireworksShow {
  Draws draws;
  // Stage numbers from 1, as in the requests.
  std::set<uint32_t> takenStages;
  // Progress not yet turned into fireworks; EarnFireworks leaves the remainder here.
  std::map<YanHuaActGetItemType, uint32_t> progress;
  STORED(FireworksShow, draws, takenStages, progress)
};

// What the real roles have set off together.
struct FireworksOfAll {
  // Tells which round the count belongs to. A count from another round is ignored when reading and
  // replaced at the next set-off, so nothing has to clear it.
  int round = 0;
  uint32_t count = 0;
  STORED(FireworksOfAll, round, count)
};

uint32_t SetOffByAll(const Player& player) {
  const Round round = RoundOf(player, kFireworks);
  // Without a round there is no opening time to reckon from.
  if (round.id == 0) return 0;
  // Time stops at the end of the round, so the crowd does not grow during the grace period.
  const uint32_t seconds = std::min(player.Now(), round.endTime) - round.openTime;
  const uint32_t steps = seconds / kCrowdStepSeconds;
  // Multiplies before dividing, or small rates would be lost. With an hour of 3600 seconds and 120
  // an hour, each step is worth 10: after 1000 seconds there are 3 full steps, which add 30 to the
  // crowd at the start.
  const uint32_t crowd =
      kFireworksPlan->crowdAtStart + steps * kFireworksPlan->crowdPerHour * kCrowdStepSeconds / uint32_t{kHour};
  const FireworksOfAll& real = player.Shared<FireworksOfAll>();
  return crowd + (real.round == round.id ? real.count : 0);
}

net::CSNotifyYanHuaActCfg FireworksConfig(const Player&) {
  net::CSNotifyYanHuaActCfg message = {
      .YanHuaActParamCfg = {.YanHuaItemID = kFireworksPlan->item, .ChouJiangMulCnt = kFireworksPlan->batch}};
  for (const FireworksStage& stage : kFireworksPlan->stages) {
    message.StageBootyCfgList.push_back({stage.server, stage.personal, stage.rewards});
  }
  for (const Prize& prize : kFireworksPlan->pool.prizes) {
    message.YanHuaActCellList.push_back(
        {static_cast<uint32_t>(prize.id), prize.rewards, RateOf(prize, kFireworksPlan->pool)});
  }
  for (const FireworksDeeds& deeds : kFireworksPlan->deeds) {
    message.GetItemCfgList.push_back({static_cast<uint32_t>(deeds.type), deeds.goal, deeds.count, deeds.text});
  }
  for (const FireworksOffer& offer : kFireworksPlan->offers) {
    // The message has room for one currency, so each offer's price must hold one, and the first is
    // sent.
    const auto [currency, amount] = *Rewards::AsPrice(offer.price).money.begin();
    message.BuyItemCfgList.push_back({offer.count, currency, static_cast<uint32_t>(amount)});
  }
  return message;
}

net::CSNotifyPlayerGetYanHuaItemCnt FireworksCounts(const Player& player) {
  return {.PlayerGetItemCnt = ThisRound<FireworksShow>(player, kFireworks).draws.count,
          .SvrTotalItemCnt = SetOffByAll(player)};
}

net::CSNotifyPlayerStageBootyRecord TakenStages(const Player& player) {
  net::CSNotifyPlayerStageBootyRecord message;
  for (const uint32_t stage : ThisRound<FireworksShow>(player, kFireworks).takenStages) {
    message.StageList.push_back(stage);
  }
  return message;
}

net::CSNotifyGetYanHuaItemCondition FireworksProgress(const Player& player) {
  net::CSNotifyGetYanHuaItemCondition message;
  for (const auto& [type, count] : ThisRound<FireworksShow>(player, kFireworks).progress) {
    message.YanHuaGetItemList.push_back({static_cast<uint32_t>(type), count});
  }
  return message;
}

// Progress of a type starts at 0 with its first deed. Outside an open round nothing is noted.
void NoteFireworksDeed(Player& player, YanHuaActGetItemType type, int64_t amount) {
  if (!RoundOf(player, kFireworks).isOpen) return;
  ThisRound<FireworksShow>(player, kFireworks).progress[type] += static_cast<uint32_t>(amount);
}

void NoteFight(Player& player, const net::CSFinChapterRes& result) {
  using enum ResDef::ChapterType;
  // The result names a chapter and a difficulty; its type stands in the table. A fight without a
  // row there counts for nothing.
  const auto* chapter = Table<ResDef::ChapterConfig>().Get(result.Chapter.ChapterID, result.Chapter.Difficult);
  if (chapter == nullptr) return;
  switch (static_cast<ResDef::ChapterType>(chapter->ChapterType)) {
    case CHAPTER_TYPE_CUSTOM_BOSS:
      // The count goes up before it is compared, so with a limit of 3 the third custom boss of the
      // day still counts and the fourth does not. Those within the limit go on as world bosses do,
      // into the same progress.
      if (++player.Count(Period::Day, "custom bosses for fireworks") > kFireworksPlan->customBossesADay) return;
      [[fallthrough]];
    case CHAPTER_TYPE_WORLD_BOSS: return NoteFireworksDeed(player, YanHuaActGetItemType::YANHUA_GET_ITEM_TYPE_BOSS, 1);
    case CHAPTER_TYPE_XY: return NoteFireworksDeed(player, YanHuaActGetItemType::YANHUA_GET_ITEM_TYPE_XIANGYANG, 1);
    default: return;
  }
}

net::CSYanHuaActChouJiangRes SetOffFireworks(Player& player, const net::CSYanHuaActChouJiangReq& request) {
  const Round round = RequireOpen(player, kFireworks);
  Require(request.ChouJiangCnt == 1 || request.ChouJiangCnt == kFireworksPlan->batch, "没有这样的燃放法");
  // The whole batch is paid for before the first draw.
  player.Pay(Price::Goods(kFireworksPlan->item, request.ChouJiangCnt));
  net::CSYanHuaActChouJiangRes answer;
  for (uint32_t draw = 0; draw < request.ChouJiangCnt; ++draw) {
    // Each firework is a draw of its own, and the prizes are merged into a single list for the
    // answer.
    const Prize& prize = ThisRound<FireworksShow>(player, kFireworks).draws.Draw(player, kFireworksPlan->pool);
    answer.ChouJiangHitCellList.HitCellID.push_back(static_cast<uint32_t>(prize.id));
    Rewards::Add(answer.BootyList, prize.rewards);
  }
  FireworksOfAll& real = player.Shared<FireworksOfAll>();
  // The first set-off of a new round throws away the count of an earlier one.
  if (real.round != round.id) real = {.round = round.id};
  real.count += request.ChouJiangCnt;
  return answer;
}

// Those that he has set off enough for, and not opened.
std::vector<const FireworksStage*> StagesLeft(const FireworksShow& show) {
  std::vector<const FireworksStage*> left;
  uint32_t number = 0;
  for (const FireworksStage& stage : kFireworksPlan->stages) {
    // The number must go up for taken stages too, or those after them would be checked under the
    // wrong number.
    const bool isTaken = show.takenStages.contains(++number);
    if (!isTaken && std::cmp_greater_equal(show.draws.count, stage.personal)) left.push_back(&stage);
  }
  return left;
}

net::CSYanHuaActStageAwardRes TakeFireworksStage(Player& player, const net::CSYanHuaActStageAwardReq& request) {
  RequireOpenOrInGrace(player, kFireworks);
  Require(request.Stage >= 1 && request.Stage <= kFireworksPlan->stages.size(), "没有这个宝箱");
  // A request counts stages from 1, the plan from 0; the check above keeps the index in range.
  const FireworksStage& stage = kFireworksPlan->stages[request.Stage - 1];
  FireworksShow& show = ThisRound<FireworksShow>(player, kFireworks);
  Require(SetOffByAll(player) >= stage.server, "全服燃放的烟花还不够");
  Require(std::cmp_greater_equal(show.draws.count, stage.personal), "少侠燃放的烟花还不够");
  // Comes after both thresholds, so a box refused for too few fireworks is not marked as taken.
  // The insertion fails when the stage is already there.
  Require(show.takenStages.insert(request.Stage).second, "奖励已经领取");
  return {.BootyList = player.Grant(stage.rewards)};
}

net::CSYanHuaActBuyItemRes BuyFireworks(Player& player, const net::CSYanHuaActBuyItemReq& request) {
  RequireOpen(player, kFireworks);
  // Just the amounts on offer can be bought, each at its own price.
  const FireworksOffer& offer =
      Require(FindIn(kFireworksPlan->offers, &FireworksOffer::count, request.BuyItemCnt), "没有这样的价目");
  player.Pay(Rewards::AsPrice(offer.price));
  return {.BootyList = player.GrantItem(kFireworksPlan->item, offer.count)};
}

// As often as the progress allows; the rest of it stays.
net::CSYanHuaActGetItemRes EarnFireworks(Player& player, const net::CSYanHuaActGetItemReq& request) {
  RequireOpen(player, kFireworks);
  uint32_t earned = 0;
  for (const FireworksDeeds& deeds : kFireworksPlan->deeds) {
    // A Total other than 0 collects from every type at once; otherwise the one named type is
    // collected.
    if (request.Total == 0 && request.GetType != static_cast<uint32_t>(deeds.type)) continue;
    uint32_t& progress = ThisRound<FireworksShow>(player, kFireworks).progress[deeds.type];
    // With a progress of 74, a goal of 30 and a count of 2, this earns 2 * 2 = 4 fireworks, and
    // the next line leaves 14. The order matters, as the remainder alone would earn nothing.
    earned += progress / deeds.goal * deeds.count;
    progress %= deeds.goal;
  }
  Require(earned > 0, "尚未达成领取条件");
  return {.BootyList = player.GrantItem(kFireworksPlan->item, earned)};
}

// By the end the crowd alone has reached every stage.
void SendFireworksLeftovers(Player& player, const FireworksShow& show) {
  RewardList rewards;
  for (const FireworksStage* stage : StagesLeft(show)) Rewards::Add(rewards, stage->rewards);
  uint32_t earned = 0;
  for (const FireworksDeeds& deeds : kFireworksPlan->deeds) {
    // Reckons as EarnFireworks does, but the remainder is not kept, since the round is over. A
    // type without progress counts as 0.
    earned += ValueOr(show.progress, deeds.type, 0) / deeds.goal * deeds.count;
  }
  Rewards::Add(rewards, Rewards::Item(kFireworksPlan->item, earned));
  SendLeftovers(player, "烟花庆典", rewards);
}

void PrepareFireworks(Player& player) {
  using enum YanHuaActGetItemType;
  FireworksShow& show = ThisRound<FireworksShow>(player, kFireworks);
  // Set directly, without going through SetOffFireworks, so the shared count of the whole server
  // stays as it is.
  show.draws.count = 36;
  // The first box is already open; others within reach of the count above can still be taken.
  show.takenStages = {1};
  show.progress = {{YANHUA_GET_ITEM_TYPE_SUB_STMA, 74}, {YANHUA_GET_ITEM_TYPE_BOSS, 1}};
  player.GrantItem(kFireworksPlan->item, 26);
}

}  // namespace

void RegisterFireworksService(Server& server) {
  Sync<net::CSNotifyYanHuaActCfg>(server, FireworksConfig);
  Sync<net::CSNotifyPlayerGetYanHuaItemCnt>(server, FireworksCounts);
  Sync<net::CSNotifyPlayerStageBootyRecord>(server, TakenStages);
  Sync<net::CSNotifyGetYanHuaItemCondition>(server, FireworksProgress);
  // Lets a client ask for the server's total by itself, as it also changes through time and
  // through other players.
  Serve<net::CSQueryYanHuaActSvrItemCntReq>(
      server, [](Player& player, const auto&) { return net::CSQueryYanHuaActSvrItemCntRes{SetOffByAll(player)}; });
  Serve<net::CSYanHuaActChouJiangReq>(server, SetOffFireworks);
  Serve<net::CSYanHuaActStageAwardReq>(server, TakeFireworksStage);
  Serve<net::CSYanHuaActBuyItemReq>(server, BuyFireworks);
  Serve<net::CSYanHuaActGetItemReq>(server, EarnFireworks);
  OnDeed(server, [](Player& player, const Deed& deed) {
    // Of all spending, that in this one currency counts as progress, by the amount spent.
    if (deed.kind != Deed::kSpent || deed.subject != static_cast<int64_t>(ResDef::CurrencyType::CURRENCY_STMA)) return;
    NoteFireworksDeed(player, YanHuaActGetItemType::YANHUA_GET_ITEM_TYPE_SUB_STMA, deed.amount);
  });
  OnChapterEnded(server, [](Player& player, net::CSFinChapterRes& result) { NoteFight(player, result); });
  // The grace period lasts for players with a box within reach of their own count. Progress not
  // yet turned into fireworks does not prolong it, as EarnFireworks needs an open round.
  OnGrace(server, kFireworks,
          [](const Player& player) { return !StagesLeft(ThisRound<FireworksShow>(player, kFireworks)).empty(); });
  OnRoundOver<FireworksShow>(server, kFireworks, SendFireworksLeftovers);
  OnVeteran(server, PrepareFireworks);
}

}  // namespace StandIn
