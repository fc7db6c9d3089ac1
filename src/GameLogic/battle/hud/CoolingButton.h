// A round button of the HUD with a cooldown, which it takes from the battle now and then and counts down by itself.
#pragma once

#include "UI/battle/BattleSkills.ui.h"

namespace BattleCore {
class ActorEntity;
}

namespace TzGame {

class CoolingButton : public CoolingButton_tpl {
 protected:
  // `shareLeft` is 0 for a skill that is ready.
  void ShowCooldown(float shareLeft, float fullSeconds);
  bool IsCooling() const { return m_goCD.shown(); }
  void OnUpdate() override;

  // Tells the player when a silence is the reason why not.
  static bool BuffsAllowSkills(const BattleCore::ActorEntity& hero);

 private:
  void DrawCooldown();

  float m_cdLeftTime = 0;
  float m_cdFullTime = 0;
};

}  // namespace TzGame
