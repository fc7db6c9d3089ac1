/*
 * Follows a reward from its data to the windows that show it. The first tests resolve awards and
 * table rows into one kind of show data: name, icon, frame and count. The next ones feed such data
 * to a reused cell and look at the pictures left in it. The rest open the pop-up, the window that
 * draws again, the bubble of a box and the quality dialog, tap in them, and check what is shown,
 * closed or stored. Tables and stored preferences are set before the code that reads them runs.
 */
#include "Engine/Io/Preferences.h"
#include "Engine/Ui/Pointer.h"
#include "GameLogic/common/rewards/BootyConfigMgr.h"
#include "GameLogic/common/rewards/CommonAwardUI.h"
#include "GameLogic/common/rewards/CommonBoxTipWidget.h"
#include "GameLogic/common/rewards/CommonChooseSaveData.h"
#include "GameLogic/common/rewards/CommonChooseUI.h"
#include "GameLogic/common/rewards/GetRewardUI.h"
#include "GameLogic/common/rewards/GetRewardUIInBattle.h"
#include "GameLogic/ui/WindowFixture.h"
#include "GameProto/ResDef/EquipBootyConfig.h"
#include "GameProto/texts/CommonTexts.h"
#include "Support/GameLogic/SampleRewards.h"

namespace TzGame {
namespace {

using enum ResDef::BootyItemType;
using ResDef::ColorQuality;
using testing::ElementsAre;
using testing::HasSubstr;

// This id is also the type number that a bead's award carries, so a bead resolved by its id alone
// would come out as the sword.
constexpr int32_t kSword = 1;
constexpr int32_t kPill = 2003;
constexpr int32_t kFragment = 14131;
constexpr int32_t kGold = 9002;
constexpr int32_t kDiamond = 9003;
// The tables hold nothing for this id. Show data keeps the id and the count but gets no icon and
// no frame, and a cell then falls back to the gray frame.
constexpr int32_t kNoItem = 777;

using RewardData = HeadlessGame;

// An award, a table row and a bare id with count and type must all lead to the same kind of show
// data. The expected tuples list item, icon, frame and count in the order in which they are tied
// in the loop.
TEST_F(RewardData, AllThreeSourcesResolveTheItemThatTheyStandFor) {
  // Booty 2003 stands for equipment 1 here, although 2003 is the pill's item id as well. With the
  // equipment type the lookup has to go through this row, so the sword comes out, in the red frame
  // of quality 6.
  tables.PutJson<ResDef::EquipBootyConfig>(R"([{"BootyID": 2003, "EquipID": 1, "EquipQuality": 6}])");
  // Two rows share the id 8, so the lookup has to return both of them. The first has a type and a
  // count but no item id, which makes the type alone decide that it is gold.
  tables.PutJson<ResDef::BootyConfig>(R"([{"BootyID": 8, "ItemType": 4, "ItemCnt": 9}, {"BootyID": 8}])");
  StartGame();
  const auto rows = BootyConfigMgr::Instance().GetBootyConfigByBootyID(8);
  // The count is asserted, not just expected, because the first row is dereferenced below.
  ASSERT_EQ(rows.size(), 2u);

  using BootyHelper::GetBaseShowData;
  struct Case {
    const char* name;
    BootyBaseShowData shown;
    std::tuple<int32_t, std::string, std::string, int32_t> itemIconFrameCount;
  };
  // An award without an id gets the currency of its type, so 60 diamonds become item 9003. The
  // last case checks that an unknown item passes its id and even a count of -3 through unchanged.
  const Case cases[] = {
      {"a currency without an id",
       GetBaseShowData(Award(BOOTY_ITEM_TYPE_DIAMOND, 0, 60)),
       {kDiamond, "ic_gem", "quality_orange", 60}},
      {"the same in a table row", GetBaseShowData(*rows.front()), {kGold, "ic_gold", "quality_green", 9}},
      {"a drawn piece",
       GetBaseShowData(Award(BOOTY_ITEM_TYPE_FIX_ATTR_EQUIP, kPill, 1, {kSword})),
       {kSword, "it_sword", "quality_red", 1}},
      {"a booty id that is also an item's",
       GetBaseShowData(kPill, 1, BOOTY_ITEM_TYPE_FIX_ATTR_EQUIP),
       {kSword, "it_sword", "quality_red", 1}},
      {"a bead, whose type is also an item's id",
       GetBaseShowData(ResDef::BootyConfig{
           .ItemType = static_cast<int32_t>(BOOTY_ITEM_TYPE_LINGZHU), .ItemID = 1, .ItemCnt = 2, .ItemParam = {5}}),
       {1, "it_bead_qian", "quality_orange", 2}},
      {"nothing known", GetBaseShowData(kNoItem, -3, BOOTY_ITEM_TYPE_GOODS), {kNoItem, "", "", -3}},
  };
  for (const auto& [name, shown, expected] : cases) {
    EXPECT_EQ(std::tie(shown.ItemId, shown.Icon, shown.QualityIconName, shown.Num), expected) << name;
  }

  // An id without rows gives an empty list and one line in the log, not a crash.
  EXPECT_TRUE(BootyConfigMgr::Instance().GetBootyConfigByBootyID(9).empty());
  EXPECT_EQ(log->Count("get config BootyConfig fail id 9!"), 1);
}

// With the game's own tables: an id that names a row of one of them is hardly ever that of the goods to show.
TEST_F(RewardData, WhatAGrowthSystemGivesLooksAsItsOwnTableSays) {
  StartGame();
  struct Case {
    net::CSBootyAwardItem award;
    std::array<std::string, 3> nameIconFrame;
  };
  // For a pet the first extra number picks the frame, 6 giving red and 5 orange, while a second
  // number of 1 instead of 0 changes the icon from pet_fox to pet_fox_moon. The bead takes its
  // frame from its extra number too: 6 is red here, and 5 was orange in the test above.
  const Case cases[] = {
      {Award(BOOTY_ITEM_TYPE_CARD, 26101), {"阿竹", "card_azhu", "quality_green"}},
      {Award(BOOTY_ITEM_TYPE_PET, 22001, 1, {6, 0}), {"灵狐", "pet_fox", "quality_red"}},
      {Award(BOOTY_ITEM_TYPE_PET, 22001, 1, {5, 1}), {"灵狐", "pet_fox_moon", "quality_orange"}},
      {Award(BOOTY_ITEM_TYPE_SPIRIT_SKILL, 29011), {"风随影动", "sk_burst", "quality_blue"}},
      {Award(BOOTY_ITEM_TYPE_LONGHUN_EQUIP, 15531, 1, {15001}), {"苍龙角", "it_dragon_horn", "quality_blue"}},
      {Award(BOOTY_ITEM_TYPE_FABAO_SPIRIT, 31214), {"通玄剑魄", "hl_sword", "quality_purple"}},
      {Award(BOOTY_ITEM_TYPE_LINGZHU, 1, 1, {6}), {"赤霄乾天珠", "it_bead_qian", "quality_red"}},
      {Award(BOOTY_ITEM_TYPE_QIYUAN, 14), {"紫曜贪狼", "it_qiyuan_wolf", "quality_purple"}},
      {Award(BOOTY_ITEM_TYPE_QIHUN, 101), {"游侠之魂", "it_qihun_hat", "quality_green"}},
  };
  for (const auto& [award, expected] : cases) {
    const BootyBaseShowData shown = BootyHelper::GetBaseShowData(award);
    // std::tuple_cat turns the array into a tuple, since an array can't be compared with the tied
    // references.
    EXPECT_EQ(std::tie(shown.ItemName, shown.Icon, shown.QualityIconName), std::tuple_cat(expected));
    EXPECT_FALSE(shown.Des.empty()) << shown.ItemName;
  }
}

// Puts single cells on the fixture's ground window and reads back which pictures they show.
struct RewardCell : WindowFixture {
  static RewardItemEx& NewCell() { return *Ground().CreateWidgetByType<RewardItemEx>(Ground().rootObject()); }

