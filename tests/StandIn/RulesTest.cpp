// The calendar and the mechanisms that activities and growth systems are made of.
#include <gmock/gmock.h>

#include "GameProto/net/CSNotifyActivityOpenConfig.h"
#include "GameProto/net/CSNotifyBianShenData.h"
#include "GameProto/net/CSRoleLoginRes.h"
#include "GameProto/net/CSWatchAdRewardReq.h"
#include "Support/GameNative/ServedRole.h"
#include "standin/rules/Calendar.h"
#include "standin/rules/DayTrack.h"
#include "standin/rules/Draws.h"
#include "standin/rules/Growth.h"
#include "standin/rules/Purchases.h"
#include "standin/rules/TaskList.h"
#include "standin/services/social/Mail.h"

namespace StandIn {
namespace {

// Fixture for rules that are tried directly on a player, mostly without a client's request. Work
// runs through the server's Act(), so a refusal undoes it as it would in play.
struct Rules : testing::Test {
  // The reason of the refusal; empty without one.
  std::string Try(const std::function<void(Player&)>& work) {
    const std::optional<Reason> refusal = server.Act(ann.Role(), work);
    return refusal ? refusal->AsText() : "";
  }
  template <class T>
  static T FromData(std::string_view json) {
    T value;
    // A mistyped key in a test's JSON fails at once and does not silently leave a default in
    // place.
    Stored::Read(ParseRecordText(json), value, UnknownKeys::Refuse);
    return value;
  }

