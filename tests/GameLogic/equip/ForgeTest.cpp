/*
 * Plays the forge's pages on the weapon: levels, reforging and refining, stones, stars and
 * changing materials. ChangeSword sets the server's sword to the state a test needs, money and
 * goods are given, and then the buttons are tapped. Results are read from the window, from
 * Weapon() and from the role's attack, often again after a restart. Refining leaves a pending roll
 * on the server until it is taken or given up, and several tests depend on that.
 */
#include "GameLogic/equip/GearPlay.h"
#include "GameLogic/events/IShopUI.h"
#include "GameProto/net/CSEquipXilianRes.h"
#include "Support/GameProto/TestTables.h"

namespace TzGame {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

using GearForging = GearPlay;

TEST_F(GearForging, TenLevelsGoAsFarAsGoldAndTheRolesLevel) {
  // Enough for three levels, which cost 600 together, so the ten button offers three and leaves
  // 50.
  SetBalance(Currency::CURRENCY_GOLD, 650);
  OpenForge();
  EXPECT_EQ(TextOf("m_textNextVal"), "12");
  EXPECT_EQ(TextOf("m_btnLevelUpTen/m_textName"), "升3级");
  EXPECT_EQ(TextOf("m_btnLevelUpOne/m_textCost"), "X100");
  EXPECT_EQ(TextOf("m_btnLevelUpTen/m_textCost"), "X600");
  Tap("m_btnLevelUpTen");
  EXPECT_EQ(TextOf("m_textLevel"), "4/20");
  EXPECT_EQ(Balance(Currency::CURRENCY_GOLD), 50);

  SetBalance(Currency::CURRENCY_GOLD, 1'000'000);
  // From level 4 the first press reaches 14. Six levels then remain to the role's 20, and the
  // button says so.
  Tap("m_btnLevelUpTen");
  EXPECT_EQ(TextOf("m_btnLevelUpTen/m_textName"), "升6级") << "to the role's level";
  // The first press reaches level 20, so it is the second that is refused.
  Tap("m_btnLevelUpTen", "m_btnLevelUpOne");
  EXPECT_THAT(TakeTips(), ElementsAre(HasSubstr("等级上限")));
  // At level 20 that is 8 + 40 + 10.
  EXPECT_EQ(TextOf("m_itemAttrs/m_textVal"), "58") << "8, 2 a level, and 5 for every tenth";
  Restart();
  EXPECT_EQ(Attack(), 50 + 58);
}

TEST_F(GearForging, FourReforgingsRaiseTheQualityWhichBringsAnAttributeToRefine) {
  OpenForge();
  // Both presses are refused: refining wants a green piece, and reforging wants qi hun, of which
  // there is none.
  Tap("重铸", "m_btnXiLian", "m_btnReforge");
  EXPECT_THAT(TakeTips(), ElementsAre(HasSubstr("绿色"), HasSubstr("器魂不足")));
  EXPECT_EQ(TextOf("m_textNextVal"), "11");

  SetBalance(kQiHun, 105);
  for (int step = 0; step < 3; ++step) Tap("m_btnReforge");
  // Read before the fourth reforging, the one that changes the quality, to check that the preview
  // holds across that change too.
  const std::string promised = TextOf("m_textNextVal");
  Tap("m_btnReforge");
  EXPECT_EQ(TextOf("m_textEquipName"), "精良·青锋剑");
  EXPECT_EQ(TextOf("m_itemAttrs/m_textVal"), promised);
  EXPECT_EQ(CountOf("AttrRow"), 2);
  // The four reforgings took 75 of the 105, and 60 would be given back.
  EXPECT_EQ(Balance(kQiHun), 30);
  EXPECT_EQ(Weapon().ReforgeReturnQiHun(), 60);

  ChangeSword([](auto& sword) { sword.ExtraAttrData = {{{0, 1, 1, 1000}}}; });  // no roll gives so much
  // Closing leaves the sword's own attribute as it was, in spite of the roll.
  Tap("m_btnXiLian", "EquipXiLianUI/m_btnClose");
  EXPECT_EQ(Weapon().ExtraAttrData().ExtraAttrList[0].AttrValue, 1000);
  Tap("m_btnXiLian", "m_btnContinue", "m_btnContinue");
  EXPECT_THAT(TakeTips(), ElementsAre(HasSubstr("无法洗炼")));
  // The last roll that was paid for is still on show after the refusal, and that is the one taken.
  const std::string rolled = TextOf("m_vlayAfter/m_textValue");
  Tap("m_btnOk");
  EXPECT_EQ(TopWindow(), "EquipForgeUI");
  EXPECT_EQ(TextOf("AttrRow[1]/m_textVal"), rolled);

  Play("restart; m_btnEquip EquipPageEquipItem m_btnForge 重铸");
  EXPECT_EQ(TextOf("m_textEquipName"), "精良·青锋剑");
  EXPECT_EQ(TextOf("AttrRow[1]/m_textVal"), rolled);
  EXPECT_EQ(Weapon().ReforgeReturnQiHun(), 60);
}

TEST_F(GearForging, OnlyClosingLeadsOutOfARefiningThatIsRefusedAndTheLastPrefixIsFinal) {
  ChangeSword([](auto& sword) {
    sword.Quality = 7;
    // 4 is the last prefix, and with this quality there is nothing left to reforge to.
    sword.Prefix = 4;
  });
  SetBalance(kQiHun, 100);
  OpenForge();
  Tap("重铸", "m_btnReforge", "m_btnXiLian");
  // Takes the pending roll away behind the window's back, so that the server refuses whatever is
  // done with it.
  ChangeSword([](auto& sword) { sword.HaveXiLianTmpData = 0; });
  // The refusal leaves the window open. Closing is refused too, hence the same tip twice, but it
  // still leads out.
  Tap("EquipXiLianUI/m_btnOk");
  EXPECT_EQ(TopWindow(), "EquipXiLianUI");
  Tap("EquipXiLianUI/m_btnClose");
  EXPECT_THAT(TakeTips(), ElementsAre(HasSubstr("极致"), HasSubstr("没有待定"), HasSubstr("没有待定")));
  EXPECT_EQ(TopWindow(), "EquipForgeUI");
}

TEST_F(GearForging, ARollWhoseAnswerIsLostIsSeenBeforeItIsTaken) {
  ChangeSword([](auto& sword) { sword.Quality = 2; });
  SetBalance(kQiHun, 100);
  OpenForge();
  Tap("重铸", "m_btnXiLian");
  const std::string first = TextOf("m_vlayAfter/m_textValue");
  // Drops one answer, and only one to a refining: the server has made the new roll, but the window
  // doesn't learn of it.
  Server().Game().Faults() = {.dropNext = 1, .onlyCmd = net::CSEquipXilianRes::kCmd};
  Tap("m_btnContinue");
  Wait(15);
  TakeProblems();  // the time-out
  // After the time-out the window shows the roll the server holds, without another press. What is
  // taken next is therefore what the player saw.
  const std::string second = TextOf("m_vlayAfter/m_textValue");
  EXPECT_NE(second, first);
  Tap("m_btnOk");
  EXPECT_EQ(TextOf("AttrRow[1]/m_textVal"), second);
}

TEST_F(GearForging, ARollThatWasLeftOpenIsShownAgainAndGrowsWithTheReforging) {
  ChangeSword([](auto& sword) {
    sword.Quality = 2;
    // The last prefix, so that the one reforging below raises the quality.
    sword.Prefix = 4;
  });
  SetBalance(kQiHun, 1000);
  OpenForge();
  Tap("重铸", "m_btnXiLian");
  const std::string rolled = TextOf("m_vlayAfter/m_textValue");
  // Taken after the first roll is paid, so any later payment would show.
  const int paid = Balance(kQiHun);
  // The roll survives both leaving the window and a new login. Opening the window again shows it
  // and costs nothing.
  for (const char* way : {"back", "restart; m_btnEquip EquipPageEquipItem m_btnForge 重铸"}) {
    Play(way);
    Tap("m_btnXiLian");
    EXPECT_EQ(TextOf("m_vlayAfter/m_textValue"), rolled) << way;
    EXPECT_EQ(Balance(kQiHun), paid) << way;
  }

  // The loop ends with the refining window open, and the reforging button lies behind it.
  PressBack();
  Tap("m_btnReforge", "m_btnXiLian", "m_btnOk");
  EXPECT_EQ(Weapon().ExtraAttrData().ExtraAttrList.size(), 2u) << "as the new quality grants";
  const int reforged = Balance(kQiHun);
  Tap("m_btnXiLian");
  // The roll was taken, so none is pending and opening the window pays for another.
  EXPECT_LT(Balance(kQiHun), reforged) << "a new roll";
}

TEST_F(GearForging, AStoneGoesIntoAnOpenHoleOfItsTypeAndComesOutAgain) {
  Give("一级碧玉石");
  OpenForge();
  // The green stone in the bag doesn't fit this hole. The other two holes open at levels 10 and
  // 20.
  Tap("m_btnLevelUpOne", "镶嵌", "m_btnAdd");
  EXPECT_THAT(TakeTips(), ElementsAre(HasSubstr("没有合用的宝石")));
  EXPECT_THAT(TextsOf("m_textOpenLv"), ElementsAre("装备升至10级开启", "装备升至20级开启"));

  Give("一级赤焰石, 三级赤焰石");
  EXPECT_TRUE(IsShown("m_btnAdd/m_goRed"));
  // The second stone on offer is the one of the third level.
  Tap("m_btnAdd", "m_btnInlay[1]");
  EXPECT_EQ(TextOf("m_textProName"), "三级赤焰石");
  Play("restart; m_btnEquip EquipPageEquipItem m_btnForge 镶嵌");
  // 62 is the role's 50, the sword's 8 and 2 for each of its two levels; the stone adds 28.
  EXPECT_EQ(Attack(), 62 + 28);
  Tap("m_btnUnInlay");
  EXPECT_EQ(Attack(), 62);
  EXPECT_EQ(Gear().GetItemNum(14111), 1u);
}

TEST_F(GearForging, MissesFillTheWishUntilTheStarRises) {
  ChangeSword([](auto& sword) { sword.StarLv = 5; });
  Give("玄铁×2000, 铜钱×500000");
  OpenForge();
  Tap("淬炼");
  EXPECT_EQ(TextOf("m_textSucRate"), "30%");
  // Each try succeeds in 30% of cases and only a miss fills the wish, so this repeats until one
  // misses. The star is set back to 5 first, because a success would have raised it.
  while (Weapon().EquipWishVal() == 0) {
    ChangeSword([](auto& sword) { sword.StarLv = 5; });
    Tap("m_btnUpStar");
  }
  EXPECT_EQ(Weapon().EquipStarLv(), 5u);
  EXPECT_EQ(TextOf("m_itemWish/m_textProgress"), "20/200");
  Await("m_tfEffectRoot/eff_ForgeBurst");

  Tap("m_btnUpStarAll");
  // Goes on until the star rises, which empties the wish and sets the goal of the next star, 300.
  EXPECT_EQ(Weapon().EquipStarLv(), 6u);
  EXPECT_EQ(TextOf("m_itemWish/m_textProgress"), "0/300");
  EXPECT_EQ(Attack(), 50 + 13);
  ChangeSword([](auto& sword) { sword.StarLv = 7; });
  // Clears the tips of the earlier presses, so that the refusal stands alone.
  TakeTips();
  Tap("m_btnUpStar");
  EXPECT_THAT(TakeTips(), ElementsAre(HasSubstr("24级")));
  Restart();
  EXPECT_EQ(Weapon().EquipStarLv(), 7u);
}

TEST_F(GearForging, AMissingMaterialIsOfferedWhereTheShopSellsIt) {
  OpenForge();
  // The shop doesn't sell this material, so there is just a tip.
  Tap("淬炼", "WakeUpMaterialItem[2]", "m_btnUpStar");
  EXPECT_THAT(TakeTips(), ElementsAre("材料不足"));
  std::pair<int, int> offered;
  // Stands in for the shop by catching the event. The subscription is declared after offered, so
  // it ends first and can't write to a dead variable.
  const EventSubscription shop =
      GameEvent::Subscribe(IShopUI::ShowShopBuyGoodsUIById, [&](int itemId, int count) { offered = {itemId, count}; });
  Tap("WakeUpMaterialItem[1]", "m_btnUpStar");
  EXPECT_EQ(offered, std::pair(14101, 1));
}

// Replaces the star table with two stars. Iron serves both at 25%, while the second material
// always succeeds but is a different one for each star.
class ForgingWithChangingMaterials : public GearPlay {
 protected:
  ForgingWithChangingMaterials() {
    const auto star = [](uint32_t number, uint32_t otherMaterial) {
      return ResDef::EquipUpStarLvConfig{.EquipType = 1,
                                         .StarLv = number,
                                         .WakeUpLv = 1,
                                         .EquipUpStarCostList = {{{kIron, 1, 2500}, {otherMaterial, 1, 10000}}},
                                         .CostMoneyType = Currency::CURRENCY_GOLD,
                                         .FullWishVal = 100};
    };
    m_tables.Put<ResDef::EquipUpStarLvConfig>({star(1, 14101), star(2, 14102)});
  }

