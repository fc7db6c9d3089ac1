// The page on which the mount or the wings are awakened.
#pragma once

#include "UI/common/WornGrowth.ui.h"

namespace TzGame {

class WornAwakePage : public WornAwakePage_tpl {
  void OnCreate() override;
  void Fill() override;
};

}  // namespace TzGame
