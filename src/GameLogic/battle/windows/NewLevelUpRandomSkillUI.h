// The level-up reel: a column of cards spins and stops on three skills, of which the player picks one.
#pragma once

#include "GameLogic/battle/windows/NewLvUpSkillItem.h"

namespace net {
struct CSLevelEventData;
}

namespace TzGame {

class NewLevelUpRandomSkillUI : public NewLevelUpRandomSkillUI_tpl {
 public:
  UIWindowType GetWindowType() const override { return UIWindowType::WindowTop; }
  bool IsFixedUI() const override { return true; }

  // In place of the offer that is shown. One without three skills closes the window.
  void Init(const net::CSLevelEventData& offer);

 private:
  void OnCreate() override;
  void OnDestroy() override { StopReel(); }

  void ShowSkillList(const net::CSLevelEventData& offer);
  void Spin();
  void StopReel();
  void CheckUIClose();

  Cells<NewLvUpSkillItem> m_cards;
  TweenId m_spinTween = 0;
  uint32_t m_loopSound = 0;
};

}  // namespace TzGame