  TestTables m_tables;
};

TEST_F(ForgingWithChangingMaterials, AMaterialThatTheNextStarDoesNotTakeGivesWayToTheFirst) {
  Give("寒铁精×2, 天外陨铁");
  OpenForge();
  // Chosen because it is certain to succeed, which makes the star rise in one press.
  Tap("淬炼", "WakeUpMaterialItem[1]", "m_btnUpStar");
  // The second star doesn't take 14101, so the choice falls back to iron and the chance shown is
  // 25%.
  EXPECT_TRUE(IsShown("WakeUpMaterialItem[0]/m_goSelect"));
  EXPECT_EQ(TextOf("m_textSucRate"), "25%");

  // The second star is the last in the table, so the press after it is refused.
  Tap("WakeUpMaterialItem[1]", "m_btnUpStar", "m_btnUpStarAll");
  EXPECT_THAT(TakeTips(), ElementsAre("已满级"));
  EXPECT_FALSE(IsShown("m_textSucRate"));
}

TEST_F(PlayedGame, AShutTabLeavesThePageAsItWas) {
  // Only functions 2 and 201 are opened, so the tab tapped at the end is shut.
  Play("gm openfunc 2 201; restart; m_btnEquip EquipPageEquipItem m_btnForge 幻化");
  EXPECT_EQ(TakeTips().size(), 1u);
  EXPECT_TRUE(IsShown("ForgeLevelPage"));
}

TEST_F(PlayedVeteran, TheLastThirdStarWakesTheSetUp) {
  // The sword's third star is the last that the set of three stars was waiting for.
  Play("m_btnEquip EquipPageEquipItem m_btnForge 淬炼 m_btnUpStar");
  EXPECT_EQ(TextOf("m_textJueXing"), "三星聚顶套装");
  // The window about the set has to be closed before the forge can be tapped again.
  Play("m_btnOk m_btnUpStarAll");
  EXPECT_EQ(TopWindow(), "EquipForgeUI") << "a fourth star wakes nothing";
}

}  // namespace

}  // namespace TzGame