  // Lists the sprite names of the enabled images below the cell, in the order of the traversal.
  // Images that are disabled or have no sprite are left out, so a picture that was merely switched
  // off counts as gone.
  static std::vector<std::string> PicturesOf(const RewardItem& cell) {
    std::vector<std::string> names;
    for (const Image* image : cell.rootObject()->GetAllBelow<Image>()) {
      if (image->IsEnabled() && image->GetSprite()) names.push_back(image->GetSprite()->name);
    }
    return names;
  }
};

// One cell is filled four times, going from many pictures to few. Whatever a later reward lacks
// must vanish, or the exact lists below would still contain it.
TEST_F(RewardCell, ShowsNothingOfWhatItShowedBefore) {
  RewardItemEx& cell = NewCell();
  // A round fragment needs the most: frame, round backing, icon and fragment mark, with the frame
  // widened to 140.
  cell.InitItem(Goods(kFragment), FrameShape::Round);
  EXPECT_THAT(PicturesOf(cell), ElementsAre("ty_frame_icon_purple", "btn_round", "it_violet_sword", "fragment_mark"));
  EXPECT_EQ(cell.m_imgQuality.rect()->Width(), 140);

  // The show data is filled by hand, without an item id, so the cell has to draw from the icon and
  // quality alone. The round parts must go and the frame must return to 116.
  BootyBaseShowData card;
  card.type = BOOTY_ITEM_TYPE_CARD;
  card.Icon = "head_elder";
  card.Quality = ColorQuality::COLOR_HONG;
  cell.InitItem(card);
  EXPECT_THAT(PicturesOf(cell), ElementsAre("quality_red", "head_elder"));
  EXPECT_EQ(cell.m_imgQuality.rect()->Width(), 116);

  // The cell writes a large count in full, 120000 and not a shortened form, and wraps the name in
  // the colour of its quality.
  cell.InitItem(Goods(kPill, 120000));
  EXPECT_THAT(PicturesOf(cell), ElementsAre("quality_blue", "it_pill"));
  EXPECT_EQ(cell.m_textNum.text(), "x120000");
  EXPECT_EQ(cell.m_textName.text(), "<color=#2a6db3>历练丹</color>");

  // An unknown item has no icon, so the pill's picture must not stay behind in the gray frame.
  cell.InitItem(Goods(kNoItem));
  EXPECT_THAT(PicturesOf(cell), ElementsAre("quality_gray"));
}

TEST_F(RewardCell, ASquareFrameKeepsItsSizeInACellThatBindsItsOwnMembers) {
  struct OwnCell : RewardItem {
    // With this override empty, nothing that the base would bind in this step is there, and
    // InitItem has to manage without it.
    void BindMemberProperty() override {}
  };
  OwnCell* cell = Ground().CreateWidgetByResPath<OwnCell>("UI/RewardNamed", Ground().rootObject());
  cell->InitItem(Goods(kPill));
  EXPECT_EQ(cell->m_imgQuality.rect()->Width(), 116);
}

TEST_F(RewardCell, MakesEachOfItsEffectsOnce) {
  RewardItemEx& cell = NewCell();
  cell.InitItem(Goods(kDiamond));
  // The effect is shown, hidden and shown again. The bool compares as 1 or 0, so a second halo
  // made by the last call would give 2 and fail.
  for (const bool shown : {true, false, true}) {
    cell.ShowEffect(shown);
    EXPECT_EQ(std::ranges::count(PicturesOf(cell), "halo"), shown);
  }

  // Counts the visible pictures named "dot". The effect made next adds one, filling the cell with
  // a sword keeps it, filling it with a pill removes it, and the second CreateEffect brings one
  // back.
  const auto showsHeadFrame = [&] { return std::ranges::count(PicturesOf(cell), "dot"); };
  cell.CreateEffect(CommonEffectID::EffectRedPoint);
  cell.InitItem(Goods(kSword));
  EXPECT_EQ(showsHeadFrame(), 1) << "equipment leaves it as it is";
  cell.InitItem(Goods(kPill));
  EXPECT_EQ(showsHeadFrame(), 0);
  cell.CreateEffect(CommonEffectID::EffectGetGold);
  EXPECT_EQ(showsHeadFrame(), 1);
}

TEST_F(RewardCell, ATapCallsOnlyTheLatestActionWhichMayCloseTheWindow) {
  RewardItemEx& cell = NewCell();
  cell.SetCallBack([this](RewardItemEx&) { calls.push_back("first"); });
  // Setting an action replaces the one before, so "first" must not be noted. This one closes the
  // window and then still fills the tapped cell, which therefore has to stay usable until the
  // action returns.
  cell.SetCallBack([this](RewardItemEx& tapped) {
    tapped.OwnerWindow()->Close();
    tapped.InitItem(Goods(kFragment));
    calls.push_back("second");
  });
  TapOn(cell.rootObject());
  EXPECT_THAT(calls, ElementsAre("second"));
}

using RewardWindows = WindowFixture;

// Up to four rewards go below m_rectRoot1, and from five on they go below m_rectRoot2. Just one of
// the two roots is shown at a time.
TEST_F(RewardWindows, ThePopUpSortsByQualityAndScrollsFromFiveOn) {
  // An empty list must not open a window at all.
  ICommUI::ShowGetRewardUI({}, false);
  EXPECT_FALSE(Open<GetRewardUI>());

  ICommUI::ShowGetRewardUI(SampleAwards(5), false);
  // The reference turns false once its window is gone, which the last check of this test relies
  // on.
  Ref<GetRewardUI> window = Open<GetRewardUI>();
  EXPECT_EQ(window->m_rectRoot2.object()->GetAllBelow<Button>().size(), 5u);
  EXPECT_FALSE(window->m_rectRoot1.shown());
  window->Close();

  net::CSBootyAwardList four;
  // The goods go in unsorted, with the unknown one first. They should come out by falling quality:
  // orange diamonds, the blue pill, green gold, and the unknown one last.
  for (const int32_t itemId : {kNoItem, kGold, kDiamond, kPill}) four.AwardItem.push_back(Goods(itemId));
  ICommUI::ShowGetRewardUI(four, false);
  window = Open<GetRewardUI>();
  std::vector<std::string> names = TextsBelow(window->m_rectRoot1.object());
  // Every cell also writes its count, so the "x1" texts are taken out and just the names remain.
  std::erase(names, "x1");
  // The unknown item has an empty name, so its colour tags stand directly next to each other;
  // "></" matches that place.
  EXPECT_THAT(names, ElementsAre(HasSubstr("元宝"), HasSubstr("历练丹"), HasSubstr("铜钱"), HasSubstr("></")));
  EXPECT_FALSE(window->m_rectRoot2.shown());

  // A tap on a reward opens its tip and must not count as the tap that closes the pop-up.
  TapOn(window->m_rectRoot1.object()->Children().front());
  EXPECT_TRUE(window);
  ASSERT_TRUE(UISys::Mgr().GetUIWindowByType("EquipPropertyTipsUI"));
  UISys::Mgr().CloseWindow("EquipPropertyTipsUI");
  // The press goes by screen position and not to a chosen object, so it reaches whatever lies on
  // top at the hint. There it closes the pop-up.
  const Vector2 onTheHint = UiRect::Of(window->FindChild("bkg/hint"))->CenterOnScreen();
  Pointer::Press(0, onTheHint);
  Pointer::Release(0, onTheHint);
  EXPECT_FALSE(window);
}

TEST_F(RewardWindows, TheSkillOfABattleLetsTapsThroughUntilItsEventClosesIt) {
  const ObjectHandle below(Ground().FindChild("cover"));
  below.click(Noting("tapped"));
  ICommUI::ShowGetRewardUIInBattle(1);
  TapOn(below);
  EXPECT_TRUE(Open<GetRewardUIInBattle>());
  ICommUI::CloseGetRewardUIInBattle();
  EXPECT_FALSE(Open<GetRewardUIInBattle>());
}

TEST_F(RewardWindows, DrawingAgainIsOfferedOnlyAfterSetCostBtn) {
  const Ref<CommonAwardUI> window = UISys::Mgr().ShowWindow<CommonAwardUI>();
  window->SetValue(SampleAwards(3));
  // The action fills the same window with a single award, and SetValue withdraws the offer:
  // neither the price 50 nor the label 再来 is among the texts afterwards. A caller that wants to
  // offer another draw has to call SetCostBtn after SetValue.
  window->SetCostBtn("ic_gem", "50", [window] { window->SetValue(SampleAwards(1)); }, "再来");
  TapOn(window->m_btnAgain.object());
  EXPECT_THAT(TextsBelow(window->rootObject()), ElementsAre("恭喜获得", "x12000", HasSubstr("铜钱"), "收下"));
  TapOn(window->m_btnGet.object());
  EXPECT_FALSE(window);
}

TEST_F(RewardWindows, TheBoxBubbleStaysOnTheScreenAndPointsAtTheTouch) {
  CommonBoxTipWidget* bubble = Ground().CreateWidgetByType<CommonBoxTipWidget>(Ground().rootObject());
  // The panel follows the touch until it would leave the screen. A touch at 100 puts it at 100
  // with the arrow in the middle, while one at 200 stops it at 160 and moves the arrow by 60 to
  // the side of the touch. Its height is 50 above the touch, 30 giving 80.
  for (const auto& [touch, panel, arrow] : {std::tuple{200.f, 160.f, 60.f}, {-200, -160, -60}, {100, 100, 0}}) {
    bubble->SetValue(SampleAwards(1), {touch, 30, 0});
    EXPECT_EQ(bubble->m_goPanel.rect()->LocalPosition(), (Vector3{panel, 80, 0}));
    EXPECT_EQ(bubble->m_imgArrow.rect()->LocalPosition().x, arrow);
  }
  EXPECT_THAT(TextsBelow(bubble->rootObject()), ElementsAre("铜钱", "x12000"));
  RunFrame();
  EXPECT_EQ(bubble->m_goPanel.rect()->LocalPosition().y, 80) << "it shrinks towards its arrow";
  TapOn(bubble->m_btnClosePanel.object());
  // Closing hides the bubble and keeps the widget, so the pointer can still be asked here.
  EXPECT_FALSE(bubble->Visible());
}

// Drives the dialog in which qualities are ticked. Ask opens it for one kind, Tick and Confirm
// work on the dialog that is open, and the confirmed qualities arrive in chosen.
struct QualityChoice : WindowFixture {
  void Ask(CommonChooseType type) {
    CommonChooseParam param;
    param.m_ChooseType = type;
    // This text becomes the tip when the dialog is confirmed without a tick, and it reads 无.
    param.m_notChooseTips = TextDefine::ID_LABEL_COMM_NONE;
    param.OkBtnCb = [this](const std::vector<int>& qualities) { chosen = qualities; };
    ICommUI::ShowCommonChooseUI(param);
  }

