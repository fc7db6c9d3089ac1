// The sect's tasks, of which one runs at a time by the server's clock.
#pragma once

#include "GameLogic/ui/RecycledCells.h"
#include "UI/social/MenPaiWindows.ui.h"

namespace ResDef {
struct MenPaiTaskConfig;
}

namespace TzGame {

class MenPaiTaskUIItem : public MenPaiTaskUIItem_tpl {
 public:
  void InitItem(const ResDef::MenPaiTaskConfig* task);

 private:
  void OnCreate() override;
  void RefreshState();
  void OnClickStartBtn();

  const ResDef::MenPaiTaskConfig* m_task = nullptr;
};

class MenPaiTaskUI : public MenPaiTaskUI_tpl {
 private:
  void OnCreate() override;
  void Fill();

  RecycledCells<MenPaiTaskUIItem> m_rows;
};

}  // namespace TzGame
