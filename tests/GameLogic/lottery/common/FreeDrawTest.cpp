/*
 * Checks that a draw offer and a tavern's data turn free at the same moment by the server's clock.
 * The steps reach 0.2, 0.9 and 1.1 seconds past 1'000'000, so only the last one arrives at
 * 1'000'001.
 */
#include <gtest/gtest.h>

#include "Engine/Frame/Frame.h"
#include "GameLogic/app/TimeUtil.h"
#include "GameLogic/companion/cards/QunYingDataMgr.h"
#include "GameLogic/lottery/common/DrawButton.h"
#include "GameProto/net/CSTakeCardBaseData.h"

namespace TzGame {
namespace {

TEST(FreeDraws, AreFreeOnlyOnceTheServersClockSaysSo) {
  Engine::Frame::Step(10.9);
  TimeUtil::SetServerTime(1'000'000, 0);
  const DrawOffer draw = {.freeFrom = 1'000'001};
  const net::CSTakeCardBaseData tavern = {.RemainFreeCount = 1, .GetTime = 1'000'001};
  for (const auto& [seconds, isFree] : {std::pair(0.2, false), {0.7, false}, {0.2, true}}) {
    Engine::Frame::Step(seconds);
    EXPECT_EQ(draw.IsFree(), isFree) << seconds;
    EXPECT_EQ(QunYingDataMgr::IsFree(tavern), isFree) << seconds;
  }
}

}  // namespace
}  // namespace TzGame
