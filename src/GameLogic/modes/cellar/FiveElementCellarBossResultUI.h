// What a fight against a cellar boss has brought. Leaving it leads back into the cellar.
#pragma once

#include "UI/modes/cellar/FiveElementCellarBossResultUI.ui.h"

namespace TzGame {

class FiveElementCellarBossResultUI : public FiveElementCellarBossResultUI_tpl {
  void Fill(const net::CSFinChapterRes& result) override;
};

}  // namespace TzGame
