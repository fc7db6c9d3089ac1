// One mail, with its attachment.
#pragma once

#include "GameLogic/common/items/EquipItem.h"
#include "GameLogic/ui/Cells.h"
#include "GameProto/net/CSMailData.h"
#include "UI/social/Mail.ui.h"

namespace TzGame {

// Shows a single mail passed to RefreshData; between calls it holds that mail's id and the cells
// for its rewards.
class MailContentUI : public MailContentUI_tpl {
 public:
  void RefreshData(const net::CSMailData& mail);

 private:
  void OnCreate() override;

  uint64_t m_mailId = 0;
  Cells<EquipItem> m_rewards;
};

}  // namespace TzGame