  // Qualities count from 1 and the children from 0, so quality 4 taps child 3. Ticking the same
  // quality again takes the tick away. The dialog must be open.
  static void Tick(size_t quality) {
    TapOn(Open<CommonChooseUI>()->m_rectContent.object()->Children().at(quality - 1)->Find("m_btnGou"));
  }
  static void Confirm() { TapOn(Open<CommonChooseUI>()->m_btnOK.object()); }
  // The preference under which the dialog's record is kept; the tests read it and also fill it
  // beforehand.
  static std::string Key() { return ClientSaveData::GetDataKey<CommonChooseSaveData>(); }

  std::vector<int> chosen;
};

TEST_F(QualityChoice, IsRememberedUntilAnotherKindIsAsked) {
  Ask(CommonChooseType::ChoosePet);
  // Quality 1 is ticked and unticked, which leaves 4 and 2. They are reported and stored in the
  // order of ticking, not sorted.
  for (const size_t quality : {4, 1, 2, 1}) Tick(quality);
  Confirm();
  EXPECT_THAT(chosen, ElementsAre(4, 2));
  EXPECT_EQ(Preferences::GetString(Key()), R"({"ChooseType":1,"LastChooseIndexsChoosePet":"4,2"})");

  Ask(CommonChooseType::ChoosePet);
  // The dialog opens with 4 and 2 still ticked, so this tap removes the 4.
  Tick(4);
  Confirm();
  EXPECT_THAT(chosen, ElementsAre(2));

  Ask(CommonChooseType::ChoosePet);
  // Asking for another kind drops the ticks of the first. Confirming then gives the tip and leaves
  // the dialog open, which is why it is closed by its button before the record is read.
  Ask(CommonChooseType::ChooseQiYuan);
  Confirm();
  EXPECT_THAT(TakeTips(), ElementsAre("无"));
  TapOn(Open<CommonChooseUI>()->m_btnClose.object());
  EXPECT_EQ(Preferences::GetString(Key()), R"({"ChooseType":2,"LastChooseIndexsChooseQiYuan":""})");
}

TEST_F(QualityChoice, StoredTicksSurviveADialogWithoutARecord) {
  // The record has to be stored before a dialog reads it. The x is no number and is skipped, while
  // 1 and 3 on either side of it are kept.
  Preferences::SetString(Key(), R"({"ChooseType":1,"LastChooseIndexsChoosePet":"1,x,3"})");
  // Without a parameter the dialog closes at once and must leave the stored ticks alone.
  UISys::Mgr().ShowWindow<CommonChooseUI>()->Init(nullptr);
  EXPECT_FALSE(Open<CommonChooseUI>());
  Ask(CommonChooseType::ChoosePet);
  Confirm();
  EXPECT_THAT(chosen, ElementsAre(1, 3));
}

}  // namespace
}  // namespace TzGame
