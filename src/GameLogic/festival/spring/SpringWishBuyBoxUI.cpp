/*
 * Shows the gift on offer and redraws it whenever the spring data changes. Buying checks the login
 * days, an earlier purchase and the money, in that order, before it asks the server for the gift
 * and closes the box. Filling and buying each look the gift up again, so no pointer into the gift
 * list is kept between events.
 */
#include "GameLogic/festival/spring/SpringWishBuyBoxUI.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/activity/Claiming.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/events/ISpringActivityUI.h"
#include "GameLogic/festival/spring/SpringActivityDataMgr.h"
#include "GameLogic/role/Cost.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/texts/FestivalTexts.h"

namespace TzGame {

void SpringWishBuyBoxUI::OnCreate() {
  live([this] { FillGift(); }, ISpringActivityUI::SpringActivityDataChange);
}

void SpringWishBuyBoxUI::FillGift() {
  const SpringWishData& wishes = SpringActivityDataMgr::Instance().Wishes();
  const net::CSCumuGiftEntryCfg* gift = wishes.GiftOnOffer();
  if (gift == nullptr) return;
  m_textDesc.text(
      Tr(TextDefine::ID_LABEL_SPRING_ACTIVITY_LEJIDENGLU, gift->Day, wishes.GetWishData().LoginDay, gift->Day));
  m_imgCost.sprite(UICommonCfg::GetCurrencyIconName(gift->CurrencyType));
  m_textCost.text(ToText(gift->CurrencyCnt));
  // Once every gift is bought, GiftOnOffer still returns the last one, so the box shows that gift
  // as taken instead of having nothing to show.
  Fill({.awards = gift->BootyAwardList,
        .state = wishes.HasAllGifts() ? ClaimState::Taken : ClaimState::Open,
        .go = [this] { Buy(); }});
}

void SpringWishBuyBoxUI::Buy() {
  const SpringWishData& wishes = SpringActivityDataMgr::Instance().Wishes();
  const net::CSCumuGiftEntryCfg* gift = wishes.GiftOnOffer();
  if (gift == nullptr) return;
  // With 5 login days and a gift for day 7, the tip is shown and nothing is sent.
  if (wishes.GetWishData().LoginDay < gift->Day) {
    return Tip(TextDefine::ID_LABEL_SPRING_ACTIVITY_NOT_ENOUGH_LOGIN_DAY);
  }
  if (wishes.CheckHasBuyCumuDay(gift->Day)) return Tip(TextDefine::ID_LABEL_SPRING_ACTIVITY_HAS_BUY);
  if (!Cost::Money(gift->CurrencyType, static_cast<uint32_t>(gift->CurrencyCnt)).Check()) return;
  AskForAwards(net::CSBuyXinChunWishCumuGiftReq{gift->Day});
  Close();
}

}  // namespace TzGame
