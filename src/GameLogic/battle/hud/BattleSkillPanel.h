// The lower part of the HUD: the hero's MP, and all the buttons of his skills and transformations.
#pragma once

#include "UI/battle/BattleSkills.ui.h"

namespace TzGame {

class BattleSkillPanel : public BattleSkillPanel_tpl {
 private:
  void OnCreate() override;
  void RefreshSkillInfo();
  void RefreshBianShenInfo();
  void BianShenStart(uint32_t bianShenType, uint32_t actorId);
  void BianShenEnd();
};

}  // namespace TzGame
