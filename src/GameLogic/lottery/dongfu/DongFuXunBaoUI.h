// The cave with its cells: one of them hides the final prize, and behind that the next level begins.
#pragma once

#include "GameLogic/ui/Cells.h"
#include "GameProto/net/CSCaveTreasurePoolDataEntry.h"
#include "UI/lottery/DongFuXunBao.ui.h"

namespace TzGame {

class DongFuXunBaoItem : public DongFuXunBaoItem_tpl {
 public:
  void SetValue(int cellId);

 private:
  void OnCreate() override;
  void ShowOpened(const net::CSCaveTreasurePoolDataEntry& cell);
  void RefreshBombEffect(bool isPlayed);
  void OnTap() const;

  int m_cellId = 0;
  Ref<SceneObject> m_wayDown;  // its effect, made once
};

class DongFuXunBaoUI : public DongFuXunBaoUI_tpl {
 private:
  void OnCreate() override;
  void BindButtons();
  void Fill();
  void FillOpenings();
  void FillFinalPrize();

  Cells<DongFuXunBaoItem> m_cells;
};

}  // namespace TzGame
