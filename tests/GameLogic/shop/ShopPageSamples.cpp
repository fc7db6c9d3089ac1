/*
 * Pairs names of shop windows with the way to bring each up: either a string of steps to play, or
 * a function that gives an item and uses it.
 */
#include "GameLogic/common/items/UseGoods.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/role/PlayerEquipData.h"
#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

template <int kItemId>
void UseThree(Playthrough& play) {
  play.Give(kItemId, 3);
  // The Give above has to come first, because the looked-up list and its front are dereferenced
  // unchecked.
  UseGoods(*CurrentRole()->EquipData().GetBagItemByItemID(kItemId)->front());
}

const WindowSamples kShopPageSamples = {
    {"ShopPage", "m_btnShop; wait 1"},
    {"ShopPage.boxes", "m_btnShop; wait 1; drag m_scrollItem 0,-500"},
    {"ShopOpenBoxUI", "m_btnShop; wait 1; drag m_scrollItem 0,-500; ShopBoxUIItem[1]/m_btnFreeBuy; wait 4"},
    {"ShopChanceUI", "m_btnShop; wait 1; drag m_scrollItem 0,-500; m_itemBoxes/m_btnTip"},
    {"QuickBuyUI", "m_itemCurrency/m_itemDiamond"},
    {"QuickBuyUIGold", "m_itemCurrency/m_itemGold"},
    {"BuySTMAUI", "m_itemCurrency/CurrencyDisplayBlockItem[1]"},
    {"UseGoodsUI", UseThree<2002>},
    {"ChooseBoxUI", UseThree<2901>},
};

}  // namespace
}  // namespace TzGame
