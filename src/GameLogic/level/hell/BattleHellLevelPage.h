// On the HUD of a hell stage whose gates are open: at the screen's edge, an icon and an arrow for each gate that is out
// of view. Outside hell it does nothing.
#pragma once

#include "GameLogic/level/stage/LevelMapCreater.h"
#include "UI/level/HellPages.ui.h"

namespace TzGame {

class BattleHellLevelPage : public BattleHellLevelPage_tpl {
 public:
  // Whenever the gates have opened.
  void Init();

 private:
  void OnVisible() override;
  void OnHidden() override { GameTimerMgr::Instance().DestroyTimer(m_gameTimer); }

  void RefreshIconShow();
  const auto& MarkOf(Gate gate) const {
    return gate == Gate::Left ? m_itemLeft : gate == Gate::Right ? m_itemRight : m_itemFront;
  }

  GameTimer m_gameTimer;
};

}  // namespace TzGame
