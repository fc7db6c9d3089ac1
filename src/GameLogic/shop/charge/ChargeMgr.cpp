/*
 * Takes a purchase of goods from the order to the report of its success. StartCharge asks the
 * order service for an order, and OnCreateOrder checks the reply and opens a payment page, the
 * test payment or the host's payment. The outcome doesn't come back on that path: the server
 * pushes CSNotifyChargeSucc, and OnNotifyChargeSucc reports it to the platform. Goods are looked
 * up in ShopDataMgr both times, so its list has to be loaded by then.
 */
#include "GameLogic/shop/charge/ChargeMgr.h"

#include "Engine/Host/Application.h"
#include "GameBase/BaseConfigInfo.h"
#include "GameBase/CSMsgResult.h"
#include "GameBase/json/DJsonData.h"
#include "GameBase/services/DJson.h"
#include "GameBase/services/DQorLib.h"
#include "GameLogic/app/DLogger.h"
#include "GameLogic/app/LocalizationManager.h"
#include "GameLogic/app/QorPlatform.h"
#include "GameLogic/app/ReportMilestone.h"
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/login/AccountAuthMgr.h"
#include "GameLogic/login/PlatformConfigMgr.h"
#include "GameLogic/login/WorldDirMgr.h"
#include "GameLogic/net/Ask.h"
#include "GameLogic/net/HttpRequestUrl.h"
#include "GameLogic/net/QorHttpRequestUtil.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/shop/charge/TestPaymentUI.h"
#include "GameLogic/shop/goods/ShopDataMgr.h"
#include "GameLogic/ui/Tip.h"
#include "GameLogic/ui/waiting/WaitIds.h"
#include "GameProto/net/CSNotifyChargeSucc.h"
#include "GameProto/texts/ShopTexts.h"

