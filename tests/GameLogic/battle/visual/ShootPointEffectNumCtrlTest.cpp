/*
 * Gives the limit of 2 through a one-row parameter table, then adds to and frees from the shared
 * counter, expecting room only while the count is below 2.
 */
#include "GameLogic/battle/visual/ShootPointEffectNumCtrl.h"

#include <gtest/gtest.h>

#include "GameProto/ResDef/FuncParamConfig.h"
#include "Support/GameProto/TestTables.h"

namespace TzGame {
namespace {

TEST(ShootPointEffectNumCtrl, HasRoomBelowTheLimitAndAfterTheBattle) {
  TestTables tables;
  tables.PutJson<ResDef::FuncParamConfig>(R"([{"FuncID": 229, "FuncVal": 2}])");
  ShootPointEffectNumCtrl& count = ShootPointEffectNumCtrl::Instance();
  count.AddCnt();
  EXPECT_TRUE(count.CheckCnt());
  count.AddCnt();
  EXPECT_FALSE(count.CheckCnt());
  count.FreeCnt();
  EXPECT_TRUE(count.CheckCnt());
  count.AddCnt();
  count.OnLeaveBattle();
  count.FreeCnt();  // of an effect that outlives the battle
  // Leaving has cleared the count, and the late free must not push it to -1: two adds would then
  // reach only 1, and the last check would still find room.
  count.AddCnt();
  EXPECT_TRUE(count.CheckCnt());
  count.AddCnt();
  EXPECT_FALSE(count.CheckCnt());
}

}  // namespace
}  // namespace TzGame
