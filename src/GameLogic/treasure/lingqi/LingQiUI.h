// The window of spirit artefacts: one at a time with its holes, and the pages about it.
#pragma once

#include "UI/treasure/LingQi.ui.h"

namespace TzGame {

class LingQiPatternWidget;

class LingQiUI : public LingQiUI_tpl {
 private:
  void OnCreate() override;
  void Fill();
  // Steps on from the last to the first, and back.
  uint32_t Neighbour(int direction) const;

  uint32_t m_curLingQiID = 0;
  std::vector<LingQiPatternWidget*> m_patterns;
};

}  // namespace TzGame
