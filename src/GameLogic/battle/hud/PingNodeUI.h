// The delay of the network, in the colours that the table PingConfig gives its range.
#pragma once

#include "UI/battle/BattleMainUI.ui.h"

namespace ResDef {
struct PingConfig;
}

namespace TzGame {

namespace PingCfgMgr {
// The first range that holds the delay, or else the one that reaches highest; null for an empty table.
const ResDef::PingConfig* GetConfig(int pingMs);
}  // namespace PingCfgMgr

class PingNodeUI : public PingNodeUI_tpl {
 public:
  void SetValue(int pingMs, bool isWifi);
};

}  // namespace TzGame
