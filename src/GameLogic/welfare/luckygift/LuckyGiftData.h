// A gift for money of up to four boxes, some of which the player fills himself.
#pragma once

#include "GameLogic/common/activity/PickSlot.h"
#include "GameProto/net/CSNotifyLuckyGiftCfg.h"
#include "GameProto/net/CSNotifyLuckyGiftData.h"

namespace TzGame {

class LuckyGiftData {
 public:
  void Update(const net::CSNotifyLuckyGiftCfg& config) { m_config = config; }
  void Update(const net::CSNotifyLuckyGiftData& data) { m_data = data; }

  // It has an end of its own, and no activity.
  bool CheckLuckyGiftCanOpen() const;
  int EndTime() const { return m_data.ActEndTime; }

  const net::CSNotifyLuckyGiftCfg& Config() const { return m_config; }
  // With the choices that the server has stored.
  std::vector<PickSlot> Boxes() const;
  int BuyCnt() const { return m_data.BuyCnt; }
  bool IsSoldOut() const { return std::cmp_greater_equal(m_data.BuyCnt, m_config.LimitBuyCnt); }

 private:
  net::CSNotifyLuckyGiftCfg m_config;
  net::CSNotifyLuckyGiftData m_data;
};

}  // namespace TzGame
