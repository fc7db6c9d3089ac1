// Who has beaten which custom boss of late.
#pragma once

#include "GameLogic/ui/Cells.h"
#include "UI/modes/customboss/CustomBossWindows.ui.h"

namespace net {
struct CsCustomBossGlobalRecord;
}

namespace TzGame {

class CustomBossHistoryUIItem : public CustomBossHistoryUIItem_tpl {
 public:
  void Init(const net::CsCustomBossGlobalRecord& record);
};

class CustomBossHistoryUI : public CustomBossHistoryUI_tpl {
  void OnCreate() override;

  Cells<CustomBossHistoryUIItem> m_bossHistoryUiItems;
};

}  // namespace TzGame
