// The page on which the mount or the wings are put on, raised, and led through a breakthrough.
#pragma once

#include "UI/common/WornGrowth.ui.h"

namespace TzGame {

class WornLevelPage : public WornLevelPage_tpl {
 protected:
  void OnCreate() override;
  void Fill() override;
};

}  // namespace TzGame
