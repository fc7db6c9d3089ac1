// One cooldown, in battle time.
#pragma once

#include "QorFixLib/FP.h"

namespace BattleCore {

struct SkillCDInfo {
  // Negative once the cooldown is over.
  FP LeftTime(FP now) const { return m_cdTime - (now - m_startTime); }

  FP m_startTime;
  FP m_cdTime;
};

}  // namespace BattleCore
