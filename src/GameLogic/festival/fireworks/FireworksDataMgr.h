// The state of fireworks.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/BaseLogicSys.h"

namespace TzGame {

class FireworksDataMgr : public BaseLogicSys<FireworksDataMgr> {
 public:
  void OnLoginData() {}

  bool CheckCanOperate() const { return false; }
};

}  // namespace TzGame
