// One actor's global cooldowns: after a repeat rule has fired, the rules of all skills in its group pause.
#pragma once

#include <vector>

#include "QorFixLib/FP.h"

namespace BattleCore {

class SkillGCDMgr {
 public:
  bool IsInGCD(uint32_t groupId, FP now) const;
  // A group without a row in the table never pauses.
  void RecordGCD(uint32_t groupId, FP now);

 private:
  struct GCDData {
    uint32_t GroupID;
    FP CDTime;
    FP LastCastTime;
  };

  std::vector<GCDData> m_gcdDatas;
};

}  // namespace BattleCore
