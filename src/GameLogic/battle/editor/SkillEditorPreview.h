// The skill editor's battle of one actor, and the buttons that let it play a skill.
#pragma once

#include "BattleCore/kernel/start/StartLevelParam.h"

namespace TzGame {

class SkillEditorPreview {
 public:
  // Replaces the running battle. The game logic must have been started as the skill editor.
  void Start(const BattleCore::SkillEditorRunParam& param);
  // Draws its buttons among the debug windows.
  void Draw() const;

  static void OnSkillBtnClick(int skillDispId);
  static void PlaySkill(uint32_t skillId);

 private:
  int m_skillDispId = 0;
  int m_nextSkillId = 0;
};

}  // namespace TzGame
