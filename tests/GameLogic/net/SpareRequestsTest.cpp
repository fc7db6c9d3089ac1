/*
 * Calls requests that have no window to send them and checks that each one sends a single package
 * with the right command. Where an answer matters, the test pushes it with the echo of that
 * package and runs a frame, after which the data or a tip must show its effect.
 */
#include "GameLogic/lottery/mystical/MysticalTreasureNetMgr.h"
#include "GameLogic/modes/cellar/FiveElementCellarNetMgr.h"
#include "GameLogic/welfare/centre/WelfareDataMgr.h"
#include "GameLogic/welfare/centre/WelfareNetMgr.h"
#include "GameProto/net/CumulativeChargeMessages.h"
#include "GameProto/net/JiangHuActivityMessages.h"
#include "GameProto/net/WuXingDungeonMessages.h"
#include "GameProto/texts/LotteryTexts.h"
#include "Support/GameLogic/HeadlessGame.h"

namespace TzGame {
namespace {

// Those that no window sends.
class SpareRequests : public HeadlessGame {
 protected:
  SpareRequests() {
    StartGame();
    Enter();
    LogIn();
    RunFrame();
  }

  // The echo of the one package that it sends.
  uint32_t Send(uint32_t cmd, const std::function<void()>& request) {
    // Throws away what was sent earlier, so that the count below covers this request alone.
    server->TakeSent();
    request();
    const std::vector<net::CSPkg> sent = server->TakeSent();
    EXPECT_EQ(sent.size(), 1u);
    // An empty list makes at() throw here, since the expectation above does not stop the test.
    EXPECT_EQ(sent.at(0).Head.Cmd, cmd);
    return sent.at(0).Head.Echo;
  }
};

TEST_F(SpareRequests, ReachTheServerAndTheirAnswersCount) {
  const uint32_t spending = Send(net::CSGetCumuConsumeConfReq::kCmd, &WelfareNetMgr::CumuConsumeConfReq);
  // The echo ties this answer to the request just sent.
  server->Push(net::CSGetCumuConsumeConfRes{.CumuConsumeActEntries = {{.CumuMoneyLevel = 3, .CumuMoneyNum = 50}}},
               spending);
  RunFrame();
  EXPECT_EQ(WelfareDataMgr::Instance().Spending.Tiers().size(), 1u);
  Send(net::CSGetCumuConsumeDataReq::kCmd, &WelfareNetMgr::CumuConsumeDataReq);

  FiveElementCellarNetMgr& cellar = FiveElementCellarNetMgr::Instance();
  Send(net::CSGetWXDungeonFloorShowDataReq::kCmd, [&] { cellar.FiveElemShowDataReq(); });
  Send(net::CSGetWXDungeonFloorDataReq::kCmd, [&] { cellar.FiveElemFloorDataReq(); });

  // Zero is success. The other result is a refusal whose code is also the id of a text. Each round
  // sends a new request, because an answer needs the echo of its own.
  for (const int result : {0, TextDefine::ID_LABEL_MYSTICAL_TREASURE_WAIT_TIPS.value}) {
    const uint32_t exchange =
        Send(net::CSJiangHuActExchangeReq::kCmd, &MysticalTreasureNetMgr::HandleTreasureExchangeReq);
    server->Push(net::CSJiangHuActExchangeRes{.Result = {.Ret = result}}, exchange);
    RunFrame();
    EXPECT_EQ(TakeTips().size(), 1u) << "of success or of the refusal";
  }
}

}  // namespace
}  // namespace TzGame
