// The reward for reviewing the game in its store, once for each role.
#pragma once

#include "GameLogic/app/DataCenterModule.h"
#include "GameProto/net/AccountActivityMessages.h"

namespace TzGame {

class PingLunActNetMgr : public DataCenterModule<PingLunActNetMgr> {
 public:
  void Init() override;
  void OnRoleLogout() override { m_state = {}; }

  const net::CSBootyAwardList& PingLunActAwardList() const { return m_state.config.BootyLists; }
  bool IsPingLunActOpen() const { return m_state.config.IsOpen == 1; }
  uint32_t OpenLv() const { return m_state.config.OpenLv; }
  // For the current role's level.
  bool CheckPingLunActOpen() const;
  bool CanGetAward() const { return m_state.awardTime < 1; }
  int GetAwardTime() const { return m_state.awardTime; }

  // Nobody tells whether he has written anything, so the reward is asked for a while after the store has been.
  void AskForReview();

 private:
  struct State {
    net::CSNotifyPingLunActCfg config;
    int awardTime = 0;  // of the server; 0 until it has been given
  };

  State m_state;
};

}  // namespace TzGame