  Server server{ServedRole::Options()};
  ServedRole ann{server};
};

TEST_F(Rules, AnActivityIsToldBeforeTheLoginAnswerAndEachRoundBeginsAnew) {
  constexpr auto kActivity = ResDef::ActivityType::ACTIVITY_TYPE_VIP_SERVICE;
  // Fetched first, while the commands of the login are still waiting to be taken.
  const std::vector<uint16_t> commands = ann.TakeCommands();
  // Compares positions in the order of sending. If the notice were missing, find() would return
  // the end and the comparison would fail.
  EXPECT_LT(std::ranges::find(commands, net::CSNotifyActivityOpenConfig::kCmd),
            std::ranges::find(commands, net::CSRoleLoginRes::kCmd));
  const auto isListed = [&] {
    const auto& running = ann.Last<net::CSNotifyActivityOpenConfig>().ActivityList;
    return FindIn(running, &net::CSActivityOpenEntry::ActivityType, kActivity) != nullptr;
  };
  // Asks whether the activity is open before it touches the round, so a closed activity is named
  // as the reason even if the goal has been reached.
  const auto claim = [](Player& player) {
    RequireOpen(player, kActivity);
    ThisRound<Thresholds>(player, kActivity).Claim(player, 30);
  };
  const auto earn = [&](int amount) {
    Try([=](Player& player) { ThisRound<Thresholds>(player, kActivity).progress += amount; });
  };

  EXPECT_TRUE(isListed());
  // 29 is one short of the goal of 30; one more makes the same claim succeed, once.
  earn(29);
  EXPECT_EQ(Try(claim), "尚未达成领取条件");
  earn(1);
  EXPECT_EQ(Try(claim), "");
  EXPECT_EQ(Try(claim), "奖励已经领取过了");

  // 14 is the number by which these commands know the activity, as the list shows.
  server.RunGm(ann.Role(), "endact 14");
  EXPECT_FALSE(isListed());
  EXPECT_EQ(Try(claim), "活动未开启或已结束");
  server.RunGm(ann.Role(), "startact 14");
  EXPECT_TRUE(isListed());
  // The new round starts from 0 and has forgotten the claim, so 30 more earn the reward a second
  // time.
  EXPECT_EQ(ThisRound<Thresholds>(ann.Player(), kActivity).progress, 0);
  earn(30);
  EXPECT_EQ(Try(claim), "");

  ann.Skip(10 * 365 * kDay);  // it has no end
  // After ten years the refusal is still for the reward already taken and not for a closed
  // activity: it is the same round.
  EXPECT_EQ(Try(claim), "奖励已经领取过了");
}

TEST_F(Rules, ARoundEndsLingersThroughItsGraceAndComesAgainAfterItsPause) {
  constexpr auto kActivity = ResDef::ActivityType::ACTIVITY_TYPE_CONSUM_RANK;
  EXPECT_FALSE(RoundOf(ann.Player(), ResDef::ActivityType::ACTIVITY_TYPE_SHIELD_CHARGE).isOpen);
  server.RunGm(ann.Role(), "startact 22");
  // A copy of the round's times. The clock is moved to these edges later, when the player may
  // already be in another round.
  const Round first = RoundOf(ann.Player(), kActivity);
  ASSERT_LT(first.endTime, first.graceEndTime);
  // Moves the clock to an absolute time and tells how the activity stands then. It can only go
  // forward, so the times must rise from call to call.
  const auto stateAt = [&](uint32_t time) {
    ann.Skip(time - server.Now());
    const auto& running = ann.Last<net::CSNotifyActivityOpenConfig>().ActivityList;
    const auto* told = FindIn(running, &net::CSActivityOpenEntry::ActivityType, kActivity);
    const bool isOpen = Try([&](Player& player) { RequireOpen(player, kActivity); }).empty();
    const bool isInReach = Try([&](Player& player) { RequireOpenOrInGrace(player, kActivity); }).empty();
    // The client's list must contain the activity exactly as long as something can still be done
    // in it, the grace included.
    EXPECT_EQ(told != nullptr, isInReach);
    if (told != nullptr) {
      EXPECT_EQ(told->DelayTime, first.graceEndTime - first.endTime);
    }
    return std::string(isOpen ? "open" : isInReach ? "grace" : "over");
  };
  Try([](Player& player) {
    ThisRound<Thresholds>(player, kActivity).progress = 7;
    player.Pay(ResDef::CurrencyType::CURRENCY_DIAMOND, 1);  // whoever has not taken part hears of no grace
  });
  // Each edge belongs to what follows: the last open second is endTime - 1, endTime itself is
  // grace, and graceEndTime is already over.
  EXPECT_EQ(stateAt(first.endTime - 1), "open");
  EXPECT_EQ(stateAt(first.endTime), "grace");
  // Progress outlives the end of the round for the grace, and is 0 only in the round that comes
  // after the pause.
  EXPECT_EQ(ThisRound<Thresholds>(ann.Player(), kActivity).progress, 7);
  EXPECT_EQ(stateAt(first.graceEndTime), "over");
  EXPECT_EQ(stateAt(first.nextOpenTime), "open");
  EXPECT_EQ(ThisRound<Thresholds>(ann.Player(), kActivity).progress, 0);
}

TEST_F(Rules, TasksFollowDeeds) {
  const auto tasks = FromData<std::vector<Task>>(R"([
    {"id": 1, "deed": "spent", "subject": "CURRENCY_GOLD", "goal": 100, "isDaily": true, "rewards": "玄铁×2"},
    {"id": 2, "deed": "levelled", "goal": 3, "countsWholeLife": true}])");
  // The level is gained before anybody listens for deeds. The second task still counts it, since
  // it looks at the whole life.
  server.RunGm(ann.Role(), "setlevel 3");
  OnDeed(server, [&](Player& player, const Deed& deed) { player.Kept<TaskList>().Note(player, tasks, deed); });
  const auto stateOf = [&](int index) { return ann.Player().Kept<TaskList>().StateOf(ann.Player(), tasks[index]); };
  const auto spend = [&](int currency, int amount) { Try([=](Player& player) { player.Pay(currency, amount); }); };

