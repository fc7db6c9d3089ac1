#include "BattleCore/levels/LevelLoader.h"

#include "BattleCore/levels/LevelColliderData.h"
#include "BattleCore/levels/LevelData.h"
#include "Support/BattleCore/BattleSpies.h"
#include "Support/BattleCore/TestDriver.h"

namespace BattleCore {
namespace {

TEST(LevelLoader, RefusesPlacesSoFarOutThatTheirDistancesWouldWrap) {
  const TestDriver driver;
  const BattleLog log;
  EXPECT_NE(TryParseLevelData(R"({"m_Monsters": [{"m_Position": [5000, -5000]}]})", "near"), nullptr);
  EXPECT_EQ(TryParseLevelData(R"({"m_Monsters": [{"m_Position": [1, -50000]}]})", "far"), nullptr);
  EXPECT_TRUE(log.Has("m_Position must lie between -5000 and 5000")) << log.Text();
  EXPECT_EQ(TryParseLevelColliderData(R"({"m_collider": [{"m_listVertex": [[0, 0], [50000, 0]]}]})", "far"), nullptr);
  EXPECT_TRUE(log.Has("m_listVertex must lie between")) << log.Text();
}

TEST(LevelLoader, StraightensEdgesThatAreAlmostOnAnAxis) {
  const TestDriver driver;
  const auto level =
      TryParseLevelColliderData(R"({"m_collider": [{"layer": "Collider_Boundary", "center": [0.00001, 0.001],
      "m_listVertex": [[2, -0.00001], [2.00001, 5]]}]})",
                                "askew");
  const LevelCollider& wall = level->m_collider.front();
  EXPECT_EQ(wall.center, TSVector2(0, Fix("0.001")));
  EXPECT_EQ(wall.m_listVertex, (std::vector<TSVector2>{{2, 0}, {2, 5}}));
}

}  // namespace
}  // namespace BattleCore
