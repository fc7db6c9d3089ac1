// What the stand-in grants and refuses in the welfare centre, also when a client asks that does not check.
#include <gmock/gmock.h>

#include "GameProto/net/ChargeGiftMessages.h"
#include "GameProto/net/CumulativeChargeMessages.h"
#include "GameProto/net/DailyGiftMessages.h"
#include "GameProto/net/FestivalSignInMessages.h"
#include "Support/GameNative/ServedRole.h"
#include "standin/services/level/ChapterMode.h"

namespace StandIn {
namespace {

using namespace net;

// Chapter ends, recharges and claims are put to the server, and the tests compare what it grants
// with what it refuses. WordsFrom() runs the chapter-end handlers directly on a result made up by
// the test and counts the words that they have added to it. The day's count lives in the role and
// adds up over the calls of a test until a day is skipped. Claims are checked by their refusal
// text, which is empty when the reward was given.
struct WelfareService : testing::Test {
  // The words of the welfare centre that such a chapter brings.
  size_t WordsFrom(CSFinChapterRes result) {
    server.Act(role.Role(), [&](Player& player) { OnChapterEnded.Run(server, player, result); });
    size_t count = 0;
    for (const auto& reward : result.BootyAwardList.AwardItem) {
      // Both ends of the range belong to it, and pieces are summed rather than entries, as one
      // entry may hold several.
      if (reward.AwardItemID >= 40500 && reward.AwardItemID <= 40506) count += static_cast<size_t>(reward.AwardItemCnt);
    }
    return count;
  }

  Server server{ServedRole::Options()};
  ServedRole role{server};
};

TEST_F(WelfareService, ChaptersBringWordsUpToTheDaysLimitWhileTheExchangeRuns) {
  EXPECT_EQ(WordsFrom({.Stage = 6, .IsFinChapter = 1}), 3u);
  // An unfinished chapter brings fewer words, and one without a cleared stage none.
  EXPECT_EQ(WordsFrom({.Stage = 2}), 1u);
  EXPECT_EQ(WordsFrom({}), 0u);
  // So far 3 + 1 + 0 = 4 words; eight finished chapters at three each make 28. The next one
  // therefore brings 2 instead of 3, which fills the day's limit of 30.
  for (int i = 0; i < 8; ++i) WordsFrom({.IsFinChapter = 1});
  EXPECT_EQ(WordsFrom({.IsFinChapter = 1}), 2u);
  EXPECT_EQ(WordsFrom({.IsFinChapter = 1}), 0u);
  role.Skip(kDay);
  EXPECT_EQ(WordsFrom({.IsFinChapter = 1}), 3u);
  // The new day has started the count afresh, so the zero below comes from the end of the exchange
  // and not from the limit.
  role.Skip(7 * kDay);
  EXPECT_EQ(WordsFrom({.IsFinChapter = 1}), 0u);
}

TEST_F(WelfareService, PacksThatReachTheSecondGiftsSumReachItInDollarsToo) {
  ::setenv("AREA", "US", /*overwrite=*/1);
  server.Act(role.Role(), [](Player& player) {
    // Without the first, 68 + 30 = 98 yuan remain, and they have to reach the second gift's sum
    // when reckoned in dollars.
    for (const int yuan : {6, 68, 30}) player.Did({Deed::kRecharged, yuan});  // the first is for the first gift
  });
  // The answer is kept and compared after AREA has been removed, because the environment belongs
  // to the whole process and would carry over into later tests.
  const std::string refusal = role.Refusal(CSSecondChargeGiftAwardReq{});
  ::unsetenv("AREA");
  EXPECT_EQ(refusal, "");
}

TEST_F(WelfareService, GivesEachRewardOnceAndOnlyWhenItIsDue) {
  EXPECT_EQ(role.Refusal(CSGetCumuChargeAwardReq{60}), "尚未达成领取条件");
  // 60 is a tier that has not been reached, while 61 is no tier at all; the two must be told
  // apart.
  EXPECT_EQ(role.Refusal(CSGetCumuChargeAwardReq{61}), "没有这档奖励");
  EXPECT_EQ(role.Refusal(CSGetCumuConsumeAwardReq{1}), "尚未达成领取条件");
  EXPECT_EQ(role.Refusal(CSFestivalSignActSignReq{1}), "");
  EXPECT_EQ(role.Refusal(CSFestivalSignActSignReq{1}), "奖励已经领取过了");
  EXPECT_EQ(role.Refusal(CSFestivalSignActSignReq{2}), "尚未达成领取条件");
  EXPECT_EQ(role.Refusal(CSFestivalExchangeExchangeReq{1}), "字笺·天不足");
  EXPECT_EQ(role.Refusal(CSGetDailySuperValueFreeGiftReq{}), "");
  EXPECT_EQ(role.Refusal(CSGetDailySuperValueFreeGiftReq{}), "今日赠礼已经领取");
}

}  // namespace
}  // namespace StandIn
