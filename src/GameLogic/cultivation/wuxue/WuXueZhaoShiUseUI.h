// Chooses the move of one slot: installs one, replaces the one that is there, or takes it out.
#pragma once

#include "GameLogic/cultivation/wuxue/WuXueItem.h"
#include "UI/cultivation/WuXueWindows.ui.h"

namespace TzGame {

class WuXueZhaoShiUseUI : public WuXueZhaoShiUseUI_tpl {
 public:
  void Init(net::WuXueInstallPos pos);

 private:
  void OnCreate() override;
  void Fill();
  void OnClickEquipBtn();
  // 0 for an empty slot.
  uint32_t InstalledId() const;

  net::WuXueInstallPos m_pos{};
  uint32_t m_chosenId = 0;
  Cells<WuXueItem> m_rows;
};

}  // namespace TzGame
