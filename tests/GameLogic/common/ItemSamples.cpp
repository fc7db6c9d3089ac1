/*
 * Sets up item windows and item cells in chosen states, listed by name in kItemSamples. An entry
 * is either a text of steps or a function that builds the state itself. The largest is CellKit,
 * whose constructor opens a FullWindow, puts a sheet into it and fills the sheet with cells made
 * from sample goods. Building it also changes the current role, because the first cell shows a
 * sword that the role has to wear.
 */
#include "GameLogic/app/Tr.h"
#include "GameLogic/common/FullWindow.h"
#include "GameLogic/common/attributes/EquipProTipItem.h"
#include "GameLogic/common/currency/CurrencyDisplayBlock.h"
#include "GameLogic/common/heads/PlayerHeadItem.h"
#include "GameLogic/common/items/BagCells.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/common/stars/FashionStarNode.h"
#include "GameLogic/events/IBattleUI.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/role/PlayerEquipData.h"
#include "GameLogic/ui/UISys.h"
#include "GameProto/net/CSEquipData.h"
#include "GameProto/texts/ModesTexts.h"
#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

// Names without a number follow the one before, so kPurpleRobe is 902; a name put between the two
// would shift it.
enum SampleItem : uint32_t {
  kPurpleSword = 901,
  kPurpleRobe,
  kIron = 2004,
  kCasket = 2901,
  kFireStone = 3002,
  kShard = 14131
};

// The quality argument and the prefix 1 overwrite whatever the given detail holds in those fields;
// the rest of the detail is kept.
net::CSItemData SamplePiece(uint32_t gid, uint32_t itemId, int quality, net::CSEquipDetail detail = {}) {
  net::CSItemData piece = {gid, itemId, 1, 2};
  detail.Quality = quality;
  detail.Prefix = 1;
  piece.Detail.EquipDetail = detail;
  return piece;
}

GoodsInfo InfoOfPiece(const net::CSItemData& piece) {
  GoodsInfo info;
  info.UpdateData(piece);
  return info;
}

GoodsInfo InfoOfGoods(uint32_t itemId, uint32_t count) {
  GoodsInfo info;
  info.UpdateData(itemId, 0, count);
  return info;
}

// Replaces the equipment of the current role with this sword and a robe, then returns the role's
// own entry for the sword rather than the local copy. The lookup is dereferenced at once, so the
// sword has to be in the list that was just sent.
const GoodsInfo& WearForgedSword() {
  const net::CSItemData sword = SamplePiece(9001, kPurpleSword, 4,
                                            {.Level = 24,
                                             .EquipHoleStone = {{1, kFireStone}, {2, 3001}},
                                             .ExtraAttrData = {{{0, 3, 1, 0.029f}, {0, 1, 1, 800}, {0, 2, 1, 40}}},
                                             .StarLv = 1});
  CurrentRole()->UpdataEquipData({.IsOpen = 1, .EquipList = {sword, SamplePiece(9002, kPurpleRobe, 3)}});
  return *CurrentRole()->EquipData().GetItemDataByGID(sword.ItemGID);
}

// Each of the shared cells in each of its states, on a sheet.
class CellKit {
 public:
  CellKit() {
    m_window.SetTitle("百物");
    m_window.ShowHelp("");
    m_window.ShowCurrencies({TopDisplayItemType::TOP_DIS_ITEM_TYPE_GOLD, TopDisplayItemType::TOP_DIS_ITEM_TYPE_DIAMOND,
                             TopDisplayItemType::TOP_DIS_ITEM_TYPE_QIHUN});
    m_sheet.Object().Add<Image>().SetSpriteByName("sheet");
    m_sheet.SetSize({750, 780});
    Place<CurrencyDisplayBlock>(2, 4.1f);
    AddItems();
    AddOthers();
  }

 private:
  // Creates a cell on the sheet and places its centre by column and row. Column 2 is the middle
  // and row 0 lies 290 above it; a column is 136 wide and a row 140 high, so (4, 1) lands at x
  // 272, y 150. Fractions are allowed and serve for cells that are lower or wider than a full one.
  template <class Cell>
  Cell& Place(float column, float row) {
    Cell& cell = *m_window.CreateWidgetByType<Cell>(&m_sheet.Object());
    cell.transform()->SetAnchors({0.5f, 0.5f}, {0.5f, 0.5f});
    cell.transform()->SetPivot({0.5f, 0.5f});
    cell.transform()->SetAnchoredPosition({(column - 2) * 136, 290 - row * 140});
    return cell;
  }