  EXPECT_EQ(stateOf(1), ClaimState::Ready);
  // Each day 60 gold leave the task open at 60 of 100, and 60 of another currency do not count.
  // The next 60 make 120, enough for the claim; 100 more do not reopen it.
  for (int day = 1; day <= 2; ++day) {
    spend(2, 60);
    spend(3, 60);
    EXPECT_EQ(stateOf(0), ClaimState::Open);
    spend(2, 60);
    EXPECT_EQ(Try([&](Player& player) { player.Kept<TaskList>().Claim(player, tasks[0]); }), "");
    spend(2, 100);
    EXPECT_EQ(stateOf(0), ClaimState::Taken);
    EXPECT_EQ(ann.Player().CountOf(2004), 2 * day);
    // The task is daily, so the second day starts from 0. Had the first day's gold been carried
    // over, the task would not be open after 60.
    ann.Skip(kDay);
  }
}

TEST_F(Rules, ADayCountsOnceAndAGapMayStartOver) {
  DayTrack patient;
  DayTrack strict;
  // Marks at the start, an hour later on the same day, on the next day, and two days after that.
  // Patient counts three days; strict goes back to 1 because a day was left out.
  for (const uint32_t pause : {0u, kHour, kDay, 2 * kDay}) {
    ann.Skip(pause);
    patient.Mark(ann.Player());
    strict.Mark(ann.Player(), DayTrack::Gap::StartsOver);
  }
  EXPECT_EQ(std::pair(patient.dayCount, strict.dayCount), std::pair(3, 1));
  EXPECT_EQ(patient.StateOf(3), ClaimState::Ready);
  EXPECT_EQ(patient.StateOf(4), ClaimState::Open);
  // Day 0 is never ready, however many days have been counted.
  EXPECT_EQ(patient.StateOf(0), ClaimState::Open);
}

TEST_F(Rules, OffersKeepTheirLimitsAndTheirWayOfPaying) {
  const auto offers = FromData<std::vector<Offer>>(R"([
    {"id": 1, "rewards": "钱袋", "price": "元宝×10, 玄铁", "limit": 3, "dailyLimit": 2},
    {"id": 2, "needsAdvert": true}, {"id": 3, "goodsId": 12011}])");
  const auto buy = [&](int index, int count) {
    return Try([&](Player& player) { player.Kept<Purchases>().Buy(player, offers[index], count); });
  };
  // She can pay the diamonds but lacks the iron. Nothing may be taken then, which the final
  // balance proves.
  EXPECT_EQ(buy(0, 1), "玄铁不足");
  ann.Give("玄铁×9");
  EXPECT_EQ(buy(0, -1), "数量有误");
  EXPECT_EQ(buy(0, 2), "");
  EXPECT_EQ(buy(0, 1), "今日已达购买上限");
  ann.Skip(kDay);
  // Two would make four against a limit of three. The purchase is refused as a whole, and one
  // alone still goes through.
  EXPECT_EQ(buy(0, 2), "已达购买上限");
  EXPECT_EQ(buy(0, 1), "");
  // Three purchases in all: 30 of 300 diamonds and 3 of 9 iron are gone, so the refused attempts
  // have cost nothing.
  EXPECT_EQ(std::tuple(ann.Player().CountOf(2002), ann.Player().CountOf(2004), ann.Role().Base().Diamond),
            std::tuple(3, 6, 270u));

  // One advert pays for one purchase; the second attempt needs another.
  EXPECT_EQ(ann.Refusal(net::CSWatchAdRewardReq{.AdType = 7}), "");
  EXPECT_EQ(buy(1, 1), "");
  EXPECT_EQ(buy(1, 1), "请先观看广告");
  EXPECT_EQ(buy(2, 1), "该礼包需要充值购买");
}

