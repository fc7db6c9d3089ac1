/*
 * Builds the window that the two offers share. The checks run once, at creation, so an offer that
 * ends later keeps its tab while the window lives.
 */
#include "GameLogic/welfare/luckygift/TianJiangHongFuUI.h"

#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/shop/goods/ShopDataMgr.h"
#include "GameLogic/welfare/centre/WelfareDataMgr.h"
#include "GameLogic/welfare/luckygift/TianJiangHongFuUIGiftPage.h"
#include "GameLogic/welfare/luckygift/TianJiangHongFuUIWeekCardPage.h"
#include "GameProto/texts/WelfareTexts.h"

namespace TzGame {

void TianJiangHongFuUI::OnCreate() {
  using enum TianJiangHongFuUIType;
  const WelfareDataMgr& welfare = WelfareDataMgr::Instance();
  if (welfare.LuckyGift.CheckLuckyGiftCanOpen()) {
    AddTab<TianJiangHongFuUIGiftPage>(Type_Gift, TextDefine::ID_LABEL_LUCKY_GIFT_TAB_TEXT, "it_umbrella");
  }
  if (welfare.LuckyWeekCard.CheckLuckyWeekCardCanOpen()) {
    AddTab<TianJiangHongFuUIWeekCardPage>(Type_WeekCard, TextDefine::ID_LABEL_LUCKY_WEEK_CARD_TAB_TEXT, "it_card");
  }
  // Comes after the tabs are added, since it shows what has been added so far.
  ShowOpenTabs();
  ShowCurrencies();
  PlayEffect(*this, m_tfEffectNode, CommonEffectID::EffectTianJiangHongFu);
  // Both pages show a price and listen to OnShopDataChange, so the newest goods are asked for
  // here.
  ShopDataMgr::Instance().UpdateDataFromSrv();
}

}  // namespace TzGame
