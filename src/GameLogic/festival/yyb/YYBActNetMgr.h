// The gift for visiting the page of the app store from which this build came. Only that store's channel has it.
#pragma once

#include <string>

#include "GameLogic/app/DataCenterModule.h"
#include "GameProto/net/CSBootyAwardList.h"
#include "GameProto/net/StoreGiftOp.h"
#include "GameProto/net/StoreGiftState.h"

namespace TzGame {

class YYBActNetMgr : public DataCenterModule<YYBActNetMgr> {
 public:
  void Init() override;
  // Asks for the gift, on its channel alone.
  void OnLoginData() override;
  void OnRoleLogout() override { m_state = {}; }

  static void ReqGetYYBAward(net::StoreGiftOp op);

  bool IsYYBActOpen() const { return m_state.isOpen; }
  net::StoreGiftState ActState() const { return m_state.gift; }
  const net::CSBootyAwardList& YYBActAwardList() const { return m_state.awards; }
  const std::string& Url() const { return m_state.url; }
  // How long a visitor stays on the page before he can claim.
  uint32_t DelayTime() const { return m_state.staySeconds; }

 private:
  struct State {
    bool isOpen = false;
    net::StoreGiftState gift{};
    net::CSBootyAwardList awards;
    std::string url;
    uint32_t staySeconds = 0;
  };

  State m_state;
};

}  // namespace TzGame
