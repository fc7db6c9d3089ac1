/*
 * Turns the cancel button of a confirm dialog into an offer to watch an advert, and hands the
 * click to AdDataMgr::ShowAd.
 */
#include "GameLogic/shop/ads/AdvertChoice.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/shop/ads/AdDataMgr.h"
#include "GameLogic/ui/ConfirmParams.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/ShopTexts.h"

namespace TzGame {

void OfferAdvertInstead(ButtonTipTitleConfirmUIParam& dialog, ResDef::AdType type, int param1, int param2) {
  using namespace TextDefine;
  constexpr int kButton = ButtonTipTitleConfirmUIParam::kCancelButton;
  if (!AdDataMgr::Instance().CanShowAd(type)) return;
  const int advertsLeft = AdDataMgr::Instance().GetADRemainCnt(type);
  *dialog.m_content += Tr(ID_LABEL_AD_SAODANG);
  dialog.m_arrBtnName[kButton] = Tr(ID_LABEL_AD_FREE);
  dialog.m_arrExtraImg[kButton] = "hw_bk_bf";
  dialog.m_arrExtraText[kButton] = Tr(ID_LABEL_AD_LEFT_TIME_TODAY, advertsLeft);
  // With none left the button stays, but gets this icon and its click only shows a tip.
  if (advertsLeft < 1) dialog.m_arrBtnIcon[kButton] = "ty_btn01_hb";
  // Copies are captured because the click comes after this function has returned; ShowAd counts
  // afresh.
  dialog.SetClickAction(kButton, [=] {
    if (advertsLeft < 1) return Tip(ID_LABEL_AD_TOMO_COMEW);
    AdDataMgr::Instance().ShowAd(type, param1, param2);
  });
}

}  // namespace TzGame
