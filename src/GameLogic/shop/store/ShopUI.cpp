/*
 * Runs the item shop as a window with two tabbed pages, one for items by the piece and one for the
 * mystical stock. Each page refills itself from ShopDataMgr on its own change event, so nothing is
 * redrawn by the click that asks for new stock. The window keeps what lies outside the pages: the
 * restock button with its price, which follows both the page switch and OnRefreshDataChange, and
 * the red dot on the mystical tab.
 */
#include "GameLogic/shop/store/ShopUI.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/common/currency/CurrencyDisplayBlock.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/events/IShopLogicEvent.h"
#include "GameLogic/shop/goods/ShopDataMgr.h"
#include "GameLogic/shop/goods/ShopNetMsgMgr.h"
#include "GameLogic/shop/store/ShopUIItem.h"
#include "GameLogic/ui/RecycledCells.h"
#include "GameProto/net/ShopTypeEnum.h"
#include "GameProto/texts/ShopTexts.h"

namespace TzGame {
namespace {

// These values serve as page ids, and the mystical one also as the shop type in lookups and in the
// restock request, so they have to stay equal to ShopTypeEnum.
constexpr auto kDirectedShop = static_cast<uint8_t>(net::ShopTypeEnum::SHOP_TYPE_HOT);
constexpr auto kMysticalShop = static_cast<uint8_t>(net::ShopTypeEnum::SHOP_TYPE_MYSTICAL);

class StoreTabItem : public SwitchTabItem {
 public:
  static constexpr std::string_view kClassName = "StoreTabItem";
};

class ShopDirectedBuyPage : public ShopDirectedBuyPage_tpl {
  void OnCreate() override {
    live([this] { Fill(); }, IShopLogicEvent::OnShopDirectedBuyItemChange);
  }

  void Fill() {
    std::vector<QuickBuyItemData> entries;
    // Counts up from 0 until a lookup returns null, so the ids must have no gap: with 0, 1 and 3
    // only the first two would be listed.
    for (int index = 0; const auto* entry = ShopDataMgr::Instance().GetQuickBuyItemDataByCfgId(index); ++index) {
      entries.push_back(*entry);
    }
    m_cells.fill(*this, m_scrollGoods, entries, &ShopUIItem::UpdateQuickUI);
    // Each refill puts the list back at its start, wherever the player had scrolled to.
    m_cells.toStart();
  }

  RecycledCells<ShopUIItem> m_cells;
};

class ShopMysticalPage : public ShopMysticalPage_tpl {
  void OnCreate() override {
    live([this] { Fill(); }, IShopLogicEvent::OnShopMysticalItemChange);
  }

  void Fill() {
    const net::CSGetShopItemRes* stock = ShopDataMgr::Instance().GetShopItemDataByShoptype(kMysticalShop);
    // Without stock data the cells stay as they are until the next change event.
    if (stock == nullptr) return;
    m_cells.fill(*this, m_scrollGoods, stock->ShopItemList, &ShopUIItem::UpdateUI);
    m_cells.toStart();
  }

  RecycledCells<ShopUIItem> m_cells;
};

}  // namespace

void ShopUI::OnCreate() {
  m_btnClose.click([this] { Close(); });
  m_btnReflash.click([this] { Restock(); });
  m_itemCurrency->SetShowType(
      {TopDisplayItemType::TOP_DIS_ITEM_TYPE_GOLD, TopDisplayItemType::TOP_DIS_ITEM_TYPE_DIAMOND});

  // Created here because it needs the nodes of the window; it must exist before the callbacks
  // below, which use it without a check.
  m_pages.emplace(m_tfTabNode, m_tfPageNode, *this);
  m_pages->BindChildPage<ShopDirectedBuyPage>(kDirectedShop, TextDefine::ID_LABEL_ZHENBAOGE_TAB_ONE);
  m_pages->BindChildPage<ShopMysticalPage>(kMysticalShop, TextDefine::ID_LABEL_ZHENBAOGE_TAB_TWO);
  m_pages->CreatTab<StoreTabItem>(kDirectedShop, nullptr, CaptionWidth::AsAuthored);
  // The two ids are ignored, as FillRestockButton asks m_pages for the current page itself.
  m_pages->AddSwitchAction([this](PageId, PageId) { FillRestockButton(); });

  live([this] { FillRestockButton(); }, IShopLogicEvent::OnRefreshDataChange);
  live([this] { m_pages->SetTabRedNode(kMysticalShop, ShopDataMgr::Instance().CheckMysticalFreeItemRedPoint()); },
       IShopLogicEvent::OnShopMysticalItemChange);
}

void ShopUI::FillRestockButton() {
  // Set before the null check, so that the button follows the page even while its price is not
  // known.
  m_btnReflash.show(m_pages->CurrentChildId() == kMysticalShop);
  const net::CSShopRefreshItemNumNotify* next = ShopDataMgr::Instance().GetRefreshItemNum(kMysticalShop);
  if (next == nullptr) return;
  m_imgReflashCost.sprite(UICommonCfg::GetCurrencyIconName(next->NextMoneyType));
  m_textReflashCost.number(next->NextMoney);
}

// A rare offer that would be lost is asked about first.
void ShopUI::Restock() {
  const net::CSGetShopItemRes* stock = ShopDataMgr::Instance().GetShopItemDataByShoptype(kMysticalShop);
  if (stock == nullptr) return;
  // Captures nothing, so it can be handed to the confirmation and run later without relying on
  // this window.
  const auto restock = [] { ShopNetMsgMgr::Instance().ReflashShopItemReq(kMysticalShop); };
  // A rare offer that has been bought no longer counts, since a restock loses nothing there.
  const auto isRareOnSale = [](const net::CSOneShopItemData& offer) { return offer.IsRare == 1 && offer.IsBuy == 0; };
  // Also true for an empty list, which is then restocked without a question.
  if (std::ranges::none_of(stock->ShopItemList, isRareOnSale)) return restock();
  AskToConfirm(*this, Tr(TextDefine::ID_LABEL_ZHENBAOGE_REFLASH_TIP_TITLE),
               Tr(TextDefine::ID_LABEL_ZHENBAOGE_REFLASH_TIP_CONTENT), restock, {.align = TextPivotType::Center});
}

}  // namespace TzGame
