/*
 * Offers stamina in two ways, for a price and for an advert, each with its own fill function and
 * its own event to redraw on. The price follows from the number of purchases the role has made
 * today, which is read anew each time and not kept in the window. Buy sends the request, and
 * ShopNetMsgMgr shows what was bought.
 */
#include "GameLogic/shop/page/BuySTMAUI.h"

#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/events/IADLogic.h"
#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/role/Cost.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/shop/ads/AdDataMgr.h"
#include "GameLogic/shop/goods/LadderPriceCfgMgr.h"
#include "GameLogic/shop/goods/ShopNetMsgMgr.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/FuncIdDef.h"
#include "QorProtoBase/Format.h"

namespace TzGame {
namespace {

constexpr ResDef::AdType kStaminaAdvert = ResDef::AdType::AD_TYPE_STMA;

// Without a role the count is 0, so the window shows the first price and the full number of
// purchases.
int StaminaPurchasesToday() { return CurrentRole() ? static_cast<int>(CurrentRole()->DailyBuyStmaCount()) : 0; }

// Kept from going below 0 in case the count exceeds the limit: 6 purchases against a limit of 5
// leave 0, not -1.
int PurchasesLeft() { return std::max(0, IntParam(ResDef::FuncIdDef::DailyBuyStmaMaxCount) - StaminaPurchasesToday()); }

Cost NextStaminaPrice() {
  // The ladder is asked for the purchase about to be made, hence the 1: after 2 purchases today,
  // the price is that of the third. Without a step the price is 0 diamonds.
  const auto* step = LadderPriceCfgMgr::Instance().GetLadderPriceCfg(IntParam(ResDef::FuncIdDef::BuyStmaPrice),
                                                                     StaminaPurchasesToday() + 1);
  return step != nullptr ? Cost::Of(*step) : Cost::Money(ResDef::CurrencyType::CURRENCY_DIAMOND, 0);
}

}  // namespace

void BuySTMAUI::OnCreate() {
  m_btnClose.click([this] { Close(); });
  // Decided once, when the window opens. Buy later goes by this visibility to choose whether to
  // close.
  m_itemAdvert.show(AdDataMgr::Instance().CanShowAd(kStaminaAdvert));
  m_itemAdvert.m_btnBuy.click([] { AdDataMgr::Instance().ShowAd(kStaminaAdvert); });
  m_itemPaid.m_btnBuy.click([this] { Buy(); });
  live([this] { FillPaidOffer(); }, IActorLogicEvent::OnMainPlayerBuyStmaCntChange);
  live([this] { FillAdvertOffer(); }, IADLogic::OnADDataChange);
}

void BuySTMAUI::FillPaidOffer() {
  const Cost price = NextStaminaPrice();
  m_itemPaid.m_textSTMANum.text(Format("x{0}", IntParam(ResDef::FuncIdDef::BuyStmaNum)));
  m_itemPaid.m_textLeftTime.number(PurchasesLeft());
  m_itemPaid.m_btnBuy.grey(PurchasesLeft() == 0);
  m_itemPaid.m_imgCostType.sprite(UICommonCfg::GetCurrencyIconName(price.currency));
  m_itemPaid.m_textCost.text(Format("x{0}", price.amount));
}

void BuySTMAUI::FillAdvertOffer() {
  const net::CSAdConfigEntry* advert = AdDataMgr::Instance().GetAdConfigDataEntry(kStaminaAdvert);
  if (advert == nullptr) return;
  // For this advert the amount of stamina stands at index 1; the gold advert in OfferLists reads
  // its minutes from index 0.
  m_itemAdvert.m_textSTMANum.text(Format("x{0}", advert->BootyParam[1]));
  const int left = std::max(0, AdDataMgr::Instance().GetADRemainCnt(kStaminaAdvert));
  m_itemAdvert.m_textLeftTime.number(left);
  m_itemAdvert.m_btnBuy.grey(left == 0);
}

// The day's limit is the server's to tell, and nobody is sent to buy money for what he can't have. Beside an advert the
// window stays, for that may be wanted too.
void BuySTMAUI::Buy() {
  // Once the limit is reached the price isn't checked and the request goes out anyway, so that the
  // server can answer with its refusal.
  if (PurchasesLeft() > 0 && !NextStaminaPrice().Check()) return;
  ShopNetMsgMgr::Instance().BuyStmaReq();
  if (!m_itemAdvert.shown()) Close();
}

}  // namespace TzGame
