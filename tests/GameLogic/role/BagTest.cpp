/*
 * Drives the player's bag and worn equipment the way a server does: item and equipment updates go
 * in through the role, and the tests read back counts, lists, red points and sort orders. The
 * fixture fills the config tables, starts the game and logs a role in before a test body runs. Bag
 * items and worn pieces arrive by separate updates, Give and Wear, but queries such as GetItemNum
 * look at both. Items are told apart by GID, so several entries may share one item ID.
 */
#include "GameLogic/role/GoodsSorting.h"
#include "GameLogic/role/PlayerData.h"
#include "GameLogic/role/PlayerEquipData.h"
#include "GameProto/ResDef/AttrDataConfig.h"
#include "GameProto/ResDef/CurrencyTypeConfig.h"
#include "GameProto/ResDef/EquipBootyConfig.h"
#include "GameProto/ResDef/EquipConfig.h"
#include "GameProto/ResDef/EquipPrefixParamConfig.h"
#include "GameProto/ResDef/EquipReforgeConfig.h"
#include "GameProto/ResDef/EquipStarLvSuitConfig.h"
#include "GameProto/ResDef/EquipUpLevelConfig.h"
#include "GameProto/ResDef/EquipUpStarLvConfig.h"
#include "GameProto/ResDef/FuncParamConfig.h"
#include "GameProto/ResDef/GoodsConfig.h"
#include "GameProto/ResDef/StoneConfig.h"
#include "GameProto/ResDef/WeaponConfig.h"
#include "GameProto/net/CSBagData.h"
#include "GameProto/net/CSEquipData.h"
#include "Support/GameLogic/HeadlessGame.h"

namespace TzGame {
namespace {

using enum ResDef::EquipPosDefine;
using testing::ElementsAre;
using Items = List<net::CSItemData>;

// Items 101 to 106 are a suit of grade 3, one piece a position.
enum Item : uint32_t { kNothing = 1, kOre, kPill, kTrophy, kRuby, kSword = 101, kRobe, kOldSword = 110, kMasterSword };

net::CSItemData Goods(uint32_t gid, uint32_t itemId, uint32_t count = 1) { return {gid, itemId, count, 1}; }

// A piece always has a count of 1. The final 2 marks it as equipment, where Goods passes 1.
net::CSItemData Piece(uint32_t gid, uint32_t itemId, const net::CSEquipDetail& detail = {}) {
  net::CSItemData piece = {gid, itemId, 1, 2};
  piece.Detail.EquipDetail = detail;
  return piece;
}

std::vector<uint32_t> Gids(const GoodsList& list) {
  std::vector<uint32_t> gids;
  for (const GoodsInfoPtr& item : list) gids.push_back(item->ItemGID());
  return gids;
}

// A role of level 10 with 100 gold.
class Bag : public HeadlessGame {
 protected:
  // The tables have to be filled before the game starts and the role logs in. A test that needs
  // further rows adds them in its own body.
  Bag() {
    tables.Put<ResDef::FuncParamConfig>({{48, kNothing}, {64, 3}, {173, 16}});
    tables.Put<ResDef::GoodsConfig>({{.ItemID = kNothing},
                                     {.ItemID = kOre, .Quality = 1, .ItemType = 1},
                                     {.ItemID = kPill, .Quality = 4, .ItemType = 2},
                                     {.ItemID = kTrophy, .ItemType = 3},
                                     {.ItemID = kRuby, .Quality = 2, .ItemType = 4, .CanCompose = 1}});
    tables.Put<ResDef::CurrencyTypeConfig>({{.CurrencyType = 3, .BootyType = 3, .ItemId = kTrophy}});
    tables.Put<ResDef::StoneConfig>({{.ItemID = kRuby, .Type = 1}});
    PutEquipment();
    PutStars();
    StartGame();
    LogIn({.Level = 10, .Gold = 100});
  }

  PlayerEquipData& Data() { return Role().EquipData(); }
  void Give(const Items& items) { Role().UpdateBagItemData({.ItemData = items}); }
  void Wear(const Items& pieces) { Role().UpdataEquipData({.EquipList = pieces}); }
  // The raw pointer owns nothing, so fetch it again after an update that may drop or replace the
  // item.
  const GoodsInfo* Held(uint32_t gid) { return Data().GetItemDataByGID(gid).get(); }

