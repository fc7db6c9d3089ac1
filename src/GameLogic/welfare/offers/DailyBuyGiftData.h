// A gift for money that changes each day of a festival.
#pragma once

#include "GameProto/net/CSNotifyDailyBuyActData.h"

namespace TzGame {

class DailyBuyGiftData {
 public:
  void Update(const net::CSNotifyDailyBuyActData& data) { m_data = data; }

  bool CheckDailyBuyGiftOpen() const;
  // All 0 until the server has told.
  const net::CSNotifyDailyBuyActData* GetDailyBuyActData() const { return &m_data; }

 private:
  net::CSNotifyDailyBuyActData m_data;
};

}  // namespace TzGame
