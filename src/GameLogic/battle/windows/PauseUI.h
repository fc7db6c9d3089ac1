// The pause: the skills learned in this chapter, the music's switch, going on and giving up.
#pragma once

#include "GameLogic/battle/windows/PauseUISkillItem.h"
#include "GameLogic/ui/Cells.h"
#include "UI/battle/Pause.ui.h"

namespace TzGame {

class PauseUI : public PauseUI_tpl {
  void OnCreate() override;

  void ShowSkills();
  void ShowMusicSwitch(bool isOn);
  void OnToggleMusicChange(bool isOn);

  Cells<PauseUISkillItem> m_skillItemList;
};

}  // namespace TzGame
