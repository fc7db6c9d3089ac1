// A log whose newest line is the last: after each change it slides there, until the player touches it.
#pragma once

#include <string>
#include <vector>

#include "Engine/Frame/Tween.h"
#include "GameLogic/ui/Cells.h"
#include "UI/social/MenPaiPage.ui.h"

namespace TzGame {

class MenPaiMainUIMsgItem : public MenPaiMainUIMsgItem_tpl {
 public:
  void SetText(const std::string& text) { m_text.text(text); }
};

class SlidingLog : public SlidingLog_tpl {
 public:
  void Fill(const std::vector<std::string>& lines);

 private:
  void OnCreate() override;

  Cells<MenPaiMainUIMsgItem> m_lines;
  Engine::TweenId m_slide = 0;
};

}  // namespace TzGame
