// The mailbox: a row for each mail, and a button that takes all attachments.
#pragma once

#include "GameLogic/ui/RecycledCells.h"
#include "GameProto/net/CSMailListData.h"
#include "UI/social/Mail.ui.h"

namespace TzGame {

class MailItem : public MailItem_tpl {
 public:
  void RefreshData(const net::CSMailListData& mail);
};

class MailUI : public MailUI_tpl {
 private:
  void OnCreate() override;
  void Fill();

  RecycledCells<MailItem> m_rows;
};

}  // namespace TzGame
