// The window of the fireworks: what they can bring, how many the whole server has set off, and setting off one or many.
#pragma once

#include "GameLogic/common/activity/RewardStrip.h"
#include "UI/festival/Fireworks.ui.h"

namespace TzGame {

class FireworksUI : public FireworksUI_tpl {
 private:
  void OnCreate() override;

  void Fill();
  void FillCosts();
  void FillStages();
  void FillPool();
  void ChooseStage(uint32_t stage);
  void SetOff(uint32_t count);
  void ShowPrizes(const net::CSBootyAwardList& prizes);

  uint32_t m_stage = 1;     // whose goals are shown
  uint32_t m_litCount = 1;  // by the latest request
  Cells<RewardCell> m_poolLines[3];
};

}  // namespace TzGame
