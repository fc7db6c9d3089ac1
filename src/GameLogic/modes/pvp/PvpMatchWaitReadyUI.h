// The players of a match that has been found, until all have confirmed it or it lapses.
#pragma once

#include "GameLogic/modes/pvp/PvpMatchPlayerData.h"
#include "GameLogic/ui/Cells.h"
#include "UI/modes/pvp/PvpMain.ui.h"

namespace TzGame {

class PvpMatchWaitReadyUIHeadItem : public PvpMatchWaitReadyUIHeadItem_tpl {
 public:
  void SetValue(const PvpMatchPlayerData& player);
};

class PvpMatchWaitReadyUI : public PvpMatchWaitReadyUI_tpl {
 public:
  bool IsFixedUI() const override { return true; }

 private:
  void OnCreate() override;
  void Fill();
  void ShowTimeLeft();

  Cells<PvpMatchWaitReadyUIHeadItem> m_headList;
};

}  // namespace TzGame
