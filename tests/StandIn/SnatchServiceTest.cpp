// What the stand-in's snatch lottery refuses, and that a real role can win.
#include <gmock/gmock.h>

#include "GameProto/net/SnatchTreasureMessages.h"
#include "Support/GameNative/ServedRole.h"
#include "standin/services/social/Mail.h"

namespace StandIn {
namespace {

using namespace net;

// One role plays a treasure lottery against a server of its own, and the tests compare the text of
// each refusal, where an empty text means that the request was granted. The first test walks one
// treasure up to its limit for a round and then past the end of the activity. The second puts in
// tickets round after round until a prize mail arrives, then checks the win in the role's own
// records and in the records of the draws.
constexpr uint32_t kSmallTreasure = 9;  // sixty tickets, thirty for one role

struct SnatchService : testing::Test {
  Server server{ServedRole::Options()};
  ServedRole role{server};
};

TEST_F(SnatchService, RefusesWhatIsNotAllowedInARound) {
  EXPECT_EQ(role.Refusal(CSDuoBaoActFetchTicketReq{}), "眼下没有可领的夺宝券");
  role.Give("夺宝券×200");
  EXPECT_EQ(role.Refusal(CSDuoBaoActInputReq{99, 1}), "这件宝物眼下不在台上");
  EXPECT_EQ(role.Refusal(CSDuoBaoActInputReq{1, 4}), "投入的夺宝券太少");
  // The role holds 200 tickets, yet it hears of the limit and not of missing tickets, so the limit
  // is checked first.
  EXPECT_EQ(role.Refusal(CSDuoBaoActInputReq{1, 0xffffffff}), "此轮投入的夺宝券已达上限");
  EXPECT_EQ(role.Refusal(CSDuoBaoActInputReq{1, 79}), "");
  // 79 + 2 = 81 is refused and 79 + 1 = 80 is granted, so a refused stake adds nothing, and a
  // single ticket may fill up what a larger stake began.
  EXPECT_EQ(role.Refusal(CSDuoBaoActInputReq{1, 2}), "此轮投入的夺宝券已达上限");
  EXPECT_EQ(role.Refusal(CSDuoBaoActInputReq{1, 1}), "");
  role.Skip(5 * kDay);
  EXPECT_EQ(role.Refusal(CSDuoBaoActInputReq{1, 1}), "活动未开启或已结束");
}

TEST_F(SnatchService, TheWinnerIsPaidByMailAlsoWhenOthersFillTheRound) {
  role.Give("夺宝券×2000");
  // Searches the mailbox anew at each call, as a pointer kept across requests could dangle once
  // the mails change.
  const auto prizeMail = [this]() -> const CSMailData* {
    const auto& mails = role.Player().Kept<Mailbox>().mails;
    const auto found = std::ranges::find(mails, "夺宝中奖", &CSMailData::Title);
    return found != mails.end() ? &*found : nullptr;
  };
  int tries = 0;
  // The body runs at most 59 times and takes up to 59 × 30 = 1770 of the 2000 tickets, so the role
  // cannot run out before the assertion below reports a lottery without a win.
  while (prizeMail() == nullptr && ++tries < 60) {
    role.Try(CSDuoBaoActInputReq{kSmallTreasure, 30});
    role.Skip(20 * kMinute);
  }
  ASSERT_LT(tries, 60);
  EXPECT_FALSE(prizeMail()->AttachData.AwardItem.empty());

  const auto records = role.Ask<CSNotifyDuoBaoActPlayerRecord>(CSDuoBaoActPlayerRecordReq{}).RecordList;
  const auto won = std::ranges::find(records, 1, &CsDuoBaoPlayerRecordEntry::IsPlayerAward);
  ASSERT_NE(won, records.end());
  EXPECT_THAT(std::vector<uint32_t>(won->RandNumList.begin(), won->RandNumList.end()),
              testing::Contains(won->AwardNum));
  const auto all = role.Ask<CSNotifyDuoBaoActRecord>(CSDuoBaoActRecordReq{}).RecordList;
  // Number, treasure and role must agree together, since another draw could share one of them.
  EXPECT_TRUE(std::ranges::any_of(all, [&](const CsDuoBaoRecordEntry& drawn) {
    return drawn.CellID == kSmallTreasure && drawn.AwardNum == won->AwardNum && drawn.AwardRoleID == role.Player().Id();
  }));
}

}  // namespace
}  // namespace StandIn
