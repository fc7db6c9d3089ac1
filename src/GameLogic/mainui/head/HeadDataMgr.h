// The state of heads and frames.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/BaseLogicSys.h"

namespace TzGame {

class HeadDataMgr : public BaseLogicSys<HeadDataMgr> {
 public:
  void OnLoginData() {}
  bool HaveCanActiveIcon() const { return false; }
  bool HaveCanActiveFrame() const { return false; }
};

}  // namespace TzGame
