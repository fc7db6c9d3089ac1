// An encounter: somebody says something, and the player chooses one of two answers.
#pragma once

#include "UI/social/NpcWindows.ui.h"

namespace ResDef {
struct MenPaiQiYuConfig;
struct MenPaiQiYuOption;
}  // namespace ResDef

namespace TzGame {

class EncouterOptionBtn : public EncouterOptionBtn_tpl {
 public:
  void InitOptionBtn(const ResDef::MenPaiQiYuOption& option);
};

class MenPaiEncouterUI : public MenPaiEncouterUI_tpl {
 public:
  // The first that is open, or closes the window when none is left.
  void ShowEncouter();

 private:
  void OnCreate() override;
  void Fill(const ResDef::MenPaiQiYuConfig& encounter, size_t openCount);
  void Choose(uint32_t optionId);

  uint32_t m_shownId = 0;
};

}  // namespace TzGame
