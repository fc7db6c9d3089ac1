/*
 * Shows one target gift and sells it. UpdateGift picks the pending gift of a type and fixes its
 * goods for this window; Fill then runs again on changes of the gifts or the shop, and closes the
 * window when that gift is bought or replaced. OnDestroy sends the close event of the type, on
 * which the queue's step ends.
 */
#include "GameLogic/welfare/offers/TargetGiftUI.h"

#include "GameLogic/app/TimeUtil.h"
#include "GameLogic/common/activity/Banner.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/events/ILevelUI.h"
#include "GameLogic/events/IShopLogicEvent.h"
#include "GameLogic/events/IWelfareUI.h"
#include "GameLogic/shop/goods/MoneyPrice.h"
#include "GameLogic/shop/goods/ShopDataMgr.h"
#include "GameLogic/shop/goods/ShopNetMsgMgr.h"
#include "GameLogic/ui/Tip.h"
#include "GameLogic/welfare/centre/WelfareDataMgr.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/WelfareTexts.h"

namespace TzGame {
namespace {

using enum ResDef::TargetGiftType;

TargetGiftData& Gifts() { return WelfareDataMgr::Instance().TargetGift; }

int64_t EndOf(const net::CSTargetGiftEntry& gift) { return int64_t{gift.ReachTime} + gift.DelayTime; }

TextId ReasonText(ResDef::TargetGiftType type) {
  switch (type) {
    case TARGET_GIFT_TYPE_CHAPTER: return TextDefine::ID_LABEL_TARGET_GIFT_CHAPTER;
    case TARGET_GIFT_TYPE_LOSE_CHAPTER: return TextDefine::ID_LABEL_TARGET_GIFT_LOSE_CHAPTER;
    default: return TextDefine::ID_LABEL_TARGET_GIFT_LEVEL;
  }
}

}  // namespace

void TargetGiftUI::OnCreate() {
  const auto refill = [this] {
    // An event may come before UpdateGift has picked a gift; Fill would then find none that
    // matches and close the window.
    if (m_goodsId != 0) Fill();
  };
  AddUIEvent(IWelfareUI::TargetGiftDataChange, refill);
  AddUIEvent(IShopLogicEvent::OnShopDataChange, refill);
  ShopDataMgr::Instance().UpdateDataFromSrv();
}

void TargetGiftUI::UpdateGift(ResDef::TargetGiftType type) {
  const net::CSTargetGiftEntry* gift = Gifts().GetTargetGiftEntry(type);
  if (gift == nullptr) return Close();
  m_type = type;
  m_goodsId = gift->GoodID;
  Gifts().MarkSeen(type);  // an offer that takes this one's place meanwhile is new
  Fill();
}

void TargetGiftUI::Fill() {
  const net::CSTargetGiftEntry* gift = Gifts().GetTargetGiftEntry(m_type);
  // A bought gift is no longer pending, so the purchase itself leads here. Another gift of the
  // same type doesn't take over the window either.
  if (gift == nullptr || gift->GoodID != m_goodsId) return Close();

  m_textTip.text(Tr(ReasonText(m_type), gift->TargetParam));
  // A gift whose time has run out is still found and stays in the window; Buy is what refuses it.
  ShowTimeLeft(*this, m_textNote, EndOf(*gift), {.running = TextDefine::ID_LABEL_TARGET_GIFT_DISAPPEAR});
  // Null while the shop has no such bag. The awards are then empty and the button and discount
  // hidden, until OnShopDataChange brings another Fill.
  const GiftBagData* bag = ShopDataMgr::Instance().GetTargetGiftBagDatas(m_goodsId);
  BundleWindow::Fill({.awards = bag ? bag->BootyList : net::CSBootyAwardList(), .go = {this, [this] { Buy(); }}});
  m_btnGo.show(bag != nullptr);
  m_goDiscount.show(bag != nullptr);
  if (bag == nullptr) return;
  m_textTitle.text(bag->Name);
  m_textDiscount.text(Format("{0}%+", bag->DiscountRate));
  m_btnGo.m_textName.text(UICommonCfg::GetCurrencyColor({}, MoneyPriceText(*bag), RealMoney::Yes));
}

void TargetGiftUI::Buy() {
  // Looked up anew at the tap, since the entry may have changed since the last Fill.
  const net::CSTargetGiftEntry* gift = Gifts().GetTargetGiftEntry(m_type);
  if (gift == nullptr) return Tip(TextDefine::ID_LABEL_WELFARE_LIMIT_COUNT_ENOUGH);
  // The second of the end is too late already, just as in CheckTargetGiftOpen.
  if (EndOf(*gift) <= TimeUtil::GetServerSeconds()) return Tip(TextDefine::ID_LABEL_WELFARE_ACTIVE_TIME_END);
  ShopNetMsgMgr::Instance().ChargeCheckReq(m_goodsId);
}

void TargetGiftUI::OnDestroy() {
  // The events must stay the same as in CloseEventOf of GiftOfferProgress, which waits for them. A
  // type without a case sends nothing.
  switch (m_type) {
    case TARGET_GIFT_TYPE_ROLE_LEVEL: return ILevelUI::OnTargetGiftBreakLevelUIClose();
    case TARGET_GIFT_TYPE_CHAPTER: return ILevelUI::OnTargetGiftBreakChapterUIClose();
    case TARGET_GIFT_TYPE_LOSE_CHAPTER: return ILevelUI::OnTargetGiftLoseChapterUIClose();
    default: return;
  }
}

}  // namespace TzGame