  void AddItems() {
    // Comes first, so the role already wears the sword and the robe when the other cells are
    // filled.
    Place<EquipItem>(0, 0).RefreshData(WearForgedSword());
    Place<EquipItem>(1, 0).RefreshData(InfoOfPiece(SamplePiece(1, kPurpleRobe, 3, {.Level = 8, .IsLock = 1})));
    // A count this long is shortened on the cell, to X123万.
    Place<EquipItem>(2, 0).RefreshData(InfoOfGoods(kIron, 1234567));
    Place<EquipItem>(3, 0).RefreshData(InfoOfGoods(kShard, 7));
    EquipItem& owned = Place<EquipItem>(4, 0);
    owned.RefreshDataByItemId(kCasket, 1);
    owned.SetHasGetItemState(true);

    float column = 0;
    for (const auto mark :
         {BagEquipItem::Mark::New, BagEquipItem::Mark::FitsEmptySlot, BagEquipItem::Mark::BeatsWorn}) {
      BagEquipItem& cell = Place<BagEquipItem>(column++, 1);
      // The column was already raised in the line above, so the three cells get the qualities 2, 3
      // and 4.
      cell.Init(InfoOfPiece(SamplePiece(2, kPurpleSword, static_cast<int>(column) + 1, {.Level = 1})));
      // Has to follow Init, which picks a mark of its own from what the role wears and holds.
      cell.ShowMark(mark);
    }
    Place<DecomposeBagEquipItem>(3, 1).Init(InfoOfGoods(kFireStone, 2), /*isSelected=*/true);
    Place<WakeUpMaterialItem>(4, 1).Init(kIron, /*isSelected=*/true, 5);
  }

  void AddOthers() {
    Place<PlayerHeadItem>(0, 2).SetSelfValue();
    PlayerHeadItem& stranger = Place<PlayerHeadItem>(1, 2);
    stranger.SetValue({}, ResDef::RoleBodyType::ROLE_BODY_FEMALE);
    stranger.SetRedPoint(true);
    // The two star rows share one row of the sheet, 49 apart, with one value below and one above
    // the 5 passed last.
    UICommonCfg::SetFashionStar(3, Place<FashionStarNode>(2.4f, 1.85f), 5);
    UICommonCfg::SetFashionStar(7, Place<FashionStarNode>(2.4f, 2.2f), 5);
    Place<CurrencyItem>(4, 1.85f).Init(static_cast<uint32_t>(ResDef::CurrencyType::CURRENCY_GOLD), 500);
    Place<CurrencyItem>(4, 2.2f).Init(kCasket, 2);

    float row = 2.95f;
    // One line for a rise and one for a fall, so that both arrows and both colours are seen.
    for (const float change : {0.021f, -0.005f}) {
      EquipProTipItem& line = Place<EquipProTipItem>(2, row);
      line.transform()->SetExtent(Axis::Horizontal, 560);
      line.Init({.m_proName = "暴击率",
                 .m_val = 0.075f,
                 .m_changeVal = change,
                 .m_change = true,
                 .m_isPercent = true,
                 .m_autoSetArrowIcon = true,
                 .m_autoChangeColor = true});
      row += 0.3f;
    }
  }

  // The order of these two members matters: the sheet is created inside the content of the window,
  // so the window has to be initialised first.
  FullWindow& m_window = *UISys::Mgr().ShowWindow<FullWindow>();
  UiRect& m_sheet = UiRect::Create("sheet", m_window.m_tfContent);
};

}  // namespace

// The key is the name of the window, followed by a dot and a variant where a window has several
// samples.
const WindowSamples kItemSamples = {
    {"EquipPropertyTipsUI", "m_btnEquip EquipPageEquipItem"},
    {"EquipPropertyTipsUI.compared", "m_btnEquip m_itemBag"},
    {"EquipPropertyTipsUI.package", "gm clearbag; give 百炼宝匣×3; m_btnEquip m_itemBag"},
    {"EquipPropertyTipsUI.stone", "gm clearbag; give 三级赤焰石×2; m_btnEquip m_itemBag"},
    {"FullWindow.cells", [](Playthrough&) { CellKit(); }},
    {"XiangYangRuleUI", [](Playthrough&) { IBattleUI::ShowRuleUI(Tr(TextDefine::ID_LABEL_XY_RULE_CONTENT)); }},
};

}  // namespace TzGame