namespace TzGame {
namespace {

constexpr const char* kWebPaymentAppId = "8392";

// The platform's statistics count these goods by their price class.
constexpr std::pair<uint32_t, const char*> kPriceClasses[] = {
    {180003, "value_9.99"}, {180008, "value_4.99"}, {180007, "value_0.99"}};

// The order exists already; its id goes into the address so that the page can refer to it.
void OpenPaymentPage(const std::string& address, uint32_t goodsId, const std::string& orderId) {
  HttpRequestUrl page(address);
  page.AddParam("productid", ToText(goodsId));
  page.AddParam("app_order_id", orderId);
  page.AddParam("appid", kWebPaymentAppId);
  Engine::Application::OpenUrl(page.UrlFullPath());
}

void StartHostPayment(const net::CSGoodsInfoEntry& goods, const std::string& orderId) {
  const int lastPackage = static_cast<int>(goods.PlatformID.size()) - 1;
  // The package id is clamped to the list: with 3 product ids, package 5 takes the last and -1 the
  // first. The list must not be empty.
  const std::string& productId = goods.PlatformID[std::clamp(DQorLib::GetPackageID(), 0, lastPackage)];
  std::string extra = orderId;
  // Where texts are translated, the host gets product and order id together as JSON; elsewhere the
  // bare order id.
  if (LocalizationManager::Instance().NeedTranslate()) {
    DJsonData json;
    json.AddDictData("PlatformID", productId);
    json.AddDictData("OrderID", orderId);
    extra = DJson::Serialize(json).value_or("");
  }
  DQorLib::VaviRiRo(ToText(goods.GoodsID), productId, goods.Name,
                    PlatformConfigMgr::Instance().VaviRiRoUrl().value_or(""), 1, static_cast<float>(goods.Price),
                    extra);
}

// Name and price come from the goods list, the order id from the server's push. Outside CN the
// report also carries the money, goods name and currency of that push.
std::string PurchaseReport(const net::CSGoodsInfoEntry& goods, const net::CSNotifyChargeSucc& success) {
  DJsonData report;
  report.AddDictData("GoodID", ToText(goods.GoodsID));
  report.AddDictData("Price", ToText(goods.Price));
  report.AddDictData("OrderID", success.OrderID);
  report.AddDictData("Name", goods.Name);
  if (BaseConfigInfo::LocalAreaType != LocalAreaType::CN) {
    report.AddDictData("Money", success.Money);
    report.AddDictData("GoodName", success.GoodName);
    report.AddDictData("Currency", success.CurrencyType);
  }
  return DJson::Serialize(report).value_or("");
}

}  // namespace

// The push is handled from construction on, so the manager has to exist before a payment succeeds.
ChargeMgr::ChargeMgr() { OnPush<net::CSNotifyChargeSucc>(Bind<&ChargeMgr::OnNotifyChargeSucc>()); }

void ChargeMgr::StartCharge(uint32_t goodsId) {
  const OptionalText& orderService = PlatformConfigMgr::Instance().CreateOrderUrl();
  if (IsNullOrEmpty(orderService)) return DLogger::Error("platform create order url is null");
  const AuthAccountObject* account = DataCenterSys::Instance().AuthMgr().CurrAuthAccount();
  // The request names both account and role. Leaving here, before the wait screen opens, means
  // there is none to close.
  if (account == nullptr || !CurrentRole()) return;

  HttpRequestUrl url(*orderService);
  url.AddParam("statistics_name", DQorLib::GetStatisticsName());
  url.AddParam("uin", ToText(account->uin));
  url.AddParam("goodid", ToText(goodsId));
  url.AddParam("platformid", ToText(account->channeltype));
  url.AddParam("worldid", ToText(DataCenterSys::Instance().DirMgr().LoginWorldId()));
  url.AddParam("channel", account->channelname);
  url.AddParam("device_id", DQorLib::GetDeviceID());
  url.AddParam("real_channel", DQorLib::GetChannelName());
  url.AddParam("pid", ToText(DQorLib::GetPackageID()));
  url.AddParam("roleid", ToText(CurrentRole()->roleid()));
  // Shows that the order is on its way, since a second tap would place another.
  ICommUI::ShowWaitUI(WaitIds::kPaymentOrder);
  QorHttpRequestUtil::RequestHttpJsonResult(url.UrlFullPath(), Bind<&ChargeMgr::OnCreateOrder>());
}

void ChargeMgr::OnCreateOrder(CSMsgResult result, const std::string& response, const DJsonData* reply) {
  // Comes first, because the returns below would otherwise leave the wait screen open.
  ICommUI::FinWaitUI(WaitIds::kPaymentOrder);
  if (result != CSMsgResult::NoError) return Tip(TextDefine::ID_CHARGE_CREATE_ORDER_NET_ERROR, result);
  if (reply == nullptr) {
    DLogger::Error("parse json failed: {0}", response);
    return Tip(TextDefine::ID_CHARGE_PARSE_CREATE_ORDER_JSON_ERROR);
  }
  if (!reply->ContainsKey("ret")) return DLogger::Error("parse json failed no ret key {0}", response);
  // Zero means success and goes on; another value, say 7, is shown to the player as the error.
  if (const int ret = reply->GetIntDataByKey("ret")) return Tip(TextDefine::ID_CHARGE_CREATE_ORDER_RET_ERROR, ret);
  if (!reply->ContainsKey("OrderID")) return DLogger::Error("parse json failed no OrderID key {0}", response);

  const std::string orderId = reply->GetStringDataByKey("OrderID").value_or("");
  if (orderId.empty()) return Tip(TextDefine::ID_CHARGE_CREATE_ORDER_EMPTY, 0);
  // The goods are those named by the reply, not the id that StartCharge was called with.
  const int goodsId = reply->GetIntDataByKey("goodid");
  const net::CSGoodsInfoEntry* goods = ShopDataMgr::Instance().GetGoodInfo(goodsId);
  if (goods == nullptr) return Tip(TextDefine::ID_CHARGE_GET_GOODS_INFO_FAILED, goodsId);

  // A text under this key is used as the address of a payment page. It goes before the desktop's
  // test payment and the host's payment.
  const OptionalText paymentPage = reply->GetStringDataByKey("newItemID");
  if (!IsNullOrEmpty(paymentPage)) return OpenPaymentPage(*paymentPage, goods->GoodsID, orderId);
  if (QorPlatform::IsPcOrEditorPlatform()) return TestPaymentUI::OfferFor(*goods, orderId);
  // A build that is neither desktop nor SDK version, and got no page, stops here without a
  // payment.
  if (DQorLib::IsSDKVersion()) StartHostPayment(*goods, orderId);
}

// Only reports the purchase; nothing here changes what the role owns. A refusal ends in a tip, and
// unknown goods or a build without the SDK end it silently.
void ChargeMgr::OnNotifyChargeSucc(const net::CSNotifyChargeSucc& success) {
  if (success.Result.Ret != 0) return Tip(success.Result.Ret);
  const net::CSGoodsInfoEntry* goods = ShopDataMgr::Instance().GetGoodInfo(success.GoodID);
  if (goods == nullptr || !QorPlatform::IsSDKVersion()) return;

  DQorLib::DealMessage(SdkMessage::ChargeSucceeded, PurchaseReport(*goods, success));
  // Goods of this type send a second message on top of the general one.
  if (goods->GoodType == net::PaidGoodsType::XiaKeLing) {
    DQorLib::DealMessage(SdkMessage::ChargeOfGoodsType3);
  }
  // Goods 180003 report "value_9.99"; goods missing from the table report no price class.
  for (const auto& [goodsId, priceClass] : kPriceClasses) {
    if (goodsId == goods->GoodsID) ReportMilestone(priceClass);
  }
}

}  // namespace TzGame
