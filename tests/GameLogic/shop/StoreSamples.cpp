/*
 * Names the windows of the item shop, the mystery shop and the VIP page, with the way to open each
 * for a sample. Most are reached by a string of taps from the home screen. Where taps do not lead
 * to the wanted state, a function calls the game directly.
 */
#include "GameLogic/events/IShopUI.h"
#include "GameLogic/shop/vip/SuperVipDataMgr.h"
#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

void ShowVipContact(Playthrough& play) {
  // A copy of the current settings is changed, so the fields not set here keep their values. It
  // must be handled before the tap, so that the page opens with the contact.
  net::CSNotifyVipServiceCfg page = *SuperVipDataMgr::Instance().CurVipCfg();
  page.TextDesc = "QQ: ";
  page.Contact = "10001";
  SuperVipDataMgr::Instance().HandSurperVipData(page);
  play.Tap("m_btnSuperVip");
}

const WindowSamples kStoreSamples = {
    {"ShopUI", "m_btnJiangHu m_itemShop"},
    {"ShopDirectedBuyPage", "m_btnJiangHu m_itemShop StoreTabItem[1] StoreTabItem[0]"},
    {"ShopMysticalPage", "m_btnJiangHu m_itemShop StoreTabItem[1]"},
    {"ShopBuyGoodsUI", "m_btnJiangHu m_itemShop StoreTabItem[1] ShopUIItem[1]"},
    {"ShopBuyGoodsUI.shortage", [](Playthrough&) { IShopUI::ShowShopBuyGoodsUIById(2004, 12); }},
    {"ShopBuyGoodsUI.mystery", "m_btnMysteryShop m_btnExtractDiscount m_btnConfirm MysteryShopUIItem[1]/m_textCost"},
    {"ShopBuyNewGoodsUI", "m_btnJiangHu m_itemShop ShopUIItem[1] m_btnMax"},
    {"MysteryShopUI", "m_btnMysteryShop m_btnExtractDiscount m_btnConfirm"},
    {"MysteryShopUI.draw", "m_btnMysteryShop"},
    {"MysteryShopTipUI", "m_btnMysteryShop m_btnExtractDiscount; wait 1"},
    {"SuperVipUI", "m_btnSuperVip"},
    {"SuperVipUI.contact", ShowVipContact},
};

}  // namespace
}  // namespace TzGame
