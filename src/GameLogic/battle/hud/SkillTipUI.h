// Explains an entry of the random-skill library for as long as its cell is held.
#pragma once

#include "GameLogic/battle/hud/SkillItem.h"

namespace TzGame {

class SkillTipUI : public SkillTipUI_tpl {
 public:
  UIWindowType GetWindowType() const override { return UIWindowType::WindowTop; }
  ModalType GetModalType() const override { return ModalType::NoneType; }

  void Init(int librarySkillId);
};

}  // namespace TzGame
