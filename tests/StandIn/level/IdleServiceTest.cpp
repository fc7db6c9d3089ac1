/*
 * Checks that idle rewards depend on the time passed and not on how often they are fetched, and
 * that a clock set back neither adds to them nor takes any away. Skip moves the server's clock,
 * fetches come in between, and the gains are added up from the answers or read from the role's
 * data.
 */
#include <gmock/gmock.h>

#include "GameProto/ResDef/BootyItemType.h"
#include "GameProto/net/CSFetchGuaJiAwardReq.h"
#include "GameProto/net/CSFetchGuaJiAwardRes.h"
#include "Support/GameNative/ServedRole.h"

namespace StandIn {
namespace {

// Of what each minute, and of what every tenth brings for sure.
struct Gain {
  int64_t gold = 0;
  int64_t pulses = 0;
  bool operator==(const Gain&) const = default;
};

Gain IdleForTwoHours(uint32_t secondsBetweenFetches) {
  Server server(ServedRole::Options());
  ServedRole role(server);
  for (const char* line : {"setlevel 8", "finchapter 1"}) server.RunGm(role.Role(), line);
  role.Skip(0);
  Gain gained;
  for (uint32_t passed = 0; passed < 2 * kHour; passed += secondsBetweenFetches) {
    role.Skip(secondsBetweenFetches);
    for (const auto& reward : role.Ask<net::CSFetchGuaJiAwardRes>(net::CSFetchGuaJiAwardReq{}).BootyList.AwardItem) {
      using enum ResDef::BootyItemType;
      if (reward.AwardItemType == BOOTY_ITEM_TYPE_GOLD) gained.gold += reward.AwardItemCnt;
      if (reward.AwardItemType == BOOTY_ITEM_TYPE_MAILUO) gained.pulses += reward.AwardItemCnt;
    }
  }
  return gained;
}

TEST(IdleRewards, WhoFetchesThemOftenGetsAsMuchAsWhoWaits) {
  const Gain waited = IdleForTwoHours(2 * kHour);
  EXPECT_GT(waited.gold, 0);
  EXPECT_GT(waited.pulses, 0);
  // Both intervals divide the 7200 seconds evenly, into 120 and 72 fetches, so the same time is
  // covered. As 100 seconds are no whole number of minutes, the rest has to carry over to the next
  // fetch.
  for (const uint32_t seconds : {60, 100}) EXPECT_EQ(IdleForTwoHours(seconds), waited) << seconds;
}

TEST(IdleRewards, GatherOnAfterTheClockWasSetBack) {
  Server server(ServedRole::Options());
  ServedRole role(server);
  server.RunGm(role.Role(), "finchapter 1");
  role.Skip(0);
  const auto fetch = [&role] { return role.Refusal(net::CSFetchGuaJiAwardReq{}); };
  role.Skip(kHour);
  EXPECT_EQ(fetch(), "");
  role.Skip(kHour);
  role.Skip(-int64_t{kDay});
  EXPECT_NE(fetch(), "") << "not for nothing";
  role.Skip(kMinute);
  const auto gathered = role.Player().Data().GuaJiData.BootyList.AwardItem;
  // The hour from before the clock was set back and the minute after it: 3600 + 60 = 3660.
  EXPECT_EQ(gathered[0].AwardItemCnt, int64_t{kHour} + kMinute) << "a coin a second";
  EXPECT_EQ(fetch(), "");
}

}  // namespace
}  // namespace StandIn
