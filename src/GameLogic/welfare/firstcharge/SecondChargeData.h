// The gift that follows the first recharge's, for a further sum.
#pragma once

#include "GameProto/net/CSNotifySecondChargeActCfg.h"
#include "GameProto/net/CSNotifySecondChargeActData.h"

namespace TzGame {

class SecondChargeData {
 public:
  void Update(const net::CSNotifySecondChargeActCfg& config) { m_config = config; }
  void Update(const net::CSNotifySecondChargeActData& data) { m_data = data; }

  const net::CSNotifySecondChargeActCfg& Config() const { return m_config; }
  uint32_t SecondChargeCurRmb() const { return m_data.ChargeRmb; }
  bool HaveDrawSecondCharge() const { return m_data.AwardTime != 0; }
  // Whether or not it has been taken.
  bool CheckSecondChargeCanTake() const { return m_data.ChargeRmb >= m_config.RequiredRmb; }

 private:
  net::CSNotifySecondChargeActCfg m_config;
  net::CSNotifySecondChargeActData m_data;
};

}  // namespace TzGame
