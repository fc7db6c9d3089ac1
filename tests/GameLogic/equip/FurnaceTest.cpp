/*
 * Plays both halves of the furnace by taps: burning pieces, pets and goods for currency, and
 * joining stones, herbs or fragments into something else. A test fills the bag on the server,
 * picks cells in the window, presses the button and compares texts, cell counts and balances.
 * Burning runs behind a mask, so the tests call AwaitBurst before they count what is left. A
 * restart in a test asks whether the result outlasts the session.
 */
#include "GameLogic/equip/GearPlay.h"
#include "GameProto/ResDef/CommonEffectConfig.h"
#include "GameProto/net/EquipMessages.h"
#include "Support/GameProto/TestTables.h"
#include "standin/services/pet/Pets.h"

namespace TzGame {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

class GearFurnace : public GearPlay {
 protected:
  // Returns once the mask is hidden. Call it right after the tap that starts the burning: with no
  // mask shown yet, the wait would end at once.
  void AwaitBurst() {
    Await("the end of the burning", [this] { return !IsShown("m_itemFurnace/m_goMask"); });
  }
};

TEST_F(GearFurnace, PaysWhatItShowsForThePiecesThatTheFilterPicks) {
  GivePiece(kRobe, /*quality=*/2, /*level=*/3);
  GivePiece(kCrossbow);
  // Quality 3 lies above the filter Item[2], so this sword is the one piece of the three that is
  // left; the 390 and 20 come from the robe and the crossbow.
  GivePiece(kTideSword, /*quality=*/3);
  const int goldBefore = Balance(Currency::CURRENCY_GOLD);
  Tap("分解", "m_btnDecompose");
  EXPECT_THAT(TakeTips(), ElementsAre(HasSubstr("请先选择")));
  Tap("m_ddQuality", "Item[2]");
  EXPECT_THAT(TextsOf("FurnaceReturn/m_textNum"), ElementsAre("390", "20"));
  Tap("m_btnDecompose");
  EXPECT_EQ(CountOf("DecomposeBagEquipItem"), 3) << "they stay in sight while they burn";
  AwaitBurst();
  EXPECT_EQ(CountOf("DecomposeBagEquipItem"), 1);
  EXPECT_EQ(Balance(Currency::CURRENCY_GOLD), goldBefore + 390);
  EXPECT_EQ(Balance(kQiHun), 20);
  GivePiece(kRobe);
  EXPECT_EQ(TextOf("m_ddQuality"), "绿色及以下");
  Restart();
  EXPECT_EQ(Balance(kQiHun), 20);
  EXPECT_EQ(Gear().GetDailyQiHunNum(), 20u);
}

TEST_F(GearFurnace, APieceThatWasUnpickedStaysSoUntilAFilterIsChosenAnew) {
  GivePiece(kRobe, /*quality=*/2);
  GivePiece(kCrossbow);
  // The filter picks both pieces, the tap on a cell takes one pick back, and the other piece
  // burns. The filter must not pick the survivor again after the burst, so the next press finds
  // nothing to burn.
  Tap("分解", "m_ddQuality", "Item[2]", "DecomposeBagEquipItem", "m_btnDecompose");
  AwaitBurst();
  Tap("m_btnDecompose");
  EXPECT_THAT(TakeTips(), ElementsAre(HasSubstr("请先选择")));
  EXPECT_EQ(CountOf("DecomposeBagEquipItem"), 1);
  Tap("m_ddQuality", "Item[3]");
  EXPECT_TRUE(IsShown("DecomposeBagEquipItem/m_goSelect"));
}

TEST_F(GearFurnace, TheFiltersLeaveAPieceWithStarsToThePlayer) {
  Act([](StandIn::Player& player) {
    net::CSItemData robe = StandIn::Bag::NewPiece(player, kRobe);
    robe.Detail.EquipDetail.StarLv = 1;
    StandIn::Bag::Put(player, robe);
  });
  Tap("分解", "m_ddQuality", "Item[2]", "m_btnDecompose");
  EXPECT_THAT(TakeTips(), ElementsAre(HasSubstr("请先选择")));
  Tap("DecomposeBagEquipItem", "m_btnDecompose");
  AwaitBurst();
  EXPECT_EQ(CountOf("DecomposeBagEquipItem"), 0);
}

TEST_F(GearFurnace, APickedPetLeavesTheUnpickedPieceOfItsNumberAlone) {
  constexpr uint32_t kFox = 22001;
  GivePiece(kRobe);
  Act([](StandIn::Player& player) {
    net::CSPetEntry& pet = StandIn::Pets::TakeIn(player, kFox, StandIn::Pets::kTopQuality, /*isVaried=*/false);
    pet.Prefix = StandIn::Pets::kTopPrefix;
    // The pet gets the number of the robe, the first thing in the bag, so the two differ by kind
    // alone. Picks told apart by number only would burn the robe along with the pet.
    pet.PetGID = player.Data().BagData.ItemData[0].ItemGID;
    StandIn::Pets::Tell(player, pet);
  });
  GivePiece(kCrossbow);
  Tap("分解", "m_ddQuality", "Item[1]", "DecomposeBagEquipItem[0]");
  Tap("SheetTab[2]", "DecomposeBagEquipItem", "SheetTab[0]", "m_btnDecompose");
  AwaitBurst();
  EXPECT_EQ(CountOf("DecomposeBagEquipItem"), 1);
  EXPECT_FALSE(IsShown("DecomposeBagEquipItem/m_goSelect"));
}

TEST_F(GearFurnace, WhatHasBurntWithoutAnAnswerIsGone) {
  GivePiece(kRobe);
  Tap("分解", "DecomposeBagEquipItem");
  // The next decompose answer gets lost on its way, so the client has to drop the cell without it.
  Server().Game().Faults() = {.dropNext = 1, .onlyCmd = net::CSEquipDecomposeRes::kCmd};
  Tap("m_btnDecompose");
  Wait(15);
  EXPECT_EQ(CountOf("DecomposeBagEquipItem"), 0);
  TakeProblems();  // the time-out
}

TEST_F(GearFurnace, AsksBeforeTheDailyLimitIsPassedWhichReforgingDoesNotCountAgainst) {
  Act([](StandIn::Player& player) {
    player.Data().EquipData.DailyQiHunNum = 2396;  // of 2400
    // NewPiece takes the level before the quality, the other way round from GivePiece.
    net::CSItemData robe = StandIn::Bag::NewPiece(player, kRobe, /*level=*/1, /*quality=*/2);
    robe.Detail.EquipDetail.ReforgeUseQiHun = 100;
    StandIn::Bag::Put(player, robe);
  });
  Tap("m_itemBag", "m_btnResolve");
  // With 2396 counted, 4 are left below the limit. The 80 that come back of the 100 spent on
  // reforging lie outside it, so confirming pays 4 + 80 = 84.
  EXPECT_EQ(TextOf("EquipDecomposeItem[1]/m_textNum"), "4");
  EXPECT_THAT(TextOf("EquipDecomposeItem[1]/m_textReturn"), HasSubstr("80"));
  Tap("m_btnDecompose", "Cancel");
  EXPECT_EQ(Balance(kQiHun), 0);
  Tap("m_btnDecompose", "Confirm");
  EXPECT_EQ(Balance(kQiHun), 84);
  EXPECT_FALSE(IsShown("EquipDecomposeTipUI"));
  Play("skip 1d; wait 2");
  EXPECT_EQ(Gear().GetDailyQiHunNum(), 0u);
}

TEST_F(GearFurnace, TakesSixtyFourAtOnceAndForgetsAPickThatHasLeftTheBag) {
  Give(kRobe, 70);
  Tap("分解", "m_ddPinJie", "Item[1]");
  // 64 of the 70 robes are picked at 5 apiece, which makes 320. After the burst the filter, still
  // chosen, picks the remaining 6, worth 30.
  EXPECT_EQ(TextOf("FurnaceReturn[1]/m_textNum"), "320");
  Tap("m_btnDecompose");
  AwaitBurst();
  EXPECT_EQ(TextOf("FurnaceReturn[1]/m_textNum"), "30") << "the filter picks the rest";
  Gm("clearbag");
  Tap("m_btnDecompose");
  EXPECT_THAT(TakeTips(), ElementsAre(HasSubstr("请先选择")));
}

class GearFurnaceWithoutEffects : public GearFurnace {
 protected:
  // The table is emptied in the constructor because SetUp, which gtest calls later, already starts
  // the game.
  GearFurnaceWithoutEffects() { m_tables.Put<ResDef::CommonEffectConfig>({}); }

