// The state of the sect.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include <cstdint>
#include <string>

#include "GameLogic/app/DataCenterModule.h"

namespace TzGame {

class MenPaiDataMgr : public DataCenterModule<MenPaiDataMgr> {
 public:
  std::string GetCurMenPaiName() const { return {}; }
  // The role's sect contribution.
  uint32_t GetCurMenPaiGongXian() const { return 0; }
  bool CheckShuangXiuRedPoint() const { return false; }
};

}  // namespace TzGame
