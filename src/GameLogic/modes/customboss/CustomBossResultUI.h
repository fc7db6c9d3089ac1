// Whether a custom boss was beaten, and how hard he was.
#pragma once

#include "UI/modes/customboss/CustomBossResultUI.ui.h"

namespace TzGame {

class CustomBossResultUI : public CustomBossResultUI_tpl {
  void Fill(const net::CSFinChapterRes& result) override {
    ShowVerdict(result);
    ShowFigures(result.CustomBossHardPoint, result.CustomBossBestHardPoint);
  }
};

}  // namespace TzGame
