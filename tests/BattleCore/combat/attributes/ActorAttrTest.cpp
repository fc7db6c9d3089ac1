/*
 * Checks how attribute modifiers are gathered in a set, applied to a block of values and rounded.
 * Modifiers go through ActorAttrImpactMgr, which changes nothing in the values until
 * RefreshFinalAttr, or straight into ActorAttrValues by id.
 */
#include <gtest/gtest.h>

#include "BattleCore/combat/attributes/ActorAttrData.h"
#include "GameProto/BattleCore/ResAttrImpactData.h"
#include "Support/BattleCore/BattleSpies.h"
#include "Support/BattleCore/TestDriver.h"

namespace BattleCore {
namespace {

using enum ActorAttrAddType;
using Id = ActorAttrDataType;

TEST(ActorAttrTest, ASetAddsFirstAndSumsItsPercentagesOfEachType) {
  // Flat amounts come before percentages whatever the order of adding: (100 + 20) * 1.5 = 180.
  // Percentages of one type are summed, 1 + 0.5 + 0.5 = 2, while the two types multiply, 1.5 * 1.5
  // = 2.25.
  const struct {
    std::vector<std::pair<ActorAttrAddType, FP>> modifiers;
    FP of100;
  } cases[] = {
      {{{SUM_PERCENT_VAL, Fix("0.25")}, {SUM_PERCENT_VAL, FP::Half}}, 175},
      {{{SUM_PERCENT_VAL, FP::Half}, {ABSOLUTE_VAL, 20}}, 180},
      {{{MUL_PERCENT_VAL, FP::Half}, {MUL_PERCENT_VAL, FP::Half}}, 200},
      {{{MUL_PERCENT_VAL, FP::Half}, {SUM_PERCENT_VAL, FP::Half}}, 225},
      {{{INVAL_VAL, 20}}, 100},
  };
  for (const auto& test : cases) {
    ActorAttrImpactMgr set;
    for (const auto& [addType, value] : test.modifiers) set.AddAttrImpact(Id::Damage, addType, value);
    ActorAttrValues attr;
    attr.Damage = 100;
    set.RefreshFinalAttr(attr);
    EXPECT_EQ(attr.Damage, test.of100);
  }
}

TEST(ActorAttrTest, EveryIdHasAFieldOfItsOwnAndGroupsHaveSeveral) {
  // Maps an id to the number of ids that read 7 after it was set, where that is not 1: groups
  // reach several, and some ids store nothing.
  const std::map<int32_t, int32_t> exceptions = {{0, 0}, {22, 0}, {5, 2}, {6, 2}, {58, 5}, {59, 5}, {65, 0}};
  for (int32_t id = 0; id <= kActorAttrIdCount; ++id) {
    ActorAttrValues attr;
    attr.SetAttr(static_cast<Id>(id), 7);
    int32_t changed = 0;
    for (int32_t other = 0; other < kActorAttrIdCount; ++other) changed += attr.GetAttr(static_cast<Id>(other)) == 7;
    EXPECT_EQ(changed, exceptions.contains(id) ? exceptions.at(id) : 1) << id;
  }
}

TEST(ActorAttrTest, WholeAttributesRoundDown) {
  ActorAttrValues attr;
  attr.MaxHP = 101;
  attr.AddAttrElem(Id::MaxHp, FP::Half, SUM_PERCENT_VAL);
  attr.SetAttr(Id::MaxMp, -FP::Half);
  // 101 * 1.5 = 151.5 becomes 151, and -0.5 becomes -1, so rounding goes down and not towards
  // zero.
  EXPECT_EQ(attr.MaxHP, 151);
  EXPECT_EQ(attr.MaxMP, -1);
}

TEST(ActorAttrTest, AConfiguredZeroIsNotPromoted) {
  ActorAttrImpactMgr set;
  set.AddAttrImpact(ResAttrImpactData{.DataType = 2, .AddType = 1, .Value = 0}, 5);
  EXPECT_TRUE(set.ListEffect().empty());
}

}  // namespace
}  // namespace BattleCore
