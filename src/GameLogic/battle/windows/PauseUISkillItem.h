// A skill in the pause window or in an offer that is taken whole: with its name, and its tip on a long press.
#pragma once

#include "GameLogic/battle/hud/SkillItem.h"

namespace TzGame {

class PauseUISkillItem : public SkillItem {
 public:
  void Init(int skillId);
};

}  // namespace TzGame
