// The turntable: three wheels with boxes for many turns. The third takes no price but turns earned by recharging.
#include "GameProto/net/TurnTableType.h"
#include "GameProto/net/TurntableMessages.h"
#include "standin/Service.h"
#include "standin/rules/Calendar.h"
#include "standin/rules/Draws.h"
#include "standin/rules/Thresholds.h"
#include "standin/services/social/Mail.h"

namespace StandIn {
namespace {

// Besides selecting the round, the name of this value is the key under which SendWheelLeftovers
// finds the kept state for the next one.
constexpr auto kTurntable = ResDef::ActivityType::ACTIVITY_TYPE_TURNTABLE;
constexpr auto kChargeWheel = net::TurnTableType::TURN_TABLE_TYPE_CHARGE;

// The number of turns is also the box's key within its wheel: TakeWheelBox looks it up by that
// number, and the claim times are filed under it.
struct WheelBox {
  uint32_t turns = 0;
  RewardList rewards;
  STORED(WheelBox, turns, rewards)
};

// The charge wheel is turned without either price: PayForTurns checks its earned turns instead.
// The other wheels pay priceOnce for one turn and priceAtOnce for turnsAtOnce of them.
struct WheelPlan {
  net::TurnTableType type{};
  uint32_t turnsAtOnce = 0;
  RewardList priceOnce;
  RewardList priceAtOnce;
  PrizePool pool;
  std::vector<WheelBox> boxes;
  STORED(WheelPlan, type, turnsAtOnce, priceOnce, priceAtOnce, pool, boxes)

  uint32_t Number() const { return static_cast<uint32_t>(type); }
};

struct WheelPlans {
  std::vector<WheelPlan> wheels;
  int diamondsPerYuan = 0;
  // Must be in ascending order and not empty, because EarnedTurns searches it by halves and reads
  // its last entry.
  std::vector<uint32_t> chargeTiers;
  // The diamonds that earn one more turn once the last tier is passed. EarnedTurns divides by it,
  // so it must not be 0.
  uint32_t circle = 0;
  STORED(WheelPlans, wheels, diamondsPerYuan, chargeTiers, circle)
};

const DataFile<WheelPlans> kWheels("wheel/wheels");

// The progress of the boxes is a copy of the count of draws. Code that draws must bring it up to
// date afterwards, as TurnWheel and SendWheelLeftovers do.
struct WheelState {
  Draws draws;
  Thresholds boxes;
  STORED(WheelState, draws, boxes)
};

// What a player does in one round of the activity. The next begins anew, but for how near he is to a grand prize.
struct Turntable {
  // Keyed by the wheel's number. An entry appears when a writer first asks for it, so a missing
  // one means an untouched wheel, and Of serves readers in that case.
  std::map<uint32_t, WheelState> wheels;
  // A running sum for the round. Turning the charge wheel does not lower it; the turns used are
  // told by that wheel's count of draws.
  uint32_t boughtDiamonds = 0;
  STORED(Turntable, wheels, boughtDiamonds)

