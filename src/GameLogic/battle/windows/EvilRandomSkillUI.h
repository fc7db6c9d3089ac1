// The evil spirit's bargain: one skill at a price in health.
#pragma once

#include "UI/battle/Encounters.ui.h"

namespace TzGame {

class EvilRandomSkillUI : public EvilRandomSkillUI_tpl {
 public:
  void Init(uint32_t gid, int skillId);

 private:
  void OnCreate() override;
};

}  // namespace TzGame
