// The sect's leader offers to guide a practice, for a price.
#pragma once

#include "UI/social/NpcWindows.ui.h"

namespace TzGame {

class MenPaiNpcTeachUI : public MenPaiNpcTeachUI_tpl {
 private:
  void OnCreate() override;
  void Teach();
};

}  // namespace TzGame
