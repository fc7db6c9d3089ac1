// What the stand-in's dice board and cave refuse, also when a client asks that does not check, and that they keep their
// rules.
#include <gmock/gmock.h>

#include "GameProto/net/CaveTreasureMessages.h"
#include "GameProto/net/TreasureHuntMessages.h"
#include "QorProtoBase/Format.h"
#include "QorProtoBase/Json.h"
#include "Support/GameNative/ServedRole.h"

namespace StandIn {
namespace {

using namespace net;

struct HuntServices : testing::Test {
  HuntServices() { server.RunGm(role.Role(), "startact 73"); }

  Server server{ServedRole::Options()};
  ServedRole role{server};
};

TEST_F(HuntServices, RefuseWhatIsNotPaidNotEarnedOrNotThere) {
  EXPECT_EQ(role.Refusal(CSTreasureHuntRollDiceReq{1}), "寻宝骰子不足");
  EXPECT_EQ(role.Refusal(CSTreasureHuntRollDiceReq{3}), "没有这样的掷法");
  EXPECT_EQ(role.Refusal(CSReceiveTreasureHuntCircleReq{1}), "尚未达成领取条件");
  EXPECT_EQ(role.Refusal(CSTreasureHuntExchangeReq{1, 0}), "数量有误");
  EXPECT_EQ(role.Refusal(CSTreasureHuntExchangeReq{1, 11}), "已达购买上限");
  EXPECT_EQ(role.Refusal(CSCaveTreasureOpenPrizeReq{0}), "请先择定本层重宝");
  EXPECT_EQ(role.Refusal(CSCaveTreasureSelectFinalReq{0}), "请先选定一件重宝");
  EXPECT_EQ(role.Refusal(CSCaveTreasureSelectFinalReq{108}), "少侠尚未行至该层");
  EXPECT_EQ(role.Refusal(CSCaveTreasureSelectFinalReq{101}), "");
  EXPECT_EQ(role.Refusal(CSCaveTreasureOpenPrizeReq{0}), "鹤嘴锄不足");  // without a tool
  EXPECT_EQ(role.Refusal(CSCaveTreasureOpenPrizeReq{25}), "没有这扇石门");
  EXPECT_EQ(role.Refusal(CSCaveTreasureEnterNextRoundReq{}), "尚未寻得本层重宝");
  EXPECT_EQ(role.Refusal(CSCaveTreasureOpenCntAwardReq{.IsAllAward = 1}), "尚未达成领取条件");
  role.Skip(6 * kDay);
  EXPECT_EQ(role.Refusal(CSTreasureHuntRollDiceReq{1}), "活动未开启或已结束");
  EXPECT_EQ(role.Refusal(CSCaveTreasureSelectFinalReq{101}), "活动未开启或已结束");
}

TEST_F(HuntServices, TheDiceLeadRoundTheBoardAndGiveEachPrizeOnTheWay) {
  role.Give("寻宝骰子×100");
  const auto& config = role.Last<CSNotifyTreasureHuntActCfg>();
  const auto gridCount = static_cast<int32_t>(config.GridCfgList.size());
  int32_t steps = 0;
  for (int roll = 0; roll < 8; ++roll) {
    const auto answer = role.Ask<CSTreasureHuntRollDiceRes>(CSTreasureHuntRollDiceReq{10});
    ASSERT_EQ(answer.DicePoint.size(), 10u);
    for (const int32_t point : answer.DicePoint) steps += point;
    const auto& data = role.Last<CSNotifyTreasureHuntActData>();
    EXPECT_EQ(data.CurGridID, (steps - 1) % gridCount + 1);
    EXPECT_EQ(data.CompleteCircle, steps / gridCount);
  }
}

// The order is refused, since a refused payment would already have cost him his money.
TEST_F(HuntServices, TakeNoOrderBeyondTheLimitOfTheirGoods) {
  const auto ask = [&](const std::string& target) {
    return JsonValue::Parse(server.Http().Answer(HttpRequest::For(target))->body).value();
  };
  const auto order = [&](int goodsId) {
    return ask(Format("/order?uin={0}&roleid={1}&goodid={2}", role.Role().uin, role.Role().Base().RoleID, goodsId));
  };
  const int onceADay = 44760, onceARound = 44763;
  for (const int goodsId : {onceADay, onceARound}) {
    EXPECT_EQ(ask("/pay?order=" + order(goodsId)["OrderID"].AsString())["ret"].AsInt(), 0) << goodsId;
    EXPECT_THAT(order(goodsId)["reason"].AsString(), testing::HasSubstr("已达购买上限")) << goodsId;
  }
  role.Skip(kDay);
  EXPECT_EQ(order(onceADay)["reason"].AsString(), "");
  EXPECT_EQ(order(onceARound)["reason"].AsString(), "已达购买上限");
}

// Adds up all that the next door may hide, in per cent.
double WholeChance(const CSNotifyCaveTreasureCfg& config) {
  double whole = std::stod(config.FinalPrizeCfgList[0].Probability);
  for (const CSCaveTreasurePoolCfgEntry& pool : config.PoolCfgList) whole += std::stod(pool.Probability);
  return whole;
}

TEST_F(HuntServices, ALevelOfTheCaveGivesNoPrizeTwiceAndItsFinalOneClosesIt) {
  role.Give("鹤嘴锄×30");
  role.Ask<CSCaveTreasureSelectFinalRes>(CSCaveTreasureSelectFinalReq{102});
  std::set<uint32_t> prizes;
  for (uint32_t cell = 0; !prizes.contains(102); ++cell) {
    EXPECT_NEAR(WholeChance(role.Last<CSNotifyCaveTreasureCfg>()), 100, 1.5);  // each is rounded
    ASSERT_EQ(role.Refusal(CSCaveTreasureOpenPrizeReq{cell}), "");
    const auto& doors = role.Last<CSNotifyCaveTreasureData>().PoolDataList;
    EXPECT_TRUE(prizes.insert(doors[doors.size() - 1].PoolID).second);
  }
  EXPECT_EQ(role.Refusal(CSCaveTreasureOpenPrizeReq{24}), "重宝既出，余下石门已封，请前往下一层");
}

}  // namespace
}  // namespace StandIn
