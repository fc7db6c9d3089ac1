/*
 * Plays the equip page: wearing and taking off pieces, suit bonuses, the bag's tabs, locking, and
 * the row of entries with its red points. Pieces are put in place on the server through GearPlay
 * or Act, then the page is tapped and its texts are compared with the role's attributes. Some
 * requests are sent without a button, either because none exists or to reach a case directly.
 */
#include "Engine/Scene/SceneObject.h"
#include "GameLogic/common/items/EquipItem.h"
#include "GameLogic/equip/GearPlay.h"
#include "GameLogic/equip/gear/EquipNetMgr.h"
#include "GameProto/ResDef/BootyConfig.h"
#include "QorProtoBase/Format.h"

namespace TzGame {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

using RolePage = GearPlay;

TEST_F(RolePage, ANewWeaponTakesOverTheLevelAndReturnsTheStones) {
  ChangeSword([](auto& sword) {
    sword.Level = 5;
    sword.EquipHoleStone = {{1, kFireStone}};
  });
  GivePiece(kTideSword);
  const std::string powerBefore = TextOf("m_textFight");
  EXPECT_TRUE(IsShown("m_itemBag/m_goNew"));
  // Opening the tips counts as seeing the piece, which turns the mark for new into the one for
  // better.
  Tap("m_itemBag");
  EXPECT_THAT(TextsOf("m_textEquipName"), ElementsAre("粗制·青锋剑", "粗制·听涛剑"));
  EXPECT_FALSE(IsShown("m_itemBag/m_goNew"));
  EXPECT_TRUE(IsShown("m_itemBag/m_goChange")) << "once seen, it shows that it is better";

  Tap("m_btnWear");
  EXPECT_FALSE(IsShown("EquipPropertyTipsUI"));
  // The stone can't stay in the old sword, and a tip says that it was returned.
  EXPECT_THAT(TakeTips(), ElementsAre(HasSubstr("宝石")));
  EXPECT_NE(TextOf("m_textFight"), powerBefore);
  EXPECT_NE(Node("EquipPage").FindBelow("SwordTide"), nullptr);

  Restart();
  EXPECT_EQ(Weapon().ItemID(), kTideSword);
  EXPECT_EQ(Weapon().Level(), 5u);
  // The role's own 50, the new sword's 24, and 3 for each of the 5 levels taken over: 89.
  EXPECT_EQ(Attack(), 50 + 24 + 5 * 3);
  EXPECT_EQ(Gear().GetItemNum(kFireStone), 1u);
  // This finds the piece in the bag, now the old sword, whose level went back to 1.
  EXPECT_EQ(Gear().GetEquipItemDataByPos(ResDef::EquipPosDefine::EquipWeapon)->Level(), 1u);
}

TEST_F(RolePage, WithAFullBagTwoWeaponsStillChangePlaces) {
  ChangeSword([](auto& sword) { sword.EquipHoleStone = {{1, kFireStone}}; });
  GivePiece(kTideSword);
  // Filled after the new sword was put in, so it has a place and not one is free. The swap itself
  // needs none, but the stone from the old sword does.
  Act([](StandIn::Player& player) {
    while (StandIn::Bag::FreePlaces(player) > 0) StandIn::Bag::Put(player, StandIn::Bag::NewPiece(player, kRobe));
  });
  EquipNetMgr::Instance().WearEquipReq(Gear().GetEquipItemDataByPos(ResDef::EquipPosDefine::EquipWeapon)->ItemGID());
  Wait(0.5);
  EXPECT_EQ(Weapon().ItemID(), kTideSword);
  // Room is made first, because the stone went to the mail and has to be received into the bag.
  Act([](StandIn::Player& player) { player.Data().BagData.ItemData.clear(); });
  Tap("m_btnWorld", "m_btnMail", "m_btnReceiveAll");
  EXPECT_EQ(Gear().GetItemNum(kFireStone), 1u);
}

TEST_F(RolePage, SixPiecesGiveTheBonusesThatTipsAndSuitWindowName) {
  Tap("EquipPageEquipItem[1]", "m_btnQuality");  // an empty place opens nothing
  EXPECT_THAT(TextOf("m_itemCur/m_textCondition"), HasSubstr("穿齐六件"));
  Tap("m_btnClose");
  Act([](StandIn::Player& player) {
    // The six pieces of the suit have consecutive ids, beginning with the sword.
    for (uint32_t id = kTideSword; id < kTideSword + 6; ++id) {
      StandIn::Bag::Put(player, StandIn::Bag::NewPiece(player, id, /*level=*/1, /*quality=*/2));
    }
  });
  // A worn piece leaves the bag, so the first place holds the next one each time.
  for (int piece = 0; piece < 6; ++piece) Tap("m_itemBag", "m_btnWear");

  // His own 50, the pieces' 48 × 1.4 + 6, the named suit's 20 and the green set's 10.
  EXPECT_EQ(Attack(), 153);
  Tap("m_btnQuality");
  EXPECT_THAT(TextsOf("m_itemCur/m_textValue"), ElementsAre("10", "100", "4"));
  // The changes are what the next quality adds to the current bonus, not its total; the last row
  // has none.
  EXPECT_THAT(TextsOf("m_itemNext/m_textChange"), ElementsAre("+10", "+100", "+4", ""));
  Tap("m_btnClose", "m_btnDetail");
  EXPECT_THAT(TextsOf("m_textName"), testing::Contains("穿透"));
  EXPECT_THAT(TextsOf("m_textValue"), testing::Contains(Format("{0}", CurrentRole()->AttrData().Damage)));
  EXPECT_THAT(TextsOf("m_textName"), testing::Not(testing::Contains("攻击速度"))) << "it is the weapon's own";
}

// No button sends it.
TEST_F(RolePage, AllButTheWeaponCanBeTakenOff) {
  GivePiece(kRobe);
  Tap("m_itemBag", "m_btnWear");
  // The weapon is asked for as well, and it alone is refused, so five of the six places end up
  // empty.
  for (const GoodsInfoPtr& piece : Gear().GetEquippedData()) EquipNetMgr::Instance().UnWearEquipReq(piece->ItemGID());
  Wait(0.5);
  EXPECT_THAT(TakeTips(), ElementsAre(HasSubstr("兵刃不可离手")));
  EXPECT_EQ(CountOf("EquipPageEquipItem/m_goBg"), 5);
  EXPECT_EQ(Health(), 1000);
}

TEST_F(RolePage, TheTipsOfADropTellTheQualityThatItWillHave) {
  const ResDef::BootyConfig drop{.ItemType = static_cast<int>(ResDef::BootyItemType::BOOTY_ITEM_TYPE_FIX_ATTR_EQUIP),
                                 .ItemID = 14502,
                                 .ItemCnt = 1};
  // The plain name carries no quality. Only the tips put the quality before it.
  EXPECT_EQ(BootyHelper::GetBaseShowData(drop).ItemName, "青锋剑");
  EquipItem::ClickItemFunc(&drop, nullptr);
  EXPECT_EQ(TextOf("m_textEquipName"), "精良·青锋剑");
}

TEST_F(RolePage, TheTabsSortTheBag) {
  Give("玄铁×5, 钱袋×2");
  GivePiece(kRobe, /*quality=*/4);
  GivePiece(kTideSword);
  // Places are counted, not goods: the iron and the pouches take one each, and the two pieces one
  // each.
  EXPECT_EQ(TextOf("m_textCnt"), "4/1024");
  const std::pair<const char*, std::vector<std::string>> tabs[] = {
      {"装备", {"it_tide_sword", "it_robe"}},
      {"材料", {"it_iron"}},
      {"消耗品", {"it_pouch"}},
      {"全部", {"it_tide_sword", "it_robe", "it_pouch", "it_iron"}}};
  // The order isn't that of arrival: the sword stands before the robe and the pouch before the
  // iron, though both came later.
  for (const auto& [tab, icons] : tabs) {
    Tap(tab);
    std::vector<std::string> shown;
    for (int i = 0; i < CountOf("m_itemBag"); ++i) shown.push_back(SpriteOf(Format("m_itemBag[{0}]/m_imgIcon", i)));
    EXPECT_EQ(shown, icons) << tab;
  }
}

TEST_F(RolePage, ALockedPieceStaysOutOfTheFurnace) {
  GivePiece(kRobe);
  Tap("m_itemBag", "m_btnLock", "m_btnResolve");
  EXPECT_THAT(TakeTips(), ElementsAre(HasSubstr("已锁定")));
  // Shows that the lock is kept by the server and not just by the page.
  Restart();
  Tap("m_btnEquip", "分解");
  EXPECT_EQ(CountOf("DecomposeBagEquipItem"), 0);
  // The same button unlocks, after which the piece can be taken apart and leaves the bag empty.
  Tap("m_btnClose", "m_itemBag", "m_btnLock", "m_btnResolve", "m_btnDecompose");
  EXPECT_EQ(TextOf("m_textCnt"), "0/1024");
}

TEST_F(RolePage, ArrowsPageThroughTheEntriesAndCarryTheRedPointsOfThoseShown) {
  Act([](StandIn::Player& player) {
    for (int stack = 0; stack < 3; ++stack) {
      // Three stacks of one stone each, which give compounding something to work with and so its
      // red point.
      StandIn::Bag::Put(player, {.ItemGID = player.NewGid(), .ItemID = kFireStone, .StackCnt = 1, .ItemType = 1});
    }
  });
  // Compounding is the fifth type, but without the pets it is not the fifth button.
  Play("gm openfunc 202 208 217 220 221 222 223 241 242; restart; m_btnEquip");
  EXPECT_FALSE(IsShown("m_imgLeftRed"));
  Tap("m_itemEntries/m_btnRight");
  // The entry with the red point has moved out on the left, so the left arrow takes the point
  // over. Nothing red is left on the right.
  EXPECT_TRUE(IsShown("m_imgLeftRed"));
  EXPECT_FALSE(IsShown("m_imgRightRed"));
  Tap("m_itemEntries/m_btnRight");
  EXPECT_LT(PlaceOf("灵器").x, 700);
}

TEST_F(RolePage, AFullBagScrollsAndLeavingThePageMarksAllAsSeen) {
  Gm("fillbag");
  EXPECT_GT(Gear().GetItemListByType(net::ItemType::ITEM_EQUIP).size(), 64u);
  // The bag holds more than 64 pieces but has fewer cells, since the list makes cells just for
  // what is in view.
  EXPECT_LT(CountOf("m_itemBag"), 64);
  Tap("m_btnWorld", "m_btnEquip");
  EXPECT_FALSE(IsShown("m_itemBag/m_goNew"));
}

}  // namespace

}  // namespace TzGame
