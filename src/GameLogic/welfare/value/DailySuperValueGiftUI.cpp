/*
 * Draws the page from the shared gift data and fills it again when that data or the shop's goods
 * change. The config gates everything: until it has come, the offer and the free row stay hidden
 * and nothing else is filled. A tap only sends a request, so the page moves on when a later event
 * runs Fill again.
 */
#include "GameLogic/welfare/value/DailySuperValueGiftUI.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/activity/Banner.h"
#include "GameLogic/common/activity/Claiming.h"
#include "GameLogic/common/activity/GiftRow.h"
#include "GameLogic/events/IShopLogicEvent.h"
#include "GameLogic/events/IWelfareUI.h"
#include "GameLogic/shop/goods/ShopDataMgr.h"
#include "GameLogic/shop/goods/ShopNetMsgMgr.h"
#include "GameLogic/welfare/centre/WelfareDataMgr.h"
#include "GameProto/net/CSGetDailySuperValueFreeGiftReq.h"
#include "GameProto/texts/WelfareTexts.h"
#include "QorProtoBase/Format.h"

namespace TzGame {
namespace {

const DailySuperValueGiftData& ValueGift() { return WelfareDataMgr::Instance().DailySuperValueGift; }

}  // namespace

void DailySuperValueGiftUI::OnCreate() {
  m_itemBanner->CountDown(ResDef::ActivityType::ACTIVITY_TYPE_DAILY_SUPER_VALUE_GIFT);
  live([this] { Fill(); }, IWelfareUI::UpdateDailySuperValueGiftData, IShopLogicEvent::OnShopDataChange);
}

void DailySuperValueGiftUI::Fill() {
  const auto& config = ValueGift().DailySuperValueGiftCfg();
  m_goOffer.show(config.has_value());
  m_itemFree.show(config.has_value());
  if (!config) return;

  // True once the purchases reach the daily limit: with a limit of 2 it is false at 1 and true at
  // 2.
  const bool isBought = ValueGift().CheckReceiveBuyGift();
  m_textRebateNum.text(Format("{0}%", config->RebateCount));
  const auto fillCell = [isBought](RewardCell& cell, const net::CSBootyAwardItem& award) {
    cell.Fill(award);
    ObjectHandle(cell.FindChild("m_goIsReceived")).show(isBought);
  };
  m_cells.fill(*this, m_gridAwards, config->ChargeBootyAwardList.AwardItem, fillCell, m_itemReward);
  m_textBought.text(Format("{0}/{1}", ValueGift().TodayBuyNum(), config->DailyLimitBuyCnt));
  m_btnToCharge.grey(isBought);
  // The handler asks the data again at the tap, so a purchase that came in after this fill still
  // blocks it.
  m_btnToCharge.click([id = config->GoodID] {
    if (!ValueGift().CheckReceiveBuyGift()) ShopNetMsgMgr::Instance().ChargeCheckReq(id);
  });
  FillPrice(config->GoodID);
  FillFreeGift();
}

void DailySuperValueGiftUI::FillPrice(uint32_t goodsId) {
  ShopDataMgr& shop = ShopDataMgr::Instance();
  // The shop's goods may not be there yet. The flag lets the page ask for them once; without it,
  // an id that the shop never lists would be asked for at every refill.
  if (const net::CSGoodsInfoEntry* goods = shop.GetGoodInfo(goodsId)) {
    m_btnToCharge.m_textName.text(MoneyPriceText(goods->Price, goods->ShowPrice1, goods->ShowPrice2));
  } else if (!std::exchange(m_hasAskedForGoods, true)) {
    shop.UpdateDataFromSrv();
  }
}

// Relies on Fill's check of the config, which it dereferences untested. The free bundle is shown
// as a purchase with a limit of one: 0 while it can be taken, otherwise 1.
void DailySuperValueGiftUI::FillFreeGift() {
  m_itemFree->Fill({.title = Tr(TextDefine::ID_LABEL_WELFARE_TAB_DAILY_SUPER_GIFT),
                    .awards = ValueGift().DailySuperValueGiftCfg()->FreeBootyAwardList,
                    .bought = ValueGift().CanTakeFree() ? 0 : 1,
                    .limit = 1,
                    .freeIsRed = true,
                    .isLocked = !ValueGift().CanTakeFree(),
                    .buy = [] { AskForAwards(net::CSGetDailySuperValueFreeGiftReq{}); }});
}

}  // namespace TzGame
