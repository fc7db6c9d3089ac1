// The window of spirit roots: the pool with the five that drink from it, and their souls.
#pragma once

#include "UI/treasure/LingGen.ui.h"

namespace TzGame {

class LingGenSysUI : public LingGenSysUI_tpl {
 private:
  void OnCreate() override;
  void Fill();
};

}  // namespace TzGame
