// The skills with which a hell chapter begins.
#pragma once

#include "UI/level/HellLevelLearnSkillUI.ui.h"

namespace TzGame {

class HellLevelLearnSkillUI : public HellLevelLearnSkillUI_tpl {
  int ReRollPriceId() const override;
  std::optional<int> SecondsToChoose() const override;
  void SendReRoll(uint32_t eventGid) const override;
  void SendConfirm(uint32_t eventGid) const override;
};

}  // namespace TzGame
