/*
 * Fills the page of paid packs from the festival's list joined with the shop's goods. Either side
 * may arrive or change later, so the list is rebuilt on the festival's event and on both shop
 * events, and opening the page asks for both sides anew.
 */
#include "GameLogic/festival/spring/SpringGiftPage.h"

#include "GameBase/BaseConfigInfo.h"
#include "GameLogic/app/Tr.h"
#include "GameLogic/common/activity/ActivityList.h"
#include "GameLogic/events/IShopLogicEvent.h"
#include "GameLogic/events/ISpringActivityUI.h"
#include "GameLogic/festival/spring/SpringActivityDataMgr.h"
#include "GameLogic/festival/spring/SpringLook.h"
#include "GameLogic/net/Ask.h"
#include "GameLogic/shop/goods/ShopDataMgr.h"
#include "GameLogic/welfare/gifts/ChaoZhiGiftData.h"
#include "GameProto/texts/CommonTexts.h"

namespace TzGame {
namespace {

constexpr auto kSpringPacks = ResDef::ActivityType::ACTIVITY_TYPE_XINCHUN_LIMIT_GIFT;

// Gifts and packs are matched by position, so this relies on GiftsOfPacks giving one gift for each
// pack in the same order.
std::vector<Gift> GiftsOfSpring() {
  const std::vector<GiftBagData> packs = SpringActivityDataMgr::Instance().GetChaozhiGiftData();
  std::vector<Gift> gifts = GiftsOfPacks(packs);
  for (size_t i = 0; i < gifts.size(); ++i) {
    gifts[i].oldPrice = packs[i].ShowPrice1;  // the whole text
    // There the price comes in hundredths.
    if (BaseConfigInfo::LocalAreaType == LocalAreaType::TW) {
      // A price of 499 becomes 4.99 before it is put into the text.
      gifts[i].money = Tr(TextDefine::ID_LABEL_SHOP_MONEY, GeneralText(static_cast<float>(packs[i].Price) * 0.01f));
    }
  }
  return gifts;
}

}  // namespace

void SpringGiftPage::OnCreate() {
  const SpringLook look = SpringLook::Current();
  // The time is hidden and no countdown starts in the warm skin, where this page does not say how
  // long it lasts.
  m_itemBanner.m_itemTime.show(look.countsDownEverywhere);
  if (look.countsDownEverywhere) {
    m_itemBanner->CountDown(kSpringPacks, look.timeTexts);
  }
  live([this] { m_itemList->Fill(GiftsOfSpring()); }, ISpringActivityUI::SpringActivityDataChange,
       IShopLogicEvent::OnShopDataChange, IShopLogicEvent::OnChargeDataChange);
  Tell(net::CSXinChunLimitGiftCfgReq{});
  ShopDataMgr::Instance().UpdateDataFromSrv();
}

}  // namespace TzGame
