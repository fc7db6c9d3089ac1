// The state of privileges and the VIP page.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/BaseLogicSys.h"

namespace net {
struct CSNotifyVipServiceCfg;
}  // namespace net

namespace TzGame {

class SuperVipDataMgr : public BaseLogicSys<SuperVipDataMgr> {
 public:
  const net::CSNotifyVipServiceCfg* CurVipCfg() const { return nullptr; }
};

}  // namespace TzGame
