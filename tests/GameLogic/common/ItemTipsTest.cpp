/*
 * Tests what item cells and the item tips window show and which actions they offer, against small
 * tables written by the fixture itself. A test gives the role goods or pieces through Give and
 * Wear, which pass server-style data to the role and hand back the role's own entry. That entry
 * then goes to a cell, to OpenTips or to DescribeItem, and the outcome is read back as short
 * strings of marks, buttons or arrows. The expected numbers follow from the rows in the
 * constructor, so a change there has to be carried into the tests.
 */
#include "Engine/Ui/Pointer.h"
#include "GameLogic/common/items/BagCells.h"
#include "GameLogic/common/items/EquipPropertyTipsUI.h"
#include "GameLogic/common/items/UseGoods.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/events/IEquipUI.h"
#include "GameLogic/events/IFashionUI.h"
#include "GameLogic/events/IQunYingLuUI.h"
#include "GameLogic/events/IShopUI.h"
#include "GameLogic/role/PlayerData.h"
#include "GameLogic/role/PlayerEquipData.h"
#include "GameLogic/ui/WindowFixture.h"
#include "GameProto/ResDef/BootyConfig.h"
#include "GameProto/ResDef/EquipRows.h"
#include "GameProto/ResDef/FashionRows.h"
#include "GameProto/ResDef/HeadFrameConfig.h"
#include "GameProto/ResDef/ItemRows.h"
#include "GameProto/net/CSBagData.h"
#include "GameProto/net/CSEquipData.h"
#include "GameProto/net/CSItemUseReq.h"
#include "GameProto/net/CSItemUseRes.h"

namespace TzGame {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

// A role of level 10 who wears nothing.
class ItemWindows : public WindowFixture {
 protected:
  // Goods count up from 11 and pieces from 101. The names of the goods contain these numbers, so
  // kBox is shown as 物14, and a test expects that text; a new entry before it would break that
  // test.
  enum Item : uint32_t {
    kOre = 11,
    kPill,
    kShard,
    kBox,
    kRuby,
    kSilk,
    kCard,
    kBlueFrame,
    kRedFrame,
    kSword = 101,
    kRobe,
    kLateSword
  };
  static constexpr int16_t kDamage = 2;
  static constexpr int16_t kCritRate = 3;
  // The worn sword has this gid and the robe the next one. Both keep clear of the gids in the bag,
  // where pieces use 1 to 9 and goods use their item id, 11 to 19.
  static constexpr uint32_t kWornGid = 50;

  ItemWindows() {
    const auto goods = [](uint32_t id, uint8_t type, ResDef::ItemFuncData function = {}, uint32_t fashionId = 0) {
      return ResDef::GoodsConfig{.ItemID = id,
                                 .Name = Format("物{0}", id),
                                 .IconName_Man = "it_ore",
                                 .Quality = 3,
                                 .ItemType = type,
                                 .Func = function,
                                 .ActiveFashionID = fashionId};
    };
    // The braces after the type hold the function of the goods and its parameters: the box leads
    // to booty 7 and the two frames to head frames 1 and 2. The silk has no function but a fashion
    // id, which sends its tap to another window.
    tables.Put<ResDef::GoodsConfig>({goods(kOre, 1), goods(kPill, 2), goods(kShard, 4), goods(kBox, 2, {4, {7}}),
                                     goods(kRuby, 1), goods(kSilk, 1, {}, 1), goods(kCard, 2, {10}),
                                     goods(kBlueFrame, 2, {17, {1}}), goods(kRedFrame, 2, {17, {2}})});
    const auto piece = [](uint32_t id, int32_t slot, int32_t level) {
      return ResDef::EquipConfig{.ItemID = id,
                                 .Name = "剑",
                                 .Icon = "it_sword",
                                 .PinJie = 1,
                                 .Type = slot,
                                 .WearMinLv = level,
                                 .ImpactData = {{{kDamage, 1, 10, 2}}},
                                 .SuitID = 1,
                                 .OpenHoleList = {{{1}, {5}}}};
    };
    tables.Put<ResDef::EquipConfig>({piece(kSword, 1, 1), piece(kRobe, 2, 1), piece(kLateSword, 1, 30)});
    // The only prefix row, for quality 4 and prefix 1; Piece sets just these two values so that
    // its pieces find it.
    tables.Put<ResDef::EquipPrefixParamConfig>(
        {{.Quality = 4, .Prefix = 1, .PrefixName = "绝世", .LevelParam = 1, .ReforgeParam = 0.5f}});
    tables.Put<ResDef::EquipUpStarLvConfig>({{.EquipType = 1, .StarLv = 1, .AttrAddRate = 0.5f}});
    tables.Put<ResDef::EquipLvFixAttrConfig>({{1, 5, {{{kDamage, 1, 4}}}}});
    // The suit gives damage for two pieces and crit rate for four. The sword and the robe from
    // Wear make two, so the first bonus is active and the second is not.
    tables.Put<ResDef::EquipSuitConfig>({{1, "紫霄", {{{2, {kDamage, 1, 30}}, {4, {kCritRate, 1, 0.075f}}}}}});
    tables.Put<ResDef::StoneConfig>({{.ItemID = kRuby, .Quality = 2, .ImpactData = {{{kCritRate, 1, 0.05f}}}}});
    // What the box contains: three of kOre, shown in its tips as 物11 and X3.
    tables.Put<ResDef::BootyConfig>({{.BootyID = 7,
                                      .ItemType = static_cast<int>(ResDef::BootyItemType::BOOTY_ITEM_TYPE_GOODS),
                                      .ItemID = kOre,
                                      .ItemCnt = 3}});
    tables.Put<ResDef::HeadFrameConfig>({{.HeadFrameID = 1, .ActiveCondition = {{kBlueFrame}}, .EffectID = 94},
                                         {.HeadFrameID = 2, .ActiveCondition = {{kRedFrame}}, .EffectID = 96}});
  }
  // At level 10 the role can wear kSword but not kLateSword, which asks for 30. The rename count
  // is set high so that the daily limit is already used up.
  net::CSRoleBaseData RoleData() const override { return {.Level = 10, .DailyRoleRenameCount = 99}; }

