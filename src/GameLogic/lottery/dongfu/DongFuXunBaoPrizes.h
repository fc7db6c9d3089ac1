// The prizes of the cave hunt: choosing the final prize of the round, and a view of all that its cells hold.
#pragma once

#include "GameLogic/ui/Cells.h"
#include "GameProto/net/CSCaveTreasurePoolCfgEntry.h"
#include "UI/lottery/DongFuXunBao.ui.h"

namespace TzGame {

class FinalRewardItem : public FinalRewardItem_tpl {
 public:
  void SetValue(const net::CSCaveTreasurePoolCfgEntry& prize, bool isChosen, const Delegate<void()>& pick);
};

class DongFuXunBaoFinalAwardChooseUI : public DongFuXunBaoFinalAwardChooseUI_tpl {
 private:
  void OnCreate() override;
  void Fill();
  void Confirm();

  Cells<FinalRewardItem> m_prizes;
  uint32_t m_chosenId = 0;  // 0: nothing has been picked here yet
};

class PreviewRewardItem : public PreviewRewardItem_tpl {
 public:
  void SetValue(const net::CSCaveTreasurePoolCfgEntry& pool);
};

class DongFuXunBaoAwardPreViewUI : public DongFuXunBaoAwardPreViewUI_tpl {
 private:
  void OnCreate() override;

  Cells<PreviewRewardItem> m_pools;
};

}  // namespace TzGame
