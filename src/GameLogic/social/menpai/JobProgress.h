// The bar of a job that takes its time, with the time that is left.
#pragma once

#include "GameLogic/app/TimeUtil.h"
#include "UI/social/MenPaiPage.ui.h"

namespace TzGame {

class JobProgress : public JobProgress_tpl {
 public:
  // As of now; whoever shows it calls this every second.
  void Fill(uint32_t startTime, uint32_t seconds, TimeUtil::LeadingZeroUnits zeroUnits);
};

}  // namespace TzGame
