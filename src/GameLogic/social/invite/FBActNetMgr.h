// The tasks that the player does through the platform's SDK: sharing the game, praising it and inviting friends. The
// SDK tells what was done, which is reported to the server; the server tells the rewards and what has been taken.
// IWeChatShareActUI::RefreshWeChatShareActUI follows every change.
#pragma once

#include <map>
#include <vector>

#include "GameLogic/app/DataCenterModule.h"
#include "GameProto/net/CSBootyAwardList.h"

class JsonValue;
namespace net {
struct CSShareActConfig;
}

namespace TzGame {

enum class FBActType : uint8_t { All, Share, ThumbUp, Invite };
enum class FBActStatus : int32_t { UnFinished, UnCollected, HaveCollected };
enum class FBActOp : uint8_t { Done = 1, Collect };

struct FBActBean {
  FBActType Type{};
  FBActStatus Status{};
};

class FBActNetMgr : public DataCenterModule<FBActNetMgr> {
 public:
  void Init() override;
  void OnRoleLogout() override { m_state = {}; }

  void ReqFBActStatus(FBActType type, FBActOp op);

  bool IsFBActOpen() const { return m_state.isOpen; }
  // Whether the share window may show its QR code.
  bool IsShowQR() const { return m_state.showsQr; }
  // Empty for a task without rewards.
  net::CSBootyAwardList GetFBActAwardListByType(FBActType type) const;
  // In the order in which the tasks were first told.
  const std::vector<FBActBean>& GetFBActBeanList() const { return m_state.beans; }
  // Only sharing lights it.
  bool HaveRedNode() const;

 private:
  struct State {
    bool isOpen = false;
    bool showsQr = false;
    std::map<FBActType, net::CSBootyAwardList> awards;
    std::vector<FBActBean> beans;
  };

  void TakeConfig(const net::CSShareActConfig& config);
  void OnFBShareAndThumbUpAction(const std::string& message);
  void ReadReport(const JsonValue& report);
  void SetStatus(FBActType type, FBActStatus status);

  State m_state;
};

}  // namespace TzGame