  TestTables m_tables;
};

TEST_F(GearFurnaceWithoutEffects, StillEndsItsBurning) {
  GivePiece(kRobe);
  Tap("分解", "DecomposeBagEquipItem", "m_btnDecompose");
  EXPECT_TRUE(IsShown("m_itemFurnace/m_goMask"));
  AwaitBurst();
  EXPECT_EQ(CountOf("DecomposeBagEquipItem"), 0);
  EXPECT_THAT(TakeProblems(), testing::Each(HasSubstr("CommonEffectConfig")));
}

TEST_F(GearFurnace, ALongPressShowsTheTipsUntilItEndsAndPicksNothing) {
  GivePiece(kRobe);
  Play("分解; hold DecomposeBagEquipItem; wait 1");
  EXPECT_TRUE(IsShown("EquipPropertyTipsUI"));
  Play("release; wait 0.2");
  EXPECT_FALSE(IsShown("EquipPropertyTipsUI"));
  EXPECT_FALSE(IsShown("DecomposeBagEquipItem/m_goSelect"));
}

TEST_F(GearFurnace, GoodsBecomeSilver) {
  Give("玄铁, 钱袋");
  Tap("分解", "其他");
  EXPECT_EQ(CountOf("DecomposeBagEquipItem"), 1);
  Tap("DecomposeBagEquipItem", "UseGoodsUI/分解");
  if (IsShown("Confirm")) Tap("Confirm");
  AwaitBurst();
  EXPECT_EQ(Balance(Currency::CURRENCY_SUIJIAOYIN), 2);
  EXPECT_EQ(CountOf("DecomposeBagEquipItem"), 0);
  Restart();
  EXPECT_EQ(Balance(Currency::CURRENCY_SUIJIAOYIN), 2);
}

TEST_F(GearFurnace, ThreeLikeStonesBecomeABetterOne) {
  Give("二级赤焰石×5, 一级碧玉石, 三级赤焰石");
  const char* const kBest = "CompoundBagEquipItem[0]";
  const char* const kWanted = "CompoundBagEquipItem[1]";
  // The first tap is refused because that stone is of the highest level, the third because its
  // stone is not the same as the one picked by the second.
  Tap("合成", kBest, kWanted, "CompoundBagEquipItem[2]");
  EXPECT_THAT(TakeTips(), ElementsAre(HasSubstr("最高等级"), HasSubstr("相同")));
  // With the pick above these make four taps, yet three stones are all that go in: 5 - 3 leaves
  // x2.
  Tap(kWanted, kWanted, kWanted);
  EXPECT_EQ(TextOf("CompoundBagEquipItem[1]/m_textNum"), "x2");
  Tap("m_itemInput");
  EXPECT_FALSE(IsShown("m_btnCompound"));

  Tap(kWanted, "m_btnCompound");
  EXPECT_FALSE(IsShown("StoneCompoundResultUI/m_btnClose"));
  Await("StoneCompoundResultUI/m_btnClose");
  EXPECT_EQ(TextOf("m_textCur"), "28");
  EXPECT_EQ(TextOf("m_textNewName"), "新增属性：穿透 +8");
  Tap("StoneCompoundResultUI/m_btnClose");
  EXPECT_THAT(TextsOf("CompoundBagEquipItem/m_textNum"), ElementsAre("x2", "x2", "x1"));
  EXPECT_FALSE(IsShown("m_itemInput"));
}

TEST_F(GearFurnace, PickedStonesAreDroppedWhenTheirStackShrinks) {
  Give("一级赤焰石×3");
  Tap("合成", "CompoundBagEquipItem", "CompoundBagEquipItem", "CompoundBagEquipItem");
  ASSERT_TRUE(IsShown("m_btnCompound"));
  // One stone leaves the bag while all three are picked. The picks are then dropped together, so
  // the cell shows the whole remaining stack of 2.
  Act([](StandIn::Player& player) { player.Pay(StandIn::Price::Goods(kFireStone, 1)); });
  EXPECT_FALSE(IsShown("m_itemInput"));
  EXPECT_EQ(TextOf("CompoundBagEquipItem/m_textNum"), "x2");
}

TEST_F(PlayedVeteran, APillsRecipeFillsTheSlotsAndFollowsTheBag) {
  Play("m_btnEquip 合成 丹药 CompoundBagEquipItem");
  EXPECT_EQ(SpriteOf("CompoundSlot[2]/m_imgJiaHao"), "cp_suo");
  const std::string herbsBefore = TextOf("m_itemInput/m_textNum");
  Tap("m_btnCompound");
  EXPECT_NE(TextOf("m_itemInput/m_textNum"), herbsBefore);
}

TEST_F(GearFurnace, FragmentsJoinIntoAPieceOfTheirQuality) {
  Give("紫霄剑残片×10");
  Tap("m_itemBag", "m_btnUse", "UseGoodsUI/合成");
  EXPECT_EQ(TopWindow(), "GetRewardUI");
  ASSERT_EQ(Gear().GetItemNum(901), 1u);
  EXPECT_EQ(Gear().GetItemListByType(net::ItemType::ITEM_EQUIP)[0]->EquipQuality(), ResDef::ColorQuality::COLOR_ZI);
}

}  // namespace

}  // namespace TzGame
