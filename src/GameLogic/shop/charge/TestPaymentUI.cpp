/*
 * Offers to pay an order at a payment address on the player's own machine. OfferFor checks the
 * address and adds the order id, Init fills the dialog, and the pay button sends the request.
 * TellFailedPayment then speaks up just when the payment did not go through.
 */
#include "GameLogic/shop/charge/TestPaymentUI.h"

#include "GameBase/CSMsgResult.h"
#include "GameBase/json/DJsonData.h"
#include "GameLogic/login/PlatformConfigMgr.h"
#include "GameLogic/net/HttpRequestUrl.h"
#include "GameLogic/net/QorHttpRequestUtil.h"
#include "GameLogic/shop/goods/MoneyPrice.h"
#include "GameLogic/ui/Tip.h"
#include "GameLogic/ui/WindowEvents.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/ShopTexts.h"

namespace TzGame {
namespace {

// A null reply is told as a network error. A ret of 0 stays silent; otherwise the reply's reason
// is shown or, without one, the number.
void TellFailedPayment(CSMsgResult result, const std::string&, const DJsonData* reply) {
  if (reply == nullptr) return Tip(TextDefine::ID_CHARGE_CREATE_ORDER_NET_ERROR, result);
  const int ret = reply->GetIntDataByKey("ret");
  if (ret == 0) return;
  const OptionalText reason = reply->GetStringDataByKey("reason");
  if (IsNullOrEmpty(reason)) return Tip(TextDefine::ID_CHARGE_CREATE_ORDER_RET_ERROR, ret);
  Tip(TextDefine::ID_CHARGE_NOT_PAID, *reason);
}

}  // namespace

bool TestPaymentUI::IsOnThisMachine(std::string_view address) {
  const std::vector<std::string> parts = Split(address, '/');
  if (parts.size() < 3 || parts[0] != "http:" || Contains(parts[2], "@")) return false;
  const std::string host = Split(parts[2], ':').front();
  return host == "127.0.0.1" || host == "localhost";
}

void TestPaymentUI::OfferFor(const net::CSGoodsInfoEntry& goods, const std::string& orderId) {
  const std::string address = PlatformConfigMgr::Instance().VaviRiRoUrl().value_or("");
  if (!IsOnThisMachine(address)) return;
  HttpRequestUrl payUrl(address);
  payUrl.AddParam("order", orderId);
  ShowWith(&TestPaymentUI::Init, goods, payUrl.UrlFullPath());
}

void TestPaymentUI::Init(const net::CSGoodsInfoEntry& goods, const std::string& payUrl) {
  if (!goods.Icon.empty()) m_imgIcon.sprite(goods.Icon);
  m_textName.text(goods.Name);
  m_textPrice.text(PackPriceText(goods));
  m_btnClose.click([this] { Close(); });
  m_btnPay.click([this, payUrl] {
    // The handler is a free function, so the answer may come after the dialog has closed.
    QorHttpRequestUtil::RequestHttpJsonResult(payUrl, Bind<&TellFailedPayment>());
    Close();
  });
}

}  // namespace TzGame
