// What a fight against the world boss has brought.
#pragma once

#include "UI/modes/worldboss/WorldBossResultUI.ui.h"

namespace TzGame {

class WorldBossResultUI : public WorldBossResultUI_tpl {
  void Fill(const net::CSFinChapterRes& result) override {
    ShowDamage(result);
    ShowRewards(result.BootyAwardList);
  }
};

}  // namespace TzGame