  // The pieces' GIDs are their positions.
  void WearSuit(const std::array<uint32_t, 6>& stars) {
    Items suit;
    // Position and item ID advance together: GID 1 is item 101 and GID 6 is item 106. Stars left
    // out of the array are zero.
    for (uint32_t i = 0; i < stars.size(); ++i)
      suit.push_back(Piece(i + 1, kSword + i, {.Quality = 4, .StarLv = stars[i]}));
    Wear(suit);
  }

 private:
  void PutEquipment() {
    std::vector<ResDef::EquipConfig> rows = {
        {.ItemID = kOldSword, .PinJie = 1, .Type = 1, .ImpactData = {{{2, 1, 10, 1}}}},
        {.ItemID = kMasterSword, .PinJie = 5, .Type = 1, .WearMinLv = 50, .ImpactData = {{{2, 1, 99, 1}}}},
        {.ItemID = kSword,
         .PinJie = 3,
         .Type = 1,
         .ImpactData = {{{2, 1, 20, 1}}},
         .WeaponType = 1,
         .SuitID = 7,
         .OpenHoleList = {{{1, 1}, {5, 1}}}}};
    for (int position = 2; position <= 6; ++position) {
      // Makes items 102 to 106, which share suit 7 and PinJie 3 with the sword, so that the six
      // form one complete set.
      rows.push_back({.ItemID = 100u + position, .PinJie = 3, .Type = position, .SuitID = 7});
    }
    tables.Put(rows);
    tables.Put<ResDef::WeaponConfig>({{.WeaponType = 1, .AttackSpeed = 0.5f}});
    tables.Put<ResDef::EquipBootyConfig>({{.BootyID = 900, .EquipID = kSword}});
    // The prices are set around the role's 100 gold: level 1 costs exactly that, level 2 one more.
    // Level 10 costs just 1, so a refusal there cannot be for lack of money.
    tables.Put<ResDef::EquipUpLevelConfig>({{1, 2, 100}, {2, 2, 101}, {10, 2, 1}});
    tables.Put<ResDef::EquipPrefixParamConfig>({{.Quality = 4, .Prefix = 1, .ReforgeParam = 0.5f}});
    tables.Put<ResDef::AttrDataConfig>({{.AttrID = 2, .FightValWeight = 2}});
  }