  static net::CSItemData Piece(uint32_t gid, uint32_t itemId, net::CSEquipDetail detail = {}) {
    net::CSItemData piece = {gid, itemId, 1, 2};
    detail.Quality = 4;
    detail.Prefix = 1;
    piece.Detail.EquipDetail = detail;
    return piece;
  }
  // The gid must belong to something in the bag or on the body, since the result of the lookup is
  // dereferenced. Tests that expect nothing ask for the pointer themselves.
  static const GoodsInfo& Held(uint32_t gid) { return *Role().EquipData().GetItemDataByGID(gid); }
  // An item whose gid is already held replaces the old entry, which lets a test change a piece
  // while its tips are open.
  static const GoodsInfo& Give(const net::CSItemData& item) {
    Role().UpdateBagItemData({.ItemData = {item}});
    return Held(item.ItemGID);
  }
  // The item id doubles as the gid, so giving the same goods again changes the count of the one
  // stack instead of adding another.
  static const GoodsInfo& Give(uint32_t itemId, uint32_t count) { return Give({itemId, itemId, count, 1}); }
  // The detail applies to the sword alone, and the sword is what is returned. The robe is there to
  // make up the second piece of the suit.
  static const GoodsInfo& Wear(const net::CSEquipDetail& detail = {}) {
    Role().UpdataEquipData({.EquipList = {Piece(kWornGid, kSword, detail), Piece(kWornGid + 1, kRobe)}});
    return Held(kWornGid);
  }

