/*
 * Checks how many items a soul may absorb, how many it has absorbed and whether it is full, along
 * with the suit level of the wings. The fixture fills the config tables first; each case then
 * combines the owner levels in RoleSouls with a single soul entry and asks ProgressOf for the
 * soul's config row. The soul's type decides which owner level and which tables set the limit.
 */
#include "GameProto/rules/RoleSouls.h"

#include <gtest/gtest.h>

#include "GameProto/ResDef/HorseAwakeConfig.h"
#include "GameProto/ResDef/SoulItemCntConfig.h"
#include "GameProto/ResDef/WingAccessoryConfig.h"
#include "GameProto/ResDef/WingAwakeConfig.h"
#include "GameProto/Table.h"
#include "Support/GameProto/TestTables.h"

namespace {

// Two souls of the mount, two of the wings and one of the spirit root; 12 and 22 awaken with their owners.
struct RoleSoulsTest : testing::Test {
  RoleSoulsTest() {
    using namespace ResDef;
    tables.PutJson<SoulBaseConfig>(R"([{"SoulID": 11, "SoulType": 1}, {"SoulID": 12, "SoulType": 1, "IsAwakeSoul": 1},
      {"SoulID": 21, "SoulType": 2}, {"SoulID": 22, "SoulType": 2, "IsAwakeSoul": 1}, {"SoulID": 23, "SoulType": 2},
      {"SoulID": 31, "SoulType": 3}, {"SoulID": 41, "SoulType": 4}])");
    // A mount soul takes the limit of the row whose level range holds the mount's level. For soul
    // 11, level 10 gives 20, level 11 gives 50, and level 31 lies past both rows and gives 0.
    tables.PutJson<SoulItemCntConfig>(R"([{"SoulID": 11, "LevelMin": 1, "LevelMax": 10, "ItemLimitCnt": 20},
      {"SoulID": 11, "LevelMin": 11, "LevelMax": 30, "ItemLimitCnt": 50},
      {"SoulID": 12, "LevelMin": 1, "LevelMax": 30, "ItemLimitCnt": 50},
      {"SoulID": 31, "LevelMin": 0, "LevelMax": 5, "ItemLimitCnt": 7}])");
    // For an awakening soul this limit replaces the one by level: soul 12 gets 3 at awakening
    // level 1, but falls back to 50 at level 0, which has no row here.
    tables.PutJson<HorseAwakeConfig>(R"([{"AwakeLevel": 1, "AwakeUseLimitNum": 3}])");
    tables.PutJson<WingAwakeConfig>(R"([{"AwakeLevel": 1, "AwakeUseLimitNum": 12}])");
    // Wing souls are fed level by level. An entry at level 3 with 2 items has absorbed 4 + 6 + 2 =
    // 12, while its cap is the 5 of the current level.
    tables.PutJson<WingAccessoryConfig>(R"([
      {"AccessoryID": 21, "AccessoryLv": 1, "NeedItemNum": 4}, {"AccessoryID": 22, "AccessoryLv": 1, "NeedItemNum": 4},
      {"AccessoryID": 21, "AccessoryLv": 2, "NeedItemNum": 6}, {"AccessoryID": 22, "AccessoryLv": 2, "NeedItemNum": 6},
      {"AccessoryID": 21, "AccessoryLv": 3, "NeedItemNum": 5, "MinWingLv": 9},
      {"AccessoryID": 22, "AccessoryLv": 3, "NeedItemNum": 5}])");
  }

  TestTables tables;
};

TEST_F(RoleSoulsTest, EachOwnerLimitsItsSoulsInItsOwnWay) {
  struct Case {
    const char* name;
    int soulId;
    net::CSSoulEntry entry;
    RoleSouls owners;
    int cap;
    int absorbed;
    bool isFull;
  };
  const Case cases[] = {
      {"mount, filled for its level", 11, {11, 1, 1, 20}, {.mountLevel = 10}, 20, 20, true},
      {"mount, one level later", 11, {11, 1, 1, 20}, {.mountLevel = 11}, 50, 20, false},
      {"mount, above the rows", 11, {11, 1, 1, 0}, {.mountLevel = 31}, 0, 0, true},
      {"mount, awakened", 12, {12, 1, 1, 3}, {.mountLevel = 5, .mountAwakeLevel = 1}, 3, 3, true},
      {"mount, no row for its awakening", 12, {12, 1, 1, 3}, {.mountLevel = 5}, 50, 3, false},
      {"wings, over three levels", 21, {21, 2, 3, 2}, {}, 5, 12, false},
      {"wings, full by the awakening", 22, {22, 2, 3, 2}, {.wingAwakeLevel = 1}, 5, 12, true},
      {"wings, never fed", 21, {}, {}, 4, 0, false},
      {"spirit root", 31, {31, 3, 1, 6}, {.lingChiLevel = 5}, 7, 6, false},
      {"an unknown owner", 41, {}, {}, 0, 0, true},
  };
  for (const Case& test : cases) {
    SCOPED_TRACE(test.name);
    RoleSouls souls = test.owners;
    // The span points at the case's own entry, which stays alive for the whole loop. An empty
    // entry matches no soul and so stands for one that was never fed.
    souls.entries = {&test.entry, 1};
    const SoulProgress progress = souls.ProgressOf(*Table<ResDef::SoulBaseConfig>().Find(test.soulId));
    EXPECT_EQ(progress.cap, test.cap);
    EXPECT_EQ(progress.absorbed, test.absorbed);
    // For wings this is no comparison of absorbed with cap: 12 against 5 is not full for soul 21,
    // while soul 22 is full because 12 meets its awakening limit of 12. A cap of 0 counts as full
    // even with nothing absorbed.
    EXPECT_EQ(progress.IsFull(), test.isFull);
  }
}

TEST_F(RoleSoulsTest, TheLowestPlainSoulOfTheWingsMakesTheSuit) {
  const std::vector<net::CSSoulEntry> entries = {{21, 2, 7, 0}, {22, 2, 1, 0}, {23, 2, 3, 0}};
  // Soul 22 awakens and is left out, so the result is the lower of 7 and 3. Without its entry,
  // soul 23 counts as level 1.
  EXPECT_EQ((RoleSouls{.entries = entries}).WingSuitLevel(), 3u);
  EXPECT_EQ((RoleSouls{.entries = std::span(entries).first(2)}).WingSuitLevel(), 1u) << "one was never fed";
}

}  // namespace
