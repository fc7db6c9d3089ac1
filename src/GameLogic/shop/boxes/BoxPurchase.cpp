/*
 * Decides how a box is paid and uses that one decision both for what a button shows and for the
 * request it sends.
 */
#include "GameLogic/shop/boxes/BoxPurchase.h"

#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/config/ItemConfigMgr.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/shop/goods/LadderPriceCfgMgr.h"
#include "GameLogic/shop/goods/ShopDataMgr.h"
#include "GameLogic/shop/goods/ShopNetMsgMgr.h"
#include "GameProto/net/BuyBoxType.h"
#include "QorProtoBase/Format.h"

namespace TzGame {

bool BoxPurchase::UsesKey() const { return ShopDataMgr::Instance().HaveBoxKey(box.BoxID); }

Cost BoxPurchase::Price() const {
  // The ladder counts from 1: after 2 paid boxes the price is that of step 3.
  const auto* step = LadderPriceCfgMgr::Instance().GetLadderPriceCfg(box.LadderPriceID, alreadyBuyNum + 1);
  return step != nullptr ? Cost::Of(*step) : Cost{};
}

// A key shows as "3/1", a price as "x50". With neither, icon and text keep what they had.
void BoxPurchase::Show(const Engine::ImageHandle& icon, const Engine::TextHandle& amount) const {
  if (UsesKey()) {
    icon.sprite(UICommonCfg::ItemCfgIconNameBySex(ItemConfigMgr::Instance().GetGoodsConfig(box.CostItemID)));
    amount.text(Format("{0}/{1}", ActorHelper::GetItemNum(box.CostItemID), box.CostItemCount));
  } else if (const Cost price = Price(); price != Cost{}) {
    icon.sprite(UICommonCfg::GetCurrencyIconName(price.currency));
    amount.text(Format("x{0}", price.amount));
  }
}

void BoxPurchase::Send() const {
  // The count goes along only with a currency purchase, which is sent only if the price passes its
  // check; a key purchase sends 0.
  if (UsesKey()) return ShopNetMsgMgr::Instance().BuyBoxReq(box.BoxID, box.BoxType, 0, BoxPayment::Other);
  if (Price().Check()) ShopNetMsgMgr::Instance().BuyBoxReq(box.BoxID, box.BoxType, alreadyBuyNum, BoxPayment::Diamonds);
}

bool IsFirstGrade(const ResDef::BuyBoxConfig& box) { return box.BoxType == net::BuyBoxType::BOX_TYPE_GOLD; }

// Returns the flag itself, so assigning to the result changes it for the other windows too.
bool& SkipsOpening(const ResDef::BuyBoxConfig& box) {
  return IsFirstGrade(box) ? ShopDataMgr::Instance().YiJiBaoXiangSkipAnim
                           : ShopDataMgr::Instance().ErJiBaoXiangSkipAnim;
}

}  // namespace TzGame
