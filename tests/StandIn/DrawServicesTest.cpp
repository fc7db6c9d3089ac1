// What the stand-in's other draws refuse, also when a client asks that does not check, and that they keep their
// promises.
#include <gmock/gmock.h>

#include "GameProto/net/JiangHuActivityMessages.h"
#include "GameProto/net/MysteryShopMessages.h"
#include "GameProto/net/TimeLuckMessages.h"
#include "Support/GameNative/ServedRole.h"

namespace StandIn {
namespace {

using namespace net;

struct DrawServices : testing::Test {
  // The requests below are refused while their activities are closed, so both are started before
  // each test. The server and the role are members and thus exist before this body runs.
  DrawServices() {
    for (const char* line : {"startact 71", "startact 76"}) server.RunGm(role.Role(), line);
  }

  Server server{ServedRole::Options()};
  ServedRole role{server};
};

TEST_F(DrawServices, RefuseWhatIsNotPaidNotChosenOrNotThere) {
  EXPECT_EQ(role.Refusal(CSTimeLuckActLotteryReq{1}), "星位尚有空缺，少侠先择好宝物");
  EXPECT_EQ(role.Refusal(CSTimeLuckActLotteryReq{3}), "没有这样的转法");
  EXPECT_EQ(role.Refusal(CSTimeLuckActChooseAwardReq{{{1, 201}}}), "此处放不下这件宝物");
  EXPECT_EQ(role.Refusal(CSTimeLuckActChooseAwardReq{{{77, 101}}}), "没有这座星位");
  EXPECT_EQ(role.Refusal(CSTimeLuckActChooseAwardReq{{{2, 201}, {3, 201}}}), "同一件宝物只可放入一座星位");
  // Three choices were refused above, and nothing of them was stored, not even the first half of
  // the pair {2, 201}, {3, 201}.
  EXPECT_TRUE(role.Last<CSNotifyTimeLuckActData>().BaseDataList.empty());
  EXPECT_EQ(role.Refusal(CSTimeLuckActRecvAwardReq{10}), "尚未达成领取条件");
  EXPECT_EQ(role.Refusal(CSPeakActDrawReq{1}), "");  // free
  EXPECT_EQ(role.Refusal(CSPeakActDrawReq{2}), "没有这样的攀法");
  EXPECT_EQ(role.Refusal(CSPeakActDrawReq{10}), "元宝不足");
  EXPECT_EQ(role.Refusal(CSJiangHuActFindReq{}), "寻龙罗盘不足");
  // After five days the activities are over, and that is now the answer even where something else
  // was lacking before, such as the compass.
  role.Skip(5 * kDay);
  EXPECT_EQ(role.Refusal(CSTimeLuckActLotteryReq{1}), "活动未开启或已结束");
  EXPECT_EQ(role.Refusal(CSPeakActDrawReq{1}), "活动未开启或已结束");
  EXPECT_EQ(role.Refusal(CSJiangHuActFindReq{}), "活动未开启或已结束");
}

TEST_F(DrawServices, ThePeaksPrizeLiesOnTheLayerWhereTheDrawBegan) {
  // How many draws it takes to climb is left to chance, so there is money for plenty of them.
  role.Give("元宝×20000");
  const auto& config = role.Last<CSNotifyPeakActCfg>();
  // The layer is read again only after the body has run. A draw that does not lead upwards repeats
  // the same layer.
  for (uint32_t layer = 1; layer < 6; layer = role.Last<CSNotifyPeakActData>().FloorCnt) {
    const auto answer = role.Ask<CSPeakActDrawRes>(CSPeakActDrawReq{10});
    const auto prize =
        std::ranges::find(config.RewardCfgList, static_cast<uint32_t>(answer.AwardNO), &CSPeakRewardCfgEntry::AwardNO);
    ASSERT_NE(prize, config.RewardCfgList.end());
    // Here layer still holds the value from before the draw. If a draw leads from layer 2 to 3,
    // its prize must belong to layer 2 and be marked as entering the next.
    EXPECT_EQ(prize->DangWei, layer);
    EXPECT_EQ(prize->IsEnterNext != 0, role.Last<CSNotifyPeakActData>().FloorCnt != layer);
    EXPECT_EQ(answer.BootyAwardList.AwardItem.size(), 10u);
  }
}

}  // namespace
}  // namespace StandIn
