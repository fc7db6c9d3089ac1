// The tasks that the player does through the platform's SDK: sharing the game, praising it and inviting friends. The
// SDK tells what was done, which is reported to the server; the server tells the rewards and what has been taken.
// IWeChatShareActUI::RefreshWeChatShareActUI follows every change.
#pragma once

#include <map>
#include <vector>

#include "GameLogic/app/DataCenterModule.h"
#include "GameProto/net/CSBootyAwardList.h"
#include "GameProto/net/FBActOp.h"
#include "GameProto/net/FBActStatus.h"
#include "GameProto/net/FBActType.h"

class JsonValue;
namespace net {
struct CSShareActConfig;
}

namespace TzGame {

struct FBActBean {
  net::FBActType Type{};
  net::FBActStatus Status{};
};

class FBActNetMgr : public DataCenterModule<FBActNetMgr> {
 public:
  void Init() override;
  void OnRoleLogout() override { m_state = {}; }

  void ReqFBActStatus(net::FBActType type, net::FBActOp op);

  bool IsFBActOpen() const { return m_state.isOpen; }
  // Whether the share window may show its QR code.
  bool IsShowQR() const { return m_state.showsQr; }
  // Empty for a task without rewards.
  net::CSBootyAwardList GetFBActAwardListByType(net::FBActType type) const;
  // In the order in which the tasks were first told.
  const std::vector<FBActBean>& GetFBActBeanList() const { return m_state.beans; }
  // Only sharing lights it.
  bool HaveRedNode() const;

 private:
  struct State {
    bool isOpen = false;
    bool showsQr = false;
    std::map<net::FBActType, net::CSBootyAwardList> awards;
    std::vector<FBActBean> beans;
  };

  void TakeConfig(const net::CSShareActConfig& config);
  void OnFBShareAndThumbUpAction(const std::string& message);
  void ReadReport(const JsonValue& report);
  void SetStatus(net::FBActType type, net::FBActStatus status);

  State m_state;
};

}  // namespace TzGame
