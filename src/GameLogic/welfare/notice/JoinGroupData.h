// The players' group outside the game, which the welfare centre names.
#pragma once

#include "GameProto/net/CSNotifyJoinGroupActCfg.h"
#include "GameProto/net/CSNotifyJoinGroupActData.h"

namespace TzGame {

class JoinGroupData {
 public:
  void Update(const net::CSNotifyJoinGroupActCfg& config) { m_group = config.QQ; }
  void Update(const net::CSNotifyJoinGroupActData& data) { m_isUnseen = data.IsClick == 0; }

  const std::string& JoinQQGroupString() const { return m_group; }
  // True until the player has opened the page.
  bool ShowJoinQQGroupRed() const { return m_isUnseen; }

 private:
  std::string m_group;
  bool m_isUnseen = false;
};

}  // namespace TzGame
