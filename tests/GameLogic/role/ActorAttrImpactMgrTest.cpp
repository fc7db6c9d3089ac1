/*
 * Checks how attribute bonuses are summed, folded into final values and weighed into a fight
 * score. Both tests fill a manager by hand and compare exact results.
 */
#include "GameLogic/role/ActorAttrImpactMgr.h"

#include <gmock/gmock.h>

#include "GameProto/ResDef/AttrDataConfig.h"
#include "GameProto/ResDef/ResAttrImpactData.h"
#include "Support/GameProto/TestTables.h"

namespace TzGame {
namespace {

using enum ResDef::ActorAttrAddType;
using enum ResDef::ActorAttrDataType;
using Impacts = std::vector<ActorAttrImpactData>;

TEST(ActorAttrImpactMgr, AddsUpEqualPairsAndFoldsPercentagesOnce) {
  ActorAttrImpactMgr bonuses;
  const ResDef::ResAttrImpactData rows[] = {{1, 2, 0.5f}, {2, 3, 1},       {2, 1, 200},
                                            {0, 1, 9},    {3, 1, 0.0005f}, {2, 2, 0.5f}};
  bonuses.AddAttrImpact(rows, 0.5f);
  bonuses.AddAttrImpact(Damage, ABSOLUTE_VAL, 60);
  // Damage starts from 200 * 0.5 + 60 = 160 and becomes 160 * 1.25 * 1.5 = 300. The second call
  // must not raise it again. MaxHp has no absolute value to fold into, so its 0.25 stays a
  // percentage.
  bonuses.CalculateAttr();
  bonuses.CalculateAttr();
  EXPECT_EQ(bonuses.listEffect(), (Impacts{{Damage, ABSOLUTE_VAL, 300}, {MaxHp, SUM_PERCENT_VAL, 0.25f}}));
}

TEST(ActorAttrImpactMgr, TheFightScoreIsTheBaseRaisedByPercentagesAndFactors) {
  TestTables tables;
  tables.Put<ResDef::AttrDataConfig>({{.AttrID = 1, .FightValWeight = 2, .FightValType = 1},
                                      {.AttrID = 2, .FightValWeight = 0.25f, .FightValType = 2},
                                      {.AttrID = 3, .FightValWeight = 0.1f, .FightValType = 3}});
  ActorAttrImpactMgr bonuses;
  for (const auto type : {Damage, CritAtkRatio, MoveSpeed}) bonuses.AddAttrImpact(type, ABSOLUTE_VAL, 1);
  // Percentages and factors have nothing to raise yet. With 500 MaxHp at weight 2 the score is
  // 1000 * 1.25 * 1.1 = 1375.
  EXPECT_EQ(bonuses.GetFightScore(), 0u);
  bonuses.AddAttrImpact(MaxHp, ABSOLUTE_VAL, 500);
  EXPECT_EQ(bonuses.GetFightScore(), 1375u);
}

}  // namespace
}  // namespace TzGame
