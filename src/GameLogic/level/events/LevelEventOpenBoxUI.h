// The box that a stage leaves behind: the player takes one of its skills, and one more for an advert.
#pragma once

#include <span>

#include "GameLogic/battle/windows/NewLvUpSkillItem.h"
#include "UI/level/LevelEvents.ui.h"

namespace TzGame {

class LevelEventOpenBoxUI : public LevelEventOpenBoxUI_tpl {
 public:
  // Only a choice closes it.
  bool IsFixedUI() const override { return true; }
  void Init(uint32_t gid, int skillCnt, std::span<const int32_t> skillList);

 private:
  void OnCreate() override;
  void CheckUIClose();

  Cells<NewLvUpSkillItem> m_cards;
};

}  // namespace TzGame
