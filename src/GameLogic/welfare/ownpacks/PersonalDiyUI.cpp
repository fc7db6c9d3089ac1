/*
 * Shows the packs for money, and asks the server for shop data if a priced pack has no goods entry
 * to take its price texts from.
 */
#include "GameLogic/welfare/ownpacks/PersonalDiyUI.h"

#include "GameLogic/shop/goods/ShopDataMgr.h"

namespace TzGame {

void PersonalDiyUI::OnCreate() {
  Show(MoneyPacks());
  ShopDataMgr& shop = ShopDataMgr::Instance();
  const auto isUnknown = [&](const OwnPack& pack) { return !pack.IsFree() && shop.GetGoodInfo(pack.id) == nullptr; };
  if (std::ranges::any_of(MoneyPacks().Data().Packs(), isUnknown)) shop.UpdateDataFromSrv();
}

}  // namespace TzGame
