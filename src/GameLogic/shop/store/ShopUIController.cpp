/*
 * Answers IShopUI events by opening the item shop or a purchase dialog. Dialogs opened by an id or
 * by mystery goods first need a matching entry from a data manager; without one, or with the limit
 * used up, a tip appears and no window opens.
 */
#include "GameLogic/events/IShopUI.h"
#include "GameLogic/shop/goods/ShopDataMgr.h"
#include "GameLogic/shop/mystery/MysteryShopDataMgr.h"
#include "GameLogic/shop/store/ShopBuyGoodsUI.h"
#include "GameLogic/shop/store/ShopUI.h"
#include "GameLogic/ui/Tip.h"
#include "GameLogic/ui/UISys.h"
#include "GameLogic/ui/WindowEvents.h"
#include "GameProto/texts/ShopTexts.h"

namespace TzGame {
namespace {

void OfferStock(const net::CSOneShopItemData& offer, uint32_t shopIndex) {
  if (auto* window = UISys::Mgr().ShowWindow<ShopBuyGoodsUI>()) window->InitUI(offer, shopIndex);
}

// Serves two dialogs that read the count differently: ShopBuyGoodsUI takes it as the number
// wanted, ShopBuyNewGoodsUI as a limit, where 0 means none.
template <class Window>
void OfferQuickBuy(int itemId, int count) {
  const QuickBuyItemData* entry = ShopDataMgr::Instance().GetQuickBuyItemData(itemId);
  if (entry == nullptr) return Tip(TextDefine::ID_LABEL_QUICKBUY_ERROR_TIP_NO_GOODS);
  // Asking for a single piece is enough to learn whether anything can still be bought.
  if (entry->GetCanBuyCnt(1) == 0) return Tip(TextDefine::ID_LABEL_QUICKBUY_ERROR_TIP_GOODS_LIMIT_BUY);
  // InitUI takes an unsigned count, so -1 would turn into more than four billion; it becomes 0
  // instead.
  if (auto* window = UISys::Mgr().ShowWindow<Window>()) window->InitUI(*entry, std::max(0, count));
}

void OfferMysteryGoods(const net::CSMysteryShopActItemData& item) {
  const net::CSMysteryShopActItemCfg* config = MysteryShopDataMgr::Instance().GetMysteryShopItemCfg(item.ID);
  if (config == nullptr) return Tip(TextDefine::ID_LABEL_QUICKBUY_ERROR_TIP_NO_GOODS);
  if (auto* window = UISys::Mgr().ShowWindow<ShopBuyGoodsUI>()) window->InitUI(item, *config);
}

}  // namespace

void RegisterShopUIController() {
  ShowOn<ShopUI>(IShopUI::ShowShopUI);
  GameEvent::AddListener(IShopUI::ShowShopBuyGoodsUI, OfferStock);
  GameEvent::AddListener(IShopUI::ShowShopBuyGoodsUIById, OfferQuickBuy<ShopBuyGoodsUI>);
  GameEvent::AddListener(IShopUI::ShowShopNewBuyGoddsUIById, OfferQuickBuy<ShopBuyNewGoodsUI>);
  GameEvent::AddListener(IShopUI::ShowShopBuyGoodsUIByData, OfferMysteryGoods);
}

}  // namespace TzGame
