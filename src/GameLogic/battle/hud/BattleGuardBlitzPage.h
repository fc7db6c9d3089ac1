// The time left and the score of a guard blitz.
#pragma once

#include "GameLogic/events/IShouWeiShanJiUI.h"
#include "UI/battle/BattleModePages.ui.h"

namespace TzGame {

class BattleGuardBlitzPage : public BattleGuardBlitzPage_tpl {
 public:
  // From the HUD's clock, which also ends the battle.
  void ShowLeftTime(const std::string& time) { m_textTime.text(time); }

 private:
  void OnCreate() override {
    AddUIEvent(IShouWeiShanJiUI::ShowGuardBlitzScoreChange, [this](int score) { m_textScore.number(score); });
  }
};

}  // namespace TzGame
