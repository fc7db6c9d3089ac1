// A card for money that gives something on each of its days; on some the player chooses what.
#pragma once

#include "GameLogic/common/activity/PickSlot.h"
#include "GameProto/net/CSNotifyLuckyWeekCardCfg.h"
#include "GameProto/net/CSNotifyLuckyWeekCardData.h"

namespace TzGame {

class LuckyWeekCardData {
 public:
  void Update(const net::CSNotifyLuckyWeekCardCfg& config) { m_config = config; }
  void Update(const net::CSNotifyLuckyWeekCardData& data) { m_data = data; }

  // It has an end of its own, and no activity.
  bool CheckLuckyWeekCardCanOpen() const;
  int EndTime() const { return m_data.ActEndTime; }

  const net::CSNotifyLuckyWeekCardCfg& Config() const { return m_config; }
  // A slot's id is its day.
  std::vector<PickSlot> Days() const;
  bool IsBuy() const { return m_data.IsBuyWeekCard != 0; }
  int NowDay() const { return m_data.NowDay; }
  // Its day has come, and it was not taken yet.
  bool CheckLuckyWeekCardCanTakeAward(int day) const;
  bool CheckLuckyWeekCardHasTaked(int day) const;

 private:
  net::CSNotifyLuckyWeekCardCfg m_config;
  net::CSNotifyLuckyWeekCardData m_data;
};

}  // namespace TzGame
