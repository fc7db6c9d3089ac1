// The rewards that the reward window announces, one after another.
#pragma once

#include <deque>

#include "GameLogic/app/DataCenterModule.h"
#include "GameProto/net/CSBootyAwardList.h"

namespace TzGame {

class RewardQueue : public DataCenterModule<RewardQueue> {
 public:
  // Shown at once when nothing keeps it back.
  void Add(const net::CSBootyAwardList& rewards);
  // What has opened since may lie over the window.
  static void BringToFront();

  void OnUpdate() override { ShowNext(); }
  void OnRoleLogout() override;

 private:
  void ShowNext();

  std::deque<net::CSBootyAwardList> m_rewards;
  bool m_isFirstShown = false;
};

}  // namespace TzGame