  template <class Cell>
  static Cell& Make() {
    return *Ground().CreateWidgetByType<Cell>(Ground().rootObject());
  }
  SceneObject& OpenTips(const GoodsInfo& item, ItemTipsMode mode = {.showBtn = true}) {
    EquipPropertyTipsUI& tips = *UISys::Mgr().ShowWindow<EquipPropertyTipsUI>();
    tips.Init(item, mode);
    RunFrame();
    return *tips.rootObject();
  }
  // Lists the buttons of the tips in their order, each without the five characters of m_btn and
  // with a space after it, so m_btnWear becomes "Wear ". An empty result means that there are
  // none.
  static std::string ShownButtons(const SceneObject& tips) {
    std::string names;
    for (const Button* button : tips.FindBelow("ItemTipsPanel")->GetAllBelow<Button>())
      names += button->Object().Name().substr(5) + " ";
    return names;
  }
  // "+", "-" or "=" for each row.
  static std::string Arrows(const std::vector<EquipProTipItemParam>& rows) {
    std::string arrows;
    // The sign counts only where m_change is set; a row without it gives "=" whatever its value.
    for (const EquipProTipItemParam& row : rows) arrows += !row.m_change ? "=" : row.m_changeVal > 0 ? "+" : "-";
    return arrows;
  }
};

TEST_F(ItemWindows, TipsCloseOnceTheirPieceIsSoldOrReplacedByOneThatNoTableKnows) {
  constexpr uint32_t kUnknown = 9999;
  // Both updates keep gid 7. The first has the count 0, which takes the piece away; the second
  // names an item that is in no table. Either way the role no longer has an entry for the gid
  // afterwards.
  for (const net::CSItemData& next : {net::CSItemData{7, kSword, 0, 2}, Piece(7, kUnknown)}) {
    OpenTips(Give(Piece(7, kSword)));
    Role().UpdateBagItemData({.ItemData = {next}});
    IActorLogicEvent::OnMainPlayerEquipChange();
    RunFrame();
    EXPECT_EQ(UISys::Mgr().GetUIWindowByType("EquipPropertyTipsUI"), nullptr);
    EXPECT_EQ(Role().EquipData().GetItemDataByGID(7), nullptr);
  }
}

TEST_F(ItemWindows, ACellShowsTheCountOrElseTheLevel) {
  EquipItem& cell = Make<EquipItem>();
  const ItemConfigData* ore = Give(kOre, 1).ConfigData();
  // A count above 1 wins over the level, a count of 1 leaves room for the level, and level 0 shows
  // nothing. 1234567 is cut, not rounded up, to 123 ten-thousands.
  for (const auto& [count, level, text] :
       {std::tuple(1u, 0u, ""), {1u, 5u, "Lv.5"}, {2u, 5u, "X2"}, {1234567u, 0u, "X123万"}}) {
    cell.RefreshData(ore, count, level);
    EXPECT_EQ(cell.m_textNum.text(), text);
  }
  cell.RefreshData(BootyBaseShowData{.ItemId = kOre}, 1, 5);
  // This overload writes the level with a capital V, unlike the one above.
  EXPECT_EQ(cell.m_textNum.text(), "LV.5");
  cell.RefreshData(GoodsInfo());
  EXPECT_FALSE(cell.Visible());
}

TEST_F(ItemWindows, OnlyAWornPieceShowsStarsAndThenNoLock) {
  EquipItem& cell = Make<EquipItem>();
  // Would give "lockstar" if both were shown, so each expectation also checks that the other mark
  // is hidden.
  const auto marks = [&cell](const GoodsInfo& piece) {
    cell.RefreshData(piece);
    return std::string(cell.m_goLock.shown() ? "lock" : "") + (cell.m_imgStar.shown() ? "star" : "");
  };
  EXPECT_EQ(marks(Give(Piece(1, kSword, {.IsLock = 1, .StarLv = 1}))), "lock");
  EXPECT_EQ(marks(Wear({.IsLock = 1, .StarLv = 1})), "star");
  EXPECT_EQ(marks(Wear({.IsLock = 1})), "lock");
  EXPECT_EQ(SpriteOf(cell.m_imgQuality), "quality_purple");
  EXPECT_EQ(marks(Give(kOre, 1)), "");
}

// One cell is filled again and again, and each step leaves something the next has to undo: the
// card type mark, the disabled icon after the shard, and the effects of the two frames.
TEST_F(ItemWindows, AReusedCellShowsNothingOfItsLastItem) {
  EquipItem& cell = Make<EquipItem>();
  cell.RefreshData(BootyBaseShowData{.Icon = "it_card", .type = ResDef::BootyItemType::BOOTY_ITEM_TYPE_CARD}, 1);
  EXPECT_TRUE(cell.m_goCardType.shown());
  cell.RefreshData(Give(kShard, 2));
  EXPECT_FALSE(cell.m_imgIcon->IsEnabled() || cell.m_goCardType.shown());

  for (const auto& [itemId, effect] : {std::pair(kBlueFrame, "eff_PinZhiZi"), {kRedFrame, "eff_PinZhiHong"}}) {
    cell.RefreshData(Give(itemId, 1));
    RunFrame();
    // Exactly one child shows that the second frame has replaced the effect of the first. The
    // assertion also guards the index in the next line.
    ASSERT_EQ(cell.m_tfEffectRoot2->Children().size(), 1u);
    EXPECT_THAT(cell.m_tfEffectRoot2->Children()[0]->Name(), HasSubstr(effect));
  }
  cell.RefreshData(Give(kOre, 1));
  RunFrame();
  EXPECT_THAT(cell.m_tfEffectRoot2->Children(), IsEmpty());
  EXPECT_TRUE(cell.m_imgIcon.shown() && cell.m_imgIcon->IsEnabled());
}

TEST_F(ItemWindows, ABagCellHasOneMarkAtMost) {
  BagEquipItem& cell = Make<BagEquipItem>();
  const auto marks = [&cell](const GoodsInfo& item) {
    cell.Init(item);
    // One digit each for new, can be worn and better than the worn piece, in this order.
    return Format("{0}{1}{2}", int{cell.m_goNew.shown()}, int{cell.m_goCanEquip.shown()}, int{cell.m_goChange.shown()});
  };
  // Nothing is worn yet, so the piece fits an empty slot. Once a sword of level 0 is worn, the
  // same piece of level 9 counts as better.
  EXPECT_EQ(marks(Give(Piece(1, kSword, {.Level = 9}))), "010");
  Wear();
  EXPECT_EQ(marks(Held(1)), "001");
  EXPECT_EQ(marks(Give(Piece(2, kSword, {.Level = 20, .IsNew = 1}))), "100");
  // Piece 1 still beats the worn sword, but the mark for a better piece is withheld because piece
  // 2 of level 20 is in the bag.
  EXPECT_EQ(marks(Held(1)), "000") << "the new piece beats it";
  EXPECT_EQ(marks(Give(kOre, 1)), "000");
}

TEST_F(ItemWindows, ATapOpensTheTipsThatFitTheItem) {
  GameEvent::AddListener(IFashionUI::ShowFashionItemTipsUI, Noting("costume"));
  GameEvent::AddListener(IQunYingLuUI::ShowCardInfoTipUI, Noting("card"));
  const ResDef::BootyConfig card{.ItemType = 8, .ItemID = kOre};
  // The silk goes to the costume tips because of its fashion id, and the booty of type 8 to the
  // card tips. Neither opens the ordinary tips window.
  EquipItem::SimpleClickFunc(kSilk);
  EquipItem::ClickItemFunc(&card, nullptr);
  EXPECT_THAT(calls, ElementsAre("costume", "card"));
  EXPECT_FALSE(Open<EquipPropertyTipsUI>());

  Give(kBox, 6);
  EquipItem::SimpleClickFunc(kBox);
  RunFrame();
  SceneObject& tips = *Open<EquipPropertyTipsUI>()->rootObject();
  EXPECT_THAT(TextsBelow(&tips), testing::IsSupersetOf({"物14", "6", "物11", "X3"}));
  EXPECT_EQ(ShownButtons(tips), "");
  // A press and release in the corner, away from the panel, closes the tips.
  Pointer::Press(0, {5, 5});
  Pointer::Release(0, {5, 5});
  EXPECT_FALSE(Open<EquipPropertyTipsUI>());
}

TEST_F(ItemWindows, APieceIsDescribedWithItsBonusesStonesAndSuit) {
  const ItemTipsView view = DescribeItem(
      Wear({.Level = 5, .EquipHoleStone = {{1, kRuby}}, .ExtraAttrData = {{{0, kDamage, 1, 20}}}, .StarLv = 1}));
  EXPECT_EQ(view.name, "绝世·剑");
  // At level 5 this is 20 from the base, 10 from the levels and 4 from the fixed row for level 5.
  // The sum of 34 times 1.5 makes 51.
  EXPECT_FLOAT_EQ(view.baseAttrs.at(0).m_val, (10 * 2 + 2 * 5 + 4) * 1.5f);
  EXPECT_FLOAT_EQ(view.extraAttrs.at(0).m_val, 30);
  ASSERT_EQ(view.stones.size(), 2u);
  // The first hole holds the ruby with its crit rate of 0.05; the second is listed too, but
  // without an icon.
  EXPECT_TRUE(view.stones[0].value == 0.05f && view.stones[1].icon.empty());
  ASSERT_EQ(view.suit->bonuses.size(), 2u);
  EXPECT_TRUE(view.suit->bonuses[0].isActive && !view.suit->bonuses[1].isActive);
  EXPECT_EQ(view.suit->bonuses[1].text, "4件：暴击率 +7.5%");
  // The count is coloured, so the tags are taken off before the texts are compared.
  EXPECT_EQ(UICommonCfg::RemoveColorFormat(view.suit->wornCount), "已穿戴 2/4");
}

TEST_F(ItemWindows, ANewPieceIsComparedAtTheHigherOfBothLevels) {
  const auto arrowAgainst = [](uint32_t level, const GoodsInfo& worn) {
    // The level serves as the gid as well, which keeps the found pieces apart in the bag.
    return Arrows(DescribeItem(Give(Piece(level, kSword, {.Level = level})), &worn).baseAttrs);
  };
  // The worn piece counts at its own level and the found one at the higher of the two. Level 7
  // therefore beats 6, level 2 is lifted to 6 and comes out equal, and at equal levels the star of
  // the worn piece decides.
  EXPECT_EQ(arrowAgainst(7, Wear({.Level = 6})), "+");
  EXPECT_EQ(arrowAgainst(2, Wear({.Level = 6})), "=");
  EXPECT_EQ(arrowAgainst(6, Wear({.Level = 6, .StarLv = 1})), "-");

  const GoodsInfo& worn = Wear({.ExtraAttrData = {{{0, 1, 1, 5}, {0, kDamage, 1, 20}}}});
  const GoodsInfo& found = Give(Piece(9, kSword, {.ExtraAttrData = {{{0, kDamage, 1, 19}, {0, kCritRate, 1, 0.1f}}}}));
  // Rows are matched by attribute and not by position: damage 19 is compared with the second worn
  // row of 20 and falls short. Crit rate has no worn counterpart and is marked as unchanged.
  EXPECT_EQ(Arrows(DescribeItem(found, &worn).extraAttrs), "-=");
}

TEST_F(ItemWindows, TheButtonsFitTheItemAndRefuseWithAReason) {
  EXPECT_EQ(ShownButtons(OpenTips(Wear())), "Lock Forge ");
  EXPECT_EQ(ShownButtons(OpenTips(Held(kWornGid), {.isOtherPlayer = true})), "");
  EXPECT_EQ(ShownButtons(OpenTips(Give(kRuby, 1))), "Compound ");
  EXPECT_EQ(ShownButtons(OpenTips(Give(kShard, 1))), "Use ");
  EXPECT_EQ(ShownButtons(OpenTips(Give(kOre, 1))), "");

  GameEvent::AddListener(IEquipUI::ShowEquipDecomposeTipUI, Noting("decompose"));
  // This sword is locked and needs level 30, so both wearing and decomposing are refused. The
  // buttons are still there, and each tap leaves a tip with its reason.
  SceneObject& tips = OpenTips(Give(Piece(1, kLateSword, {.IsLock = 1})));
  EXPECT_EQ(ShownButtons(tips), "Lock Resolve Wear ");
  TapOn(tips.FindBelow("m_btnWear"));
  TapOn(tips.FindBelow("m_btnResolve"));
  EXPECT_THAT(TakeTips(), ElementsAre(HasSubstr("30级"), HasSubstr("锁定")));

  // The same gid without the lock. The event makes the open window take up the new state, so the
  // next tap goes through and closes the tips.
  Give(Piece(1, kLateSword));
  IActorLogicEvent::OnMainPlayerEquipChange();
  TapOn(tips.FindBelow("m_btnResolve"));
  EXPECT_THAT(calls, ElementsAre("decompose"));
  EXPECT_FALSE(Open<EquipPropertyTipsUI>());
}

TEST_F(ItemWindows, UsingGoodsGoesByTheirFunctionAndCount) {
  GameEvent::AddListener(IShopUI::ShowChooseBoxUI,
                         [this](uint32_t, int32_t bootyId) { calls.push_back(Format("box {0}", bootyId)); });
  GameEvent::AddListener(IEquipUI::ShowUseGoodsUI,
                         [this](const UseGoodsParam& param) { calls.push_back(param.m_textTitle); });
  // A box opens the choice of its booty, and a shard opens the window for combining. A single pill
  // is used at once by a request to the server, while two pills first ask how many.
  for (const auto& [itemId, count] : {std::pair(kBox, 1u), {kShard, 1u}, {kPill, 1u}, {kPill, 2u}}) {
    TapOn(OpenTips(Give(itemId, count)).FindBelow("m_btnUse"));
    EXPECT_FALSE(Open<EquipPropertyTipsUI>());
    for (const net::CSPkg& sent : server->TakeSent()) {
      // Other packages may have been sent meanwhile, so only requests to use an item are noted and
      // answered.
      if (!sent.Body.Find<net::CSItemUseReq>()) continue;
      calls.push_back("used");
      // The reply returns the Echo of the request, which ties the two together.
      server->Push(net::CSItemUseRes{.Result = {.Ret = 1009}}, sent.Head.Echo);
      RunFrame();
    }
  }
  EXPECT_THAT(calls, ElementsAre("box 7", "碎片合成", "used", "批量使用"));

  TapOn(OpenTips(Give(kCard, 1)).FindBelow("m_btnUse"));
  EXPECT_TRUE(Open<EquipPropertyTipsUI>()) << "no rename is left today";
}

}  // namespace
}  // namespace TzGame
