// The player chooses a prize for each box, one type of boxes after the other.
#pragma once

#include "GameLogic/lottery/timeluck/TimeLuckActData.h"
#include "GameLogic/ui/Cells.h"
#include "GameLogic/ui/SwitchTabItem.h"
#include "GameProto/net/TimeLuckActAwardType.h"
#include "UI/lottery/TimeLuck.ui.h"

namespace TzGame {

class TimeLuckActRewardSelectUI : public TimeLuckActRewardSelectUI_tpl {
 private:
  void OnCreate() override;

  void ShowType(net::TimeLuckActAwardType type, size_t box = 0);
  void ShowNextBox();
  void FillSureButton();
  void SendAndClose();

  TimeLuckActData::Choices m_choices;  // sent when the window closes
  net::TimeLuckActAwardType m_type{};
  Cells<SheetTab> m_tabs;
};

}  // namespace TzGame
