// The reward for binding the account to the platform's, once for each role. The host binds it.
#pragma once

#include "GameLogic/app/DataCenterModule.h"
#include "GameProto/net/AccountActivityMessages.h"

namespace TzGame {

class BindAccountActNetMgr : public DataCenterModule<BindAccountActNetMgr> {
 public:
  void Init() override;
  void OnRoleLogout() override { m_state = {}; }

  const net::CSBootyAwardList& BindActAwardList() const { return m_state.config.BootyLists; }
  bool IsBindActOpen() const { return m_state.config.IsOpen == 1; }
  int GetAwardTime() const { return m_state.awardTime; }
  bool IsGetAwasrd() const { return GetAwardTime() > 0; }
  // In this run. It belongs to the account, so a logout of the role leaves it.
  bool BindSuccess() const { return m_bindSuccess; }

 private:
  struct State {
    net::CSNotifyAccountBindActCfg config;
    int awardTime = 0;  // of the server; 0 until it has been given
  };

  State m_state;
  bool m_bindSuccess = false;
};

}  // namespace TzGame
