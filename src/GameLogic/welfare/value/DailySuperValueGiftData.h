// The daily value gift: a free bundle each day, and another for money.
#pragma once

#include <optional>

#include "GameProto/net/CSNotifyDailySuperValueGiftCfg.h"
#include "GameProto/net/CSNotifyDailySuperValueGiftData.h"

namespace TzGame {

class DailySuperValueGiftData {
 public:
  void Update(const net::CSNotifyDailySuperValueGiftCfg& config) { m_config = config; }
  void Update(const net::CSNotifyDailySuperValueGiftData& data) { m_data = data; }

  // Empty until the server has told of it.
  const std::optional<net::CSNotifyDailySuperValueGiftCfg>& DailySuperValueGiftCfg() const { return m_config; }
  bool CanTakeFree() const { return m_data && m_data->IsAwardFreeBooty == 0; }
  int TodayBuyNum() const { return m_data ? m_data->TodayBuyNum : 0; }

  // No more can be bought today.
  bool CheckReceiveBuyGift() const { return m_data && m_config && m_data->TodayBuyNum >= m_config->DailyLimitBuyCnt; }
  // For the red point.
  bool CheckDailySuperValueGiftRed() const;

 private:
  std::optional<net::CSNotifyDailySuperValueGiftCfg> m_config;
  std::optional<net::CSNotifyDailySuperValueGiftData> m_data;
};

}  // namespace TzGame
