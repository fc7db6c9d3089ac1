// The banner of the server's broadcasts: each scrolls across twice, and the banner closes when none is left.
#pragma once

#include <deque>
#include <string>

#include "UI/mainui/GameWorldTip.ui.h"

namespace net {
struct CSBroadcastNotifyRes;
}

namespace TzGame {

class GameWorldTip : public GameWorldTip_tpl {
 public:
  UIWindowType GetWindowType() const override { return UIWindowType::WindowTop; }
  ModalType GetModalType() const override { return ModalType::NoneType; }
  bool IsFixedUI() const override { return true; }
  bool IsCanClear() const override { return false; }

  void AddMessage(const net::CSBroadcastNotifyRes& msg);

 private:
  void OnUpdate() override;

  void StartPass();
  void MoveText(float x);

  std::deque<std::string> m_passes;  // the text of each pass to come, the running one first
  float m_wayLength = 0;
  double m_passStartTime = 0;
};

}  // namespace TzGame
