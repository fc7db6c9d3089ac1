// The choice of a skill while the fight goes on, in matches and in the secret realm: three reels, each of which stops
// on a skill that is offered.
#pragma once

#include "GameLogic/battle/hud/SkillItem.h"
#include "GameLogic/ui/Cells.h"
#include "UI/modes/pvp/PvpBattle.ui.h"

namespace net {
struct CSLevelEventData;
}

namespace TzGame {

class PvpSkillReel : public PvpSkillReel_tpl {
 public:
  // The other cells that run through are decoration.
  void Spin(int skillId, float seconds, const Delegate<void()>& onStopped, const Delegate<void()>& onPicked);

 private:
  Cells<SkillItem> m_cells;
};

class PvpLevelUpRandomSkillUI : public PvpLevelUpRandomSkillUI_tpl {
 public:
  ModalType GetModalType() const override { return ModalType::NoneType; }
  bool IsFixedUI() const override { return true; }

  // In place of the offer that is shown. One without three skills closes the window, and the next offer follows.
  void Init(const net::CSLevelEventData& offer);

 private:
  void OnCreate() override;
  void OnDestroy() override { StopSound(); }

  void OnReelStopped();
  void OnClickSkill(int skillId) const;
  void StopSound();

  uint32_t m_gid = 0;
  int m_animFinishCount = 0;
  uint32_t m_loopSound = 0;
};

}  // namespace TzGame
