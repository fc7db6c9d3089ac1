/*
 * Builds the dialogs for diamonds and gold around the same offer lists that the shop page uses;
 * only the diamond one reports its opening and closing through IShopUI.
 */
#include "GameLogic/shop/page/QuickBuyUI.h"

#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/events/IShopUI.h"
#include "GameLogic/shop/goods/ShopDataMgr.h"
#include "GameLogic/shop/page/OfferLists.h"

namespace TzGame {

void QuickBuyUI::OnCreate() {
  PlayEffect(*this, m_tfSunshineNode, CommonEffectID::EffectCommonUISunshine, /*sortOrder=*/0);
  m_btnClose.click([this] { Close(); });
  m_itemOffers.as<ShopGroupDiamondUI>();
  IShopUI::OnQuickBuyUIShow();
  // Asked for once the list is in place; the gold dialog sends no such request.
  ShopDataMgr::Instance().UpdateDataFromSrv();
}

void QuickBuyUI::OnDestroy() { IShopUI::OnQuickBuyUIClose(); }

void QuickBuyUIGold::OnCreate() {
  PlayEffect(*this, m_tfSunshineNode, CommonEffectID::EffectCommonUISunshine, /*sortOrder=*/0);
  m_btnClose.click([this] { Close(); });
  m_itemOffers.as<ShopGroupGoldUI>();
}

}  // namespace TzGame
