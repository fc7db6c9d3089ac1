// The state of meridians.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/BaseLogicSys.h"

namespace ResDef {
struct JingMaiChengHaoConfig;
}

namespace TzGame {

class JingMaiSys : public BaseLogicSys<JingMaiSys> {
 public:
  bool ChckJingMaiRed() const { return false; }
  const ResDef::JingMaiChengHaoConfig* GetCurChengHao() const { return nullptr; }
};

}  // namespace TzGame
