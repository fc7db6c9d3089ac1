/*
 * Feeds the shared HeadDataMgr successive server lists for one frame and reads back what it would
 * offer the player.
 */
#include <gtest/gtest.h>

#include "GameLogic/mainui/head/HeadDataMgr.h"
#include "GameProto/ResDef/HeadFrameConfig.h"
#include "Support/GameProto/TestTables.h"

namespace TzGame {
namespace {

TEST(HeadData, AHiddenFrameThatHasRunOutIsNoLongerActive) {
  TestTables tables;
  tables.PutJson<ResDef::HeadFrameConfig>(R"([{"HeadFrameID": 7, "ActiveType": 1, "ShowType": 1}])");
  HeadDataMgr& heads = HeadDataMgr::Instance();
  const auto list = [&heads](uint32_t isActive) {
    net::CSGetHeadInfoRes info;
    info.HeadFrameList.push_back({7, isActive, 0});
    heads.UpdataPlayerHeadInfo(info);
  };
  // The order matters: reported inactive at first, the frame is not listed at all, but the same
  // report after an active one leaves it listed as inactive.
  list(0);
  EXPECT_TRUE(heads.ListHeadFrame().empty());
  list(1);
  EXPECT_TRUE(heads.ListHeadFrame().at(0).IsActive);
  list(0);
  EXPECT_FALSE(heads.ListHeadFrame().at(0).IsActive);
}

}  // namespace
}  // namespace TzGame
