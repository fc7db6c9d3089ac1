// After a death in a match between players, which goes on meanwhile: a free relive, or one for diamonds.
#pragma once

#include "UI/battle/Relive.ui.h"

namespace TzGame {

class ReliveUIPvp : public ReliveUIPvp_tpl {
 public:
  bool IsFixedUI() const override { return true; }

 private:
  void OnCreate() override;
  void ShowLeftTime(int seconds);

  int m_leftTime = 0;
};

}  // namespace TzGame