TEST_F(Rules, DrawsKeepTheirGuaranteeAndNeverRepeatWhenToldSo) {
  // The grand prize has no weight, so it comes only by the guarantee, on each third draw. Six
  // draws therefore have a fixed result: 1, 1, 2, 1, 1, 2.
  auto pool = FromData<PrizePool>(R"({"guarantee": 3, "freeSeconds": 60, "recordCount": 2, "prizes": [
    {"id": 1, "weight": 5, "rewards": "玄铁"}, {"id": 2, "isGrand": true}]})");
  Draws draws;
  std::vector<int64_t> hits;
  const auto draw = [&](Player& player) { hits.push_back(draws.Draw(player, pool).id); };
  for (int turn = 0; turn < 6; ++turn) Try(draw);
  EXPECT_THAT(hits, testing::ElementsAre(1, 1, 2, 1, 1, 2));
  EXPECT_EQ(ann.Player().CountOf(2004), 4);
  // Six draws were made, but the pool keeps no more than two records.
  EXPECT_EQ(draws.records.size(), 2u);
  // Both prizes have been drawn before, and those draws count, so nothing is left as soon as
  // repeats are forbidden.
  pool.hasNoRepeats = true;
  EXPECT_EQ(Try(draw), "奖品已全部抽完");

  EXPECT_TRUE(draws.TakeFree(ann.Player(), pool));
  // One second short of the 60; the free draw comes back exactly when they are full.
  ann.Skip(59);
  EXPECT_FALSE(draws.TakeFree(ann.Player(), pool));
  ann.Skip(1);
  EXPECT_TRUE(draws.TakeFree(ann.Player(), pool));
}

TEST_F(Rules, UnitsAreActivatedRaisedAndWorn) {
  using Unit = net::CSBianShenEntry;
  struct Row {
    uint32_t MinPlayerLv, CostMoneyType, CostMoneyCnt;
  };
  // The row at index level - 1 holds the price of the next step: from level 1 it costs 100, from
  // level 2 it costs 200 and needs a player of level 9. Static, since raise hands out pointers
  // into it.
  static constexpr Row kRows[] = {{1, 2, 100}, {9, 2, 200}, {1, 2, 0}};
  // Returns a reference. With a plain auto the list would be copied and all changes would be lost.
  const auto unitsOf = [](Player& player) -> auto& { return player.Kept<net::CSNotifyBianShenData>().BianShenList; };
  const auto activateAndWear = [&](int id, int placeCount) {
    return Try([&](Player& player) {
      // Paying comes first here, and wearing may still be refused. The whole work is then undone,
      // the price included.
      Unit& unit = Growth::Activate(player, unitsOf(player), &Unit::BianShenType, id, Price::Money(2, 1000));
      unit.Level = 1;
      Growth::Wear(unitsOf(player), unit, &Unit::IsWear, placeCount);
    });
  };
  const auto raise = [&](Player& player) {
    // Level is passed as a reference into the player's own list and is raised in place. A null row
    // means that there is no further step.
    Growth::Raise(player, Growth::Owned(unitsOf(player), &Unit::BianShenType, 1).Level,
                  [](uint32_t level) { return level <= 3 ? &kRows[level - 1] : nullptr; });
  };

  EXPECT_EQ(Try(raise), "尚未激活");
  EXPECT_EQ(activateAndWear(1, 2), "");
  EXPECT_EQ(activateAndWear(1, 2), "已经激活过了");
  EXPECT_EQ(activateAndWear(2, 2), "");
  EXPECT_EQ(activateAndWear(3, 2), "没有空位了");
  EXPECT_EQ(Try(raise), "");
  EXPECT_EQ(Try(raise), "角色达到9级后方可进行");
  // Two activations at 1000 and one step at 100. The third unit found no free place, so its 1000
  // came back.
  EXPECT_EQ(ann.Role().Base().Gold, 5000u - 2000 - 100);
}

TEST_F(Rules, MailsOfOneSecondCanBeToldApart) {
  // The mailbox may already hold mails, so the two new ones are found by counting from here.
  const size_t before = ann.Player().Kept<Mailbox>().mails.size();
  for (const char* title : {"甲", "乙"}) Try([&](Player& player) { SendMail(player, {.title = title}); });
  const auto& mails = ann.Player().Kept<Mailbox>().mails;
  // Both are sent without moving the clock, yet the second must carry a later time.
  EXPECT_LT(mails.at(before).SendTime, mails.at(before + 1).SendTime);
  EXPECT_NE(mails.at(before).MailID, mails.at(before + 1).MailID);
}

}  // namespace
}  // namespace StandIn
