// What a XiaKe gets for leading a beginner through a chapter.
#include <gmock/gmock.h>

#include "GameProto/net/CSSetXiaKeStateReq.h"
#include "Support/GameNative/ServedRole.h"
#include "standin/services/level/ChapterMode.h"

namespace StandIn {
namespace {

// A leader and a beginner finish the same chapter four times, and the test follows what the leader
// is paid. While the XiaKe value is due, it replaces the loot; afterwards the loot returns
// together with the leader's reward. Balance, iron and the reward counter are read after three
// passes and, but for the iron, again after the fourth.
constexpr auto kXiaKeValue = ResDef::CurrencyType::CURRENCY_XIAKE_VALUE;

TEST(XiaKeRoad, ValueTakesThePlaceOfTheLootOnlyWhileItIsDue) {
  Server server(ServedRole::Options());
  ServedRole leader(server, "veteran");
  ServedRole beginner(server, "ben");
  ASSERT_EQ(leader.Refusal(net::CSSetXiaKeStateReq{1}), "");
  const auto pass = [&] {
    net::CSFinChapterRes result = {.Chapter = {1, 2}, .BootyAwardList = Rewards::Parse("玄铁×5"), .IsFinChapter = 1};
    // Both roles are listed as players of the chapter, which is how the handlers can learn who was
    // led.
    for (const ServedRole* role : {&leader, &beginner})
      result.PlayerStatDataList.push_back({.RoleID = role->Player().Id()});
    // The order matters: both handlers may change the result, and what they leave in it is then
    // granted.
    server.Act(leader.Role(), [&](Player& player) {
      OnChapterEnded.Run(server, player, result);
      OnChapterRewarded.Run(server, player, result);
      player.Grant(result.BootyAwardList);
    });
    return result.BootyAwardList.AwardItem.size();
  };
  const int64_t before = leader.Player().Balance(kXiaKeValue);
  const int64_t iron = leader.Player().CountOf(2004);
  // Three passes with a single reward entry bring 3 × 10 = 30 in value, and the iron count shows
  // that the loot was really withheld.
  for (int i = 0; i < 3; ++i) EXPECT_EQ(pass(), 1u);
  EXPECT_EQ(leader.Player().Balance(kXiaKeValue), before + 30);
  EXPECT_EQ(leader.Player().CountOf(2004), iron);
  EXPECT_EQ(leader.Player().Data().LevelData.LeadStudentBootyCount, 0)
      << "the leader's reward was neither paid nor used";

  // The fourth pass leaves the value unchanged, so it is no longer due.
  EXPECT_GT(pass(), 1u);
  EXPECT_EQ(leader.Player().Balance(kXiaKeValue), before + 30);
  EXPECT_EQ(leader.Player().Data().LevelData.LeadStudentBootyCount, 1);
}

}  // namespace
}  // namespace StandIn
