// Counts the fighting power up to its new value, and closes two seconds after it first did, also while a battle's
// result has stopped game time.
#pragma once

#include "UI/common/Tips.ui.h"

namespace TzGame {

class FightChangeUI : public FightChangeUI_tpl {
 public:
  UIWindowType GetWindowType() const override { return UIWindowType::WindowTop; }
  ModalType GetModalType() const override { return ModalType::NoneType; }

  void ShowFight(float oldFight, float newFight);

 private:
  void UpdateFight(float fight);
  void PopNumber();

  GameTimer m_closeTimer;
  TweenId m_countTween = 0;
  TweenId m_popTween = 0;
};

}  // namespace TzGame