  const WheelState& Of(const WheelPlan& plan) const {
    // One constant empty state shared by all players. It is static so that the returned reference
    // stays valid, and it lets const readers ask for a wheel without adding an entry to the map.
    static const WheelState kUntouched;
    const auto wheel = wheels.find(plan.Number());
    return wheel != wheels.end() ? wheel->second : kUntouched;
  }
};

// The number comes from the client, so the handlers look it up here before using it as a key. An
// unknown one would otherwise leave a stray entry in the player's map.
const WheelPlan& RequireWheel(uint32_t type) {
  const auto plan = std::ranges::find(kWheels->wheels, type, &WheelPlan::Number);
  Require(plan != kWheels->wheels.end(), "没有这座灵盘");
  return *plan;
}

// Gives one turn for each tier reached and one for each full circle beyond the last. With tiers
// 100, 300, 600 and a circle of 500, 99 diamonds earn 0 turns, 300 earn 2, and 1700 earn 3 + 1100
// / 500 = 5.
uint32_t EarnedTurns(uint32_t boughtDiamonds) {
  const std::vector<uint32_t>& tiers = kWheels->chargeTiers;
  const auto reached = static_cast<uint32_t>(std::ranges::upper_bound(tiers, boughtDiamonds) - tiers.begin());
  // The division is done only when all tiers are reached. Below the last tier, the unsigned
  // subtraction would wrap round to a huge number.
  return reached < tiers.size() ? reached : reached + (boughtDiamonds - tiers.back()) / kWheels->circle;
}

net::CSNotifyTurnTableParamCfg WheelParams(const Player&) {
  net::CSNotifyTurnTableParamCfg message;
  for (const WheelPlan& plan : kWheels->wheels) {
    net::CSTurnTableParamCfgEntry entry = {.TurnTableType = plan.Number(),
                                           .MultyTurnCnt = plan.turnsAtOnce,
                                           .FreeInterval = static_cast<int32_t>(plan.pool.freeSeconds)};
    // A wheel without a price in money skips this loop and leaves the cost fields as they were
    // made. The currency is taken from the single price alone, so the price for many turns must be
    // in the same one.
    for (const auto& [currency, amount] : Rewards::AsPrice(plan.priceOnce).money) {
      entry.CostMoneyType = currency;
      entry.CostMoneyCntOnce = static_cast<uint32_t>(amount);
    }
    for (const auto& [currency, amount] : Rewards::AsPrice(plan.priceAtOnce).money) {
      entry.CostMoneyCntMulty = static_cast<uint32_t>(amount);
    }
    // This wheel's cost is counted in earned turns, one for each turn made. It has to follow the
    // loop above, which could otherwise overwrite it.
    if (plan.type == kChargeWheel) entry.CostMoneyCntMulty = plan.turnsAtOnce;
    message.TurnTableParamCfgList.push_back(entry);
  }
  return message;
}

// The client counts down to the turn that brings the grand prize at the latest. Each one begins another such count.
net::CSNotifyTurnTableCellCfg WheelCells(const Player& player) {
  net::CSNotifyTurnTableCellCfg message;
  for (const WheelPlan& plan : kWheels->wheels) {
    const Draws& draws = ThisRound<Turntable>(player, kTurntable).Of(plan).draws;
    for (const Prize& prize : plan.pool.prizes) {
      // MinimumCntMax is a turn number counted from the start of the round. After 128 turns, the
      // last 28 without a grand prize, a guarantee of 100 gives 128 - 28 + 100 = 200. A new round
      // entered with 30 such turns carried over gives 0 - 30 + 100 = 70.
      message.TurnTableCellList.push_back({.TurnTableType = plan.Number(),
                                           .CellID = static_cast<uint32_t>(prize.id),
                                           .BootyList = prize.rewards,
                                           .ShowRate = RateOf(prize, plan.pool),
                                           .IsFinalReward = prize.isGrand,
                                           .MinimumCntMin = 1,
                                           .MinimumCntMax = draws.count - draws.countSinceGrand + plan.pool.guarantee});
    }
  }
  return message;
}

net::CSNotifyTurnTableBoxCfg WheelBoxes(const Player&) {
  net::CSNotifyTurnTableBoxCfg message;
  for (const WheelPlan& plan : kWheels->wheels) {
    for (const WheelBox& box : plan.boxes) {
      message.TurnTableBoxBootyCfgList.push_back({plan.Number(), box.turns, box.rewards});
    }
  }
  return message;
}

net::CSGetNotifyChargeTurnTableCfg ChargeTurns(const Player&) {
  net::CSGetNotifyChargeTurnTableCfg message = {.CircleUnit = kWheels->circle,
                                                .StartCircleBuyDiamondVal = kWheels->chargeTiers.back()};
  for (const uint32_t diamonds : kWheels->chargeTiers) {
    // The search counts the tier that is exactly met, so the first tier yields 1, the second 2,
    // and so on. Using EarnedTurns here keeps the table shown in line with what PayForTurns
    // allows.
    message.ChargeTurnTableCfgList.push_back({diamonds, EarnedTurns(diamonds)});
  }
  return message;
}

net::CSNotifyTurnTableTurnData WheelTurns(const Player& player) {
  net::CSNotifyTurnTableTurnData message = {.Total = 1};
  for (const WheelPlan& plan : kWheels->wheels) {
    const WheelState& wheel = ThisRound<Turntable>(player, kTurntable).Of(plan);
    // Wheels not yet turned are listed too, with the values of the untouched state that Of
    // returns.
    message.TurnTableList.push_back(
        {plan.Number(), static_cast<uint32_t>(wheel.draws.count), wheel.draws.lastFreeTime});
  }
  return message;
}

net::CSNotifyTurnTableAwardData TakenBoxes(const Player& player) {
  net::CSNotifyTurnTableAwardData message = {.Total = 1};
  for (const WheelPlan& plan : kWheels->wheels) {
    net::CSTurnTableAwardEntry entry = {.TurnTableType = plan.Number()};
    // The keys of the claim times are the turn counts of the taken boxes, which is all the message
    // wants; the times themselves are left out.
    for (const auto& [turns, time] : ThisRound<Turntable>(player, kTurntable).Of(plan).boxes.claimTimes) {
      entry.AwardBoxList.push_back(static_cast<uint32_t>(turns));
    }
    message.TurnTableAwardList.push_back(entry);
  }
  return message;
}

void PayForTurns(Player& player, const WheelPlan& plan, WheelState& wheel, uint32_t turns) {
  if (plan.type == kChargeWheel) {
    // Nothing is deducted for this wheel. With 5 turns earned and 3 made, one more passes since 3
    // + 1 <= 5, while ten at once are refused. The check relies on the draws not having been made
    // yet.
    const uint32_t earned = EarnedTurns(ThisRound<Turntable>(player, kTurntable).boughtDiamonds);
    return void(Require(static_cast<uint32_t>(wheel.draws.count) + turns <= earned, "机缘未足，购得元宝后再来"));
  }
  // The order of the test matters: a request for many turns does not reach TakeFree, so it leaves
  // the free turn unused and pays in full.
  if (turns == 1 && wheel.draws.TakeFree(player, plan.pool)) return;
  player.Pay(Rewards::AsPrice(turns == 1 ? plan.priceOnce : plan.priceAtOnce));
}

net::CSTurntableTurnRes TurnWheel(Player& player, const net::CSTurntableTurnReq& request) {
  RequireOpen(player, kTurntable);
  const WheelPlan& plan = RequireWheel(request.TurnTableType);
  Require(request.TurnCnt == 1 || request.TurnCnt == plan.turnsAtOnce, "没有这样的转法");
  // Creates the state at the first turn. The reference stays good through the draws, since a
  // std::map does not move its entries.
  WheelState& wheel = ThisRound<Turntable>(player, kTurntable).wheels[plan.Number()];
  // Comes before the loop, so a payment that is refused leaves the wheel without a draw.
  PayForTurns(player, plan, wheel, request.TurnCnt);

  net::CSTurntableTurnRes answer = {.TurnTableType = request.TurnTableType};
  for (uint32_t turn = 0; turn < request.TurnCnt; ++turn) {
    const Prize& prize = wheel.draws.Draw(player, plan.pool);
    answer.HitCellList.HitCellID.push_back(static_cast<uint32_t>(prize.id));
    // Rewards are appended in the order of the hits and not summed up, so the same prize hit twice
    // appears twice in the answer.
    for (const auto& reward : prize.rewards.AwardItem) answer.BootyAwardList.AwardItem.push_back(reward);
  }
  // Without this line, TakeWheelBox would judge by the count from before these turns.
  wheel.boxes.progress = wheel.draws.count;
  return answer;
}

net::CSGetTurnTableBoxAwardRes TakeWheelBox(Player& player, const net::CSGetTurnTableBoxAwardReq& request) {
  // Boxes can be taken only while the round is open; those reached but left are collected by
  // SendWheelLeftovers.
  RequireOpen(player, kTurntable);
  const WheelPlan& plan = RequireWheel(request.TurnTableType);
  const WheelBox& box = Require(FindIn(plan.boxes, &WheelBox::turns, request.NeedTurnCnt), "没有这份奖励");
  ThisRound<Turntable>(player, kTurntable).wheels[plan.Number()].boxes.Claim(player, box.turns);
  return {.TurnTableType = request.TurnTableType,
          .NeedTurnCnt = request.NeedTurnCnt,
          .BootyAwardList = player.Grant(box.rewards)};
}

// The turns that his recharges had earned are made for him. In the next round he is as near to a grand prize as now.
void SendWheelLeftovers(Player& player, Turntable turntable) {
  RewardList rewards;
  Turntable& next = player.Kept<Turntable>(EnumName(kTurntable));
  for (const WheelPlan& plan : kWheels->wheels) {
    WheelState& wheel = turntable.wheels[plan.Number()];
    // Stays 0 for the priced wheels, so the loop below does nothing for them. For the charge
    // wheel, it picks until the count meets the turns earned: 7 earned and 4 made bring three more
    // prizes. The loop depends on Pick raising the count.
    const int64_t earned = plan.type == kChargeWheel ? EarnedTurns(turntable.boughtDiamonds) : 0;
    while (wheel.draws.count < earned) Rewards::Add(rewards, wheel.draws.Pick(player, plan.pool).rewards);
    // Must follow the picks above, so that boxes reached only through these last turns are mailed
    // as well.
    wheel.boxes.progress = wheel.draws.count;
    Rewards::Add(rewards, wheel.boxes.Unclaimed(plan.boxes, &WheelBox::turns, &WheelBox::rewards));
    // Copied after the picks, because they too can bring a grand prize or lengthen the wait for
    // one. The rest of the old state is not carried over here.
    next.wheels[plan.Number()].draws.countSinceGrand = wheel.draws.countSinceGrand;
  }
  SendLeftovers(player, "幸运转盘", rewards);
}

// He has turned each wheel, and waits for its next free turn.
void PrepareVeteran(Player& player) {
  Turntable& turntable = ThisRound<Turntable>(player, kTurntable);
  turntable.boughtDiamonds = 1000;
  // The first entry is spelled out as a pair because the type of the whole list is deduced from
  // it; bare braces alone would not compile.
  for (const auto& [type, turns] : {std::pair(1u, 28), {2u, 12}, {3u, 2}}) {
    WheelState& wheel = turntable.wheels[type];
    // Equal counts mean that no grand prize has been won so far, so the client's countdown ends at
    // the guarantee itself.
    wheel.draws.count = wheel.draws.countSinceGrand = turns;
    wheel.boxes.progress = turns;
    wheel.draws.lastFreeTime = type == 1 ? player.Now() - 3 * kHour : 0;
  }
  turntable.wheels[1].boxes.claimTimes[5] = player.Now();
}

}  // namespace

void RegisterTurntableService(Server& server) {
  Sync<net::CSNotifyTurnTableParamCfg>(server, WheelParams);
  Sync<net::CSNotifyTurnTableBoxCfg>(server, WheelBoxes);
  Sync<net::CSNotifyTurnTableCellCfg>(server, WheelCells);
  Sync<net::CSGetNotifyChargeTurnTableCfg>(server, ChargeTurns);
  Sync<net::CSNotifyTurnTableAwardData>(server, TakenBoxes);
  Sync<net::CSNotifyTurnTableTurnData>(server, WheelTurns);
  Sync<net::CSNotifyTurnTableBuyDiamond>(server, [](const Player& player) {
    return net::CSNotifyTurnTableBuyDiamond{ThisRound<Turntable>(player, kTurntable).boughtDiamonds};
  });

  Serve<net::CSTurntableTurnReq>(server, TurnWheel);
  Serve<net::CSGetTurnTableBoxAwardReq>(server, TakeWheelBox);
  OnDeed(server, [](Player& player, const Deed& deed) {
    // Recharges outside an open round earn no turns.
    if (deed.kind != Deed::kRecharged || !RoundOf(player, kTurntable).isOpen) return;
    // The deed's amount is turned into diamonds at the plan's rate: an amount of 6 at 10 diamonds
    // each adds 60.
    ThisRound<Turntable>(player, kTurntable).boughtDiamonds +=
        static_cast<uint32_t>(deed.amount * kWheels->diamondsPerYuan);
  });
  OnRoundOver<Turntable>(server, kTurntable, SendWheelLeftovers);
  OnVeteran(server, PrepareVeteran);
}

}  // namespace StandIn