  // Ten stars a position, with wake-up points at 3, 6 and 9.
  void PutStars() {
    std::vector<ResDef::EquipUpStarLvConfig> rows;
    for (uint32_t position = 1; position <= 6; ++position) {
      // The integer division groups the stars in threes: 1 to 3 give 1, 4 to 6 give 2, 7 to 9 give
      // 3, and star 10 stands alone with 4.
      for (int star = 1; star <= 10; ++star) rows.push_back({position, static_cast<uint32_t>(star), 0, (star + 2) / 3});
    }
    tables.Put(rows);
    tables.Put<ResDef::EquipStarLvSuitConfig>({{3}, {6}, {9}});
  }
};

TEST_F(Bag, StacksAddUpChangeInPlaceAndLeaveWithACountOfZero) {
  // Only the first two entries count, 99 + 40 = 139. The unknown item, the kNothing item and the
  // stack of zero must not take up a place.
  Give({Goods(1, kOre, 99), Goods(2, kOre, 40), Goods(3, 777), Goods(4, kNothing), Goods(5, kOre, 0)});
  EXPECT_EQ(Data().GetItemNum(kOre), 139u);
  EXPECT_EQ(Data().GetAllBagItemCnt(), 2);
  EXPECT_EQ(log->Count("找不到ID为"), 2);

  // Kept across both updates to show that a stack is changed in place, and that removing it does
  // not write the zero into an object somebody still holds.
  const GoodsInfoPtr shown = Data().GetBagItemByGID(2);
  Give({Goods(1, kOre, 0), Goods(2, kOre, 7)});
  EXPECT_EQ(Data().GetItemNum(kOre), 7u);
  Give({Goods(2, kOre, 0)});
  EXPECT_EQ(Data().GetBagItemByItemID(kOre), nullptr);
  EXPECT_EQ(shown->ItemNum(), 7u);
}

TEST_F(Bag, IsFullWithItsThousandAndTwentyFourthEntry) {
  // The same ore under 1023 GIDs stays 1023 entries. The last entry is a piece of equipment, so
  // both kinds share the limit.
  for (uint32_t gid = 1; gid <= 1023; ++gid) Give({Goods(gid, kOre)});
  EXPECT_FALSE(Data().CheckBagIsFull());
  Give({Piece(1024, kSword)});
  EXPECT_TRUE(Data().CheckBagIsFull());
}

TEST_F(Bag, AnEquipmentUpdateReplacesTheWholeWornSet) {
  WearSuit({});
  EXPECT_EQ(Data().GetEquippedSuitNum(Held(1)), 6u);
  EXPECT_EQ(Data().GetEquippedMinPinJie(), 3u);
  EXPECT_EQ(Data().GetEquippedMinQuality(), 4);

  Give({Piece(20, kRobe)});
  // Ore is no equipment and 777 has no row, so just the robe is put on and the former suit is
  // gone.
  Wear({Piece(7, kRobe, {.Quality = 4}), Piece(8, kOre), Piece(9, 777)});
  EXPECT_THAT(Gids(Data().GetAllEquipDatas()), ElementsAre(20, 7));
  EXPECT_EQ(Data().GetItemNum(kRobe), 2u);
  EXPECT_EQ(Data().GetBagItemByGID(7), nullptr);
  EXPECT_TRUE(GoodsInfo::IsWearing(Held(7)));
  EXPECT_FALSE(GoodsInfo::IsWearing(Held(20)));
  // Five positions are bare now, and a bare position pulls both minimums down to 0.
  EXPECT_EQ(Data().GetEquippedMinPinJie(), 0u);
  EXPECT_EQ(Data().GetEquippedMinQuality(), 0);
}

TEST_F(Bag, TabsListTheirKindsAndNewMarksFollowTheServer) {
  Give({Goods(1, kOre), Goods(2, kPill), Goods(3, kTrophy), Piece(4, kSword, {.IsNew = 1}), Goods(5, kRuby)});
  // The trophy, GID 3, is missing from the All tab and turns up under Max alone. All also puts the
  // equipment first, whereas Max runs in GID order here.
  const std::pair<EquipPageTapType, std::vector<uint32_t>> cases[] = {{EquipPageTapType::All, {4, 1, 2, 5}},
                                                                      {EquipPageTapType::Equip, {4}},
                                                                      {EquipPageTapType::Material, {1}},
                                                                      {EquipPageTapType::Consumable, {2, 5}},
                                                                      {EquipPageTapType::Max, {1, 2, 3, 4, 5}}};
  for (const auto& [tab, gids] : cases) EXPECT_EQ(Gids(Data().GetItemListByTapType(tab)), gids);
  EXPECT_THAT(Gids(Data().GetAllStoneInfos()), ElementsAre(5));

  // Removing the GID locally does not clear the mark. It goes when the server sends the piece
  // again without IsNew.
  Data().RemoveNewEquipItemGid(4);
  EXPECT_TRUE(Data().IsMarkedNew(4));
  Give({Piece(4, kSword)});
  EXPECT_FALSE(Data().IsMarkedNew(4));
}

TEST_F(Bag, ARewardShowsAsTheItemThatStandsForIt) {
  using enum ResDef::BootyItemType;
  struct Case {
    ResDef::BootyItemType kind;
    uint32_t id, item;
    bool isEquip;
  };
  // A diamond reward finds its item through the currency row and a fixed piece through booty row
  // 900. The latter shows the sword's ID but does not count as equipment. Goods without a row
  // leave the ID at 0.
  const Case cases[] = {{BOOTY_ITEM_TYPE_DIAMOND, 0, kTrophy, false},
                        {BOOTY_ITEM_TYPE_EQUIP, kSword, kSword, true},
                        {BOOTY_ITEM_TYPE_FIX_ATTR_EQUIP, 900, kSword, false},
                        {BOOTY_ITEM_TYPE_GOODS, 777, 0, false}};
  for (const Case& c : cases) {
    GoodsInfo reward;
    reward.UpdateData(c.kind, c.id, 5, 0);
    EXPECT_EQ(reward.ItemID(), c.item) << c.id;
    EXPECT_EQ(GoodsInfo::IsEquip(&reward), c.isEquip) << c.id;
    reward.ClearData();
    EXPECT_TRUE(GoodsInfo::IsNull(&reward));
  }
}

TEST_F(Bag, StarsFallIntoWakeUpStages) {
  struct Case {
    uint32_t star, last, reached, next, stageMin, stageMax;
  };
  // A star exactly on a wake-up point still belongs to the stage that it completes: 6 lies in 3 to
  // 6, while 7 opens 6 to 9. Past the last point the maximum takes over as the end, so star 10 has
  // a stage of one star, 9 to 10.
  for (const Case& c : {Case{2, 0, 0, 3, 0, 3}, {6, 3, 6, 9, 3, 6}, {7, 6, 6, 9, 6, 9}, {10, 9, 9, 10, 9, 10}}) {
    GoodsInfo piece;
    piece.UpdateData(Piece(1, kSword, {.StarLv = c.star}));
    EXPECT_THAT((std::array{piece.EquipLastWakeUpStarLv(), piece.EquipWakeUpStarLv(), piece.EquipNextWakeUpStarLv(),
                            piece.EquipWakeUpMinStarLv(), piece.EquipWakeUpMaxStarLv()}),
                ElementsAre(c.last, c.reached, c.next, c.stageMin, c.stageMax));
    EXPECT_EQ(PlayerEquipData::EquipMaxUpStarNum(&piece), c.stageMax - c.stageMin);
    EXPECT_EQ(piece.IsMaxEquipStar(), c.star == 10);
  }

  GoodsInfo absurd;
  // The value does not fit a signed 32-bit integer. It must still land on the highest wake-up
  // point instead of turning negative.
  absurd.UpdateData(Piece(1, kSword, {.StarLv = 4'000'000'000}));
  EXPECT_EQ(absurd.EquipWakeUpStarLv(), 9u);
}

TEST_F(Bag, TheSetWakesUpWithItsWeakestPiece) {
  WearSuit({3, 7, 7, 7, 7, 7});
  EXPECT_EQ(Data().GetEquipSuitStarLv(), 3u);
  // 2 + 1 lands on the point at 3, which the weakest piece has reached. 3 + 1 lands on no point,
  // and 5 + 2 passes 6 while the weakest piece is still at 3.
  EXPECT_TRUE(Data().CheckCanWakeUp(2, 1));
  EXPECT_FALSE(Data().CheckCanWakeUp(3, 1));
  EXPECT_FALSE(Data().CheckCanWakeUp(5, 2));
  WearSuit({6, 6, 7, 7, 7, 7});
  EXPECT_TRUE(Data().CheckCanWakeUp(5, 1));
  // Nine stars on a single piece count for nothing, because the set is incomplete.
  Wear({Piece(1, kSword, {.StarLv = 9})});
  EXPECT_EQ(Data().GetEquipSuitStarLv(), 0u);
}

TEST_F(Bag, RedPointsNeedTheLevelTheMoneyAndTheStones) {
  Give({Piece(1, kMasterSword, {.Level = 10}), Piece(2, kRobe, {.Level = 1}), Piece(3, kRobe, {.Level = 2}),
        Piece(4, kSword, {.Level = 4, .EquipHoleStone = {{1, kRuby}}}), Piece(5, kSword, {.Level = 5})});
  EXPECT_FALSE(Data().CheckCanEquipByPos(EquipWeapon));
  EXPECT_TRUE(Data().CheckCanEquipByPos(EquipCloth));
  for (const uint32_t gid : {1, 2, 3}) EXPECT_EQ(PlayerEquipData::CheckCanLevelUpByData(Held(gid)), gid == 2) << gid;
  // Piece 2 could be levelled up, yet that alone does not make this check true.
  EXPECT_FALSE(Data().CheckCanStronger());

  Give({Goods(10, kRuby, 300)});
  // Piece 4 already holds a ruby and has no room for another at level 4. Piece 5 is empty, which
  // is why the next check succeeds.
  EXPECT_FALSE(PlayerEquipData::CheckCanInlayByData(Held(4)));
  EXPECT_TRUE(Data().CheckCanStronger());
  EXPECT_FALSE(Data().CheckCanCombound());
  // The 300 rubies in one entry were not enough. Two more entries make three, so it is entries
  // that matter here and not units.
  Give({Goods(11, kRuby), Goods(12, kRuby)});
  EXPECT_TRUE(Data().CheckCanCombound());
}

TEST_F(Bag, APieceAtItsLastReforgingLightsNoRedPoint) {
  // The row for prefix 4 has no price. It marks the end of reforging and must not be taken for a
  // free step.
  tables.Put<ResDef::EquipReforgeConfig>({{.EquipPinJie = 3, .Quality = 7, .Prefix = 3, .MoneyType = 2, .MoneyNum = 9},
                                          {.EquipPinJie = 3, .Quality = 7, .Prefix = 4, .MoneyType = 2}});
  Give({Piece(1, kSword, {.Level = 100, .Quality = 7, .Prefix = 3})});
  EXPECT_TRUE(Data().CheckCanStronger());
  Give({Piece(1, kSword, {.Level = 100, .Quality = 7, .Prefix = 4})});
  EXPECT_FALSE(Data().CheckCanStronger());
}

TEST_F(Bag, OnlyTheBestWearablePieceIsSuggested) {
  const net::CSExtraAttrData extras = {{{0, 2, 1, 4}, {5, 2, 1, 100}}};
  Wear({Piece(1, kOldSword, {.Level = 8})});
  Give({Piece(2, kSword, {.Level = 1}), Piece(3, kMasterSword),
        Piece(4, kSword, {.Level = 1, .Quality = 4, .Prefix = 1, .ExtraAttrData = extras})});
  // The base 20 is raised by half, the level adds 1, and weight 2 doubles the sum to 62. The first
  // extra attribute adds 4 * 1.5 * 2 = 12, the second nothing, which makes 74.
  EXPECT_EQ(PlayerEquipData::GetFightByGoodsInfo(Held(4), 0), 2 * (1.5f * 20 + 1) + 4 * 1.5f * 2);
  // Piece 3 has the highest base value but needs level 50, and piece 2 is beaten by piece 4.
  for (const uint32_t gid : {1, 2, 3, 4}) EXPECT_EQ(Data().CheckCanChangeEquippingEquip(Held(gid)), gid == 4) << gid;
}

TEST_F(Bag, AttackSpeedIsShownRelativeToTheWeapon) {
  Wear({Piece(1, kSword)});
  float speed = 0.75f;
  Data().SetAttackStepVal(2, speed);
  EXPECT_EQ(speed, 0.75f);
  // The value is rewritten in place: 0.75 is half as much again as the weapon's 0.5, so 0.5 is
  // shown.
  Data().SetAttackStepVal(16, speed);
  EXPECT_EQ(speed, 0.5f);
}

TEST_F(Bag, EachWindowHasItsOrder) {
  Wear({Piece(9, kOldSword, {.Level = 1})});
  Give({Goods(1, kPill), Piece(2, kOldSword, {.Level = 9}), Goods(3, kOre), Piece(4, kSword, {.Level = 2}),
        Piece(5, kSword, {.Level = 3}), Goods(6, kRuby), Goods(7, kRuby), Goods(8, kRuby)});
  GoodsList all = Data().GetAllBagItemDatas();
  GoodsSorting::SortByAll(all);
  // PinJie outranks level: the old sword of level 9 comes after both newer ones. The goods follow
  // by item type, so the ore precedes the pill of higher quality.
  EXPECT_THAT(Gids(all), ElementsAre(5, 4, 2, 3, 1, 6, 7, 8));
  GoodsSorting::SortByQuality(all);
  // The pieces were sent without a quality and therefore sink to the end.
  EXPECT_THAT(Gids(all), ElementsAre(1, 6, 7, 8, 3, 5, 4, 2));

  GoodsList goods = Data().GetItemListByType(net::ItemType::ITEM_GOODS);
  GoodsSorting::SortByCanCombound(goods, Data());
  // Three rubies can be combined, which lifts them above the ore and the pill.
  EXPECT_THAT(Gids(goods), ElementsAre(6, 7, 8, 3, 1));

  GoodsList pieces = Data().GetAllEquipDatas();
  GoodsSorting::SortListForForgeUI(pieces, Data(), Held(4));
  // The worn piece leads and the one passed in comes next, whatever their level.
  EXPECT_THAT(Gids(pieces), ElementsAre(9, 4, 2, 5));
}

}  // namespace
}  // namespace TzGame
