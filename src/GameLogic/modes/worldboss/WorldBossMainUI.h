// The world boss: how much is left of it, what others have done to it, and the way into the fight.
#pragma once

#include "GameLogic/ui/Cells.h"
#include "UI/modes/worldboss/WorldBossMainUI.ui.h"

namespace TzGame {

class WorldBossBattleInfo : public WorldBossBattleInfo_tpl {
 public:
  void SetValue(const std::string& text) { m_textInfo.text(text); }
};

class WorldBossMainUI : public WorldBossMainUI_tpl {
  void OnCreate() override;

  void Refresh();
  void ShowHealth();
  void ShowTime();
  void ShowNews();
  void OnClickFightBtn();

  bool m_isOpenActivity = false;
  Cells<WorldBossBattleInfo> m_worldBossBattleInfos;
};

}  // namespace TzGame
