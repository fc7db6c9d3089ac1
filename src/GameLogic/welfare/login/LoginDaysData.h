// A reward for each day of a festival on which the role logs in. The spring festival's week card works the same way, on
// messages of its own.
#pragma once

#include <map>
#include <vector>

#include "GameLogic/common/activity/Claiming.h"

namespace net {
struct CSNotifyFestivalSignActCfg;
struct CSNotifyFestivalSignActData;
struct CSNotifyXinChunWeekCardCfg;
struct CSNotifyXinChunWeekCardData;
}  // namespace net

namespace TzGame {

struct LoginDay {
  uint32_t day = 0;
  std::string title;  // the week card has none
  net::CSBootyAwardList awards;
};

class LoginDaysData {
 public:
  explicit LoginDaysData(ResDef::ActivityType activity) : m_activity(activity) {}
  ResDef::ActivityType Activity() const { return m_activity; }

  void Update(const net::CSNotifyFestivalSignActCfg& config);
  void Update(const net::CSNotifyFestivalSignActData& data);
  void Update(const net::CSNotifyXinChunWeekCardCfg& config);
  void Update(const net::CSNotifyXinChunWeekCardData& data);

  // In their order.
  const std::vector<LoginDay>& Days() const { return m_days; }
  // One of which the server has told nothing has not come yet.
  ClaimState StateOf(uint32_t day) const;

  // For the red point.
  bool IsNeedFestivalSignRed() const;

 private:
  void KeepStates(const auto& entries);

  ResDef::ActivityType m_activity;
  std::vector<LoginDay> m_days;
  std::map<uint32_t, ClaimState> m_states;
};

}  // namespace TzGame
