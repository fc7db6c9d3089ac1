// The gift for a role's first recharge.
#pragma once

#include "GameProto/net/CSNotifyFirstChargeActCfg.h"
#include "GameProto/net/CSNotifyFirstChargeActData.h"

namespace TzGame {

class FirstChargeData {
 public:
  void Update(const net::CSNotifyFirstChargeActCfg& config) { m_awards = config.BootyList; }
  void Update(const net::CSNotifyFirstChargeActData& data) { m_data = data; }

  const net::CSBootyAwardList& FirstChargeAwardItems() const { return m_awards; }
  bool HaveDrawFirCharge() const { return m_data.AwardTime != 0; }
  bool CheckIsHaveCharge() const { return m_data.LastChargeTime != 0; }

  // Whether the home screen offers it by itself; kept with the role's own settings.
  bool IsNeedShowFirstCharge() const;
  void SetIsNeedShowFirstCharge(bool isNeeded);

 private:
  net::CSBootyAwardList m_awards;
  net::CSNotifyFirstChargeActData m_data;
};

}  // namespace TzGame
