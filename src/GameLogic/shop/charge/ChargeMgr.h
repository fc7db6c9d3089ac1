// Runs a recharge: asks the platform for an order and hands it to a payment. The client never credits anything; what
// was bought arrives from the server. Windows start with ShopNetMsgMgr::ChargeCheckReq.
#pragma once

#include <cstdint>
#include <string>

namespace net {
struct CSNotifyChargeSucc;
}

namespace TzGame {

class DJsonData;
enum class CSMsgResult : int;

class ChargeMgr {
 public:
  // From now on it hears of completed recharges.
  ChargeMgr();

  void StartCharge(uint32_t goodsId);
  static void OnCreateOrder(CSMsgResult result, const std::string& response, const DJsonData* reply);
  // Tells the platform's statistics.
  static void OnNotifyChargeSucc(const net::CSNotifyChargeSucc& success);
};

}  // namespace TzGame
