/*
 * Checks what a defeated level gives out: booty rows drawn from a table, and skill offers that a
 * player answers. The booty tests compare both the items and the number of random draws, because
 * one draw more or less would shift whatever is drawn later in the same battle. The offer test
 * keeps one controller throughout, since the offers it has made decide what it may still offer and
 * which answers it accepts.
 */
#include <gmock/gmock.h>

#include "BattleCore/levels/LevelBootyHelper.h"
#include "BattleCore/levels/rewards/LevelRandomSkillCtrl.h"
#include "GameProto/BattleCore/BootyConfig.h"
#include "GameProto/BattleCore/GoodsConfig.h"
#include "GameProto/BattleCore/RandomSkillConfig.h"
#include "Support/BattleCore/TestBattle.h"

namespace BattleCore {
namespace {

using testing::ElementsAre;
using testing::UnorderedElementsAre;

TEST(LevelBooty, RowsFallByChanceOrWeightWithinTheirLevelsAndPacksAreOpened) {
  TestDriver driver;
  driver.tables.PutJson<GoodsConfig>(R"([{"ItemID": 50, "Func": {"FuncValue": 2, "ArrFuncParam": [1]}}])");
  driver.tables.PutJson<BootyConfig>(R"([
      {"BootyID": 1, "BootyType": 1, "RandParam": 10000, "ItemID": 1}, {"BootyID": 1, "ItemID": 2},
      {"BootyID": 1, "RandParam": 10000, "MinLevel": 6, "ItemID": 3},
      {"BootyID": 2, "BootyType": 2, "AwardCnt": 3, "RandParam": 9, "MaxLevel": 4, "ItemID": 4},
      {"BootyID": 2, "RandParam": 1, "ItemID": 5},
      {"BootyID": 3, "BootyType": 3, "AwardCnt": 3, "RandParam": 1, "ItemID": 6},
      {"BootyID": 4, "BootyType": 1, "RandParam": 10000, "ItemID": 50, "ItemCnt": 2},
      {"BootyID": 4, "RandParam": 10000, "ItemID": 7},
      {"BootyID": 5, "BootyType": 4, "RandParam": 10000, "ItemID": 8}])");
  // At level 5, booty 1 draws for items 1 and 2, with chances of 10000 and 0, but not for item 3,
  // which needs level 6. Booty 2 draws three times from the one row left, so item 5 repeats. Booty
  // 3 does not put a row back and stops after one. Booty 4 drops the pack 50 and item 7 in two
  // draws, then opens booty 1 twice at two draws each: six. Booty 5 has an unknown type and draws
  // nothing.
  const struct {
    int32_t bootyId;
    std::vector<int32_t> items;
    uint64_t draws;
  } cases[] = {{1, {1}, 2}, {2, {5, 5, 5}, 3}, {3, {6}, 1}, {4, {7, 1, 1}, 6}, {5, {}, 0}};
  for (const auto& [bootyId, items, draws] : cases) {
    // A new battle for each case starts the draw count at zero.
    TestBattle battle;
    LevelBootyHelper::Drops drops = LevelBootyHelper::RandomBooty(battle.Context(), /*level=*/5, bootyId);
    // Replaces the pack by its contents, which go to the end of the list: 7 first, then 1 and 1.
    LevelBootyHelper::CheckBootyItem(battle.Context(), /*level=*/5, drops);
    std::vector<int32_t> dropped;
    for (const BootyConfig* row : drops) dropped.push_back(row->ItemID);
    EXPECT_EQ(dropped, items) << bootyId;
    EXPECT_EQ(battle.Context().random.DrawCount(), draws) << bootyId;
  }
}

TEST(LevelBooty, WeightsWrapBelowZeroAsOnTheServerAndThenGiveNothing) {
  TestDriver driver;
  TestBattle battle;
  // Running totals, not single weights. Both removals are subtracted from the last one, 12 - 11 -
  // 10 = -9, which an unsigned 32-bit number holds as 4294967287.
  std::vector<uint32_t> totals = {10, 11, 12};
  LevelBootyHelper::TakeOut(totals, 1);
  LevelBootyHelper::TakeOut(totals, 0);
  EXPECT_THAT(totals, ElementsAre(0u, 0u, 4294967287u));
  EXPECT_EQ(LevelBootyHelper::DrawIndex(battle.Context(), totals), std::nullopt);
}

TEST(RandomSkillOffers, HoldDistinctSkillsSpendTheUnrepeatableAndTakeOneAnswer) {
  TestDriver driver;
  driver.tables.PutJson<RandomSkillConfig>(R"([
      {"ID": 1, "RandomSkillLibraryId": 10, "ChapterID": 1, "LevelUpRandomWeight": 5, "CanRepeatSelect": 1},
      {"ID": 2, "RandomSkillLibraryId": 10, "ChapterID": 1, "LevelUpRandomWeight": 5, "CanRepeatSelect": 1},
      {"ID": 3, "RandomSkillLibraryId": 20, "ChapterID": 1, "LevelUpRandomWeight": 5},
      {"ID": 4, "RandomSkillLibraryId": 30, "ChapterID": 1, "FirstLevelRandomSkillWeight": 5},
      {"ID": 5, "RandomSkillLibraryId": 40, "ChapterID": 2, "LevelUpRandomWeight": 5}])");
  TestBattle battle;
  LevelRandomSkillCtrl offers(battle.Context());
  offers.Init(/*chapterID=*/1, /*difficult=*/0);

  // Offers list the library's ID, not the row's. Row 4 has a weight for the first level alone, so
  // 30 is missing from the later offers, and 40 belongs to another chapter.
  EXPECT_THAT(offers.GetFirstLevelRandomSkillParam(7).SkillList, ElementsAre(30));
  const LevelEventParam offer = offers.GetLvUpRandomSkillParam(7);
  // Rows 1 and 2 share the library ID 10, which still appears just once.
  EXPECT_THAT(offer.SkillList, UnorderedElementsAre(10, 20));
  // Being offered already spends 20, which may not repeat, whether or not it is chosen. Player 8
  // has a pool of his own and still gets it.
  EXPECT_THAT(offers.GetLvUpRandomSkillParam(7).SkillList, ElementsAre(10));
  EXPECT_THAT(offers.GetLvUpRandomSkillParam(8).SkillList, UnorderedElementsAre(10, 20));

  // A wrong player and a skill that was not offered are refused without using up the offer. The
  // first right answer closes it, so even the offered 10 comes too late.
  EXPECT_FALSE(offers.CheckSkillEvent(8, offer.GID, 20));
  EXPECT_FALSE(offers.CheckSkillEvent(7, offer.GID, 30));
  EXPECT_TRUE(offers.CheckSkillEvent(7, offer.GID, 20));
  EXPECT_FALSE(offers.CheckSkillEvent(7, offer.GID, 10));
}

}  // namespace
}  // namespace BattleCore
