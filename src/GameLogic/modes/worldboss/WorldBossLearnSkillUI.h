// The skills with which the fights against the world boss, the custom boss, the cellar's and XianYuan's begin. Their
// modes differ in the price and the messages alone.
#pragma once

#include "UI/modes/worldboss/WorldBossLearnSkillUI.ui.h"

namespace TzGame {

class WorldBossLearnSkillUI : public WorldBossLearnSkillUI_tpl {
  int ReRollPriceId() const override;
  std::optional<int> SecondsToChoose() const override;
  void SendReRoll(uint32_t eventGid) const override;
  void SendConfirm(uint32_t eventGid) const override;
};

}  // namespace TzGame
