#include "GameLogic/common/items/UseGoods.h"
#include "GameLogic/events/IShopUI.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/role/PlayerEquipData.h"
#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

constexpr const char* kToTheBoxes = "m_btnShop; wait 1; drag ShopPage/m_scrollItem 0,-500";

auto UsingThree(int itemId) {
  return [itemId](Playthrough& play) {
    play.Give(itemId, 3);
    UseGoods(*CurrentRole()->EquipData().GetBagItemByItemId(itemId));
  };
}

const WindowSamples kShopPageSamples = {
    {"ShopPage", "m_btnShop; wait 1"},
    {"ShopPage.boxes", kToTheBoxes},
    {"ShopOpenBoxUI", std::string(kToTheBoxes) + "; ShopBoxUIItem[1]/m_btnFreeBuy; wait 4"},
    {"ShopChanceUI", std::string(kToTheBoxes) + "; ShopGroupBoxUI/m_btnTip"},
    {"QuickBuyUI", [](Playthrough&) { IShopUI::ShowQuickBuyUI(); }},
    {"QuickBuyUIGold", [](Playthrough&) { IShopUI::ShowQuickBuyUIGold(); }},
    {"BuySTMAUI", [](Playthrough&) { IShopUI::ShowBuySTMAUI(); }},
    {"UseGoodsUI", UsingThree(2002)},
    {"ChooseBoxUI", UsingThree(2901)},
};

}  // namespace
}  // namespace TzGame
