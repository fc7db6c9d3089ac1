// What the stand-in's fireworks and celebration refuse, also when a client asks that does not check.
#include <gmock/gmock.h>

#include "GameProto/net/FireworksMessages.h"
#include "GameProto/net/JiangHuActivityMessages.h"
#include "Support/GameNative/ServedRole.h"

namespace StandIn {
namespace {

using namespace net;

struct FestivalServices : testing::Test {
  Server server{ServedRole::Options()};
  ServedRole role{server};
};

TEST_F(FestivalServices, FireworksRefuseWhatIsNotPaidNotEarnedOrNotThere) {
  EXPECT_EQ(role.Refusal(CSYanHuaActChouJiangReq{1}), "火树银花不足");
  EXPECT_EQ(role.Refusal(CSYanHuaActChouJiangReq{3}), "没有这样的燃放法");
  EXPECT_EQ(role.Refusal(CSYanHuaActBuyItemReq{7}), "没有这样的价目");
  EXPECT_EQ(role.Refusal(CSYanHuaActGetItemReq{.Total = 1}), "尚未达成领取条件");
  // Chests count from 1, so 0 names none. Chest 1 asks for what the role has fired himself, chest
  // 5 for what the whole server has.
  EXPECT_EQ(role.Refusal(CSYanHuaActStageAwardReq{0}), "没有这个宝箱");
  EXPECT_EQ(role.Refusal(CSYanHuaActStageAwardReq{1}), "少侠燃放的烟花还不够");
  EXPECT_EQ(role.Refusal(CSYanHuaActStageAwardReq{5}), "全服燃放的烟花还不够");
  // Ten pay for one draw of ten, and that is enough for chest 1, which was refused just above.
  role.Give("火树银花×10");
  EXPECT_EQ(role.Refusal(CSYanHuaActChouJiangReq{10}), "");
  EXPECT_EQ(role.Refusal(CSYanHuaActStageAwardReq{1}), "");
  EXPECT_EQ(role.Refusal(CSYanHuaActStageAwardReq{1}), "奖励已经领取");
}

TEST_F(FestivalServices, AllRolesAndTheDaysRaiseTheServersCount) {
  const auto count = [this] {
    return role.Ask<CSQueryYanHuaActSvrItemCntRes>(CSQueryYanHuaActSvrItemCntReq{}).SvrTotalItemCnt;
  };
  const uint32_t start = count();
  ServedRole other(server, "bob");
  other.Give("火树银花");
  other.Ask<CSYanHuaActChouJiangRes>(CSYanHuaActChouJiangReq{1});
  // No time has passed since start was read, so the one firework of the other role is the whole
  // difference.
  EXPECT_EQ(count(), start + 1);
  role.Skip(kDay);
  // The count also grows with time: one day adds more than a thousand although nobody fires
  // anything.
  EXPECT_GT(count(), start + 1000);
}

TEST_F(FestivalServices, TheCelebrationKeepsItsDaysStagesAndLimits) {
  EXPECT_EQ(role.Refusal(CSXianJieActSignAwardReq{1}), "活动未开启或已结束");
  // The celebration opens later than the server. After two days its first day has come: days count
  // from 1, so 0 is refused just like day 2, which is still ahead.
  role.Skip(2 * kDay);
  EXPECT_EQ(role.Refusal(CSXianJieActSignAwardReq{0}), "这一天还未到来");
  EXPECT_EQ(role.Refusal(CSXianJieActSignAwardReq{2}), "这一天还未到来");
  EXPECT_EQ(role.Refusal(CSXianJieActSignAwardReq{1}), "");
  EXPECT_EQ(role.Refusal(CSXianJieActSignAwardReq{1}), "这一天已经签到");
  EXPECT_EQ(role.Refusal(CSXianJieActTaskAwardReq{5, 2}), "这一重任务尚未开启");
  EXPECT_EQ(role.Refusal(CSXianJieActTaskAwardReq{2, 1}), "尚未达成领取条件");
  EXPECT_EQ(role.Refusal(CSXianJieActArcheryAwardReq{30}), "尚未达成领取条件");
  EXPECT_EQ(role.Refusal(CSXianJieActGiftAwardReq{42510}), "");
  EXPECT_EQ(role.Refusal(CSXianJieActGiftAwardReq{42510}), "已达购买上限");
  // The refused second purchase was not counted.
  EXPECT_EQ(role.Last<CSNotifyXianJieActGiftData>().DataList[0].BuyCnt, 1u);
}

}  // namespace
}  // namespace StandIn
