// The network delay, for the battle's screen: `m_itemPing =PingNodeUI`.
#pragma once

#include "UI/battle/PingNodeUI.ui.h"

namespace TzGame {

class PingNodeUI : public PingNodeUI_tpl {
 public:
  void SetValue(int pingMs, bool isWifi);
};

}  // namespace TzGame
