// Who has fought the role for a seat, and how it ended.
#pragma once

#include "GameLogic/ui/RecycledCells.h"
#include "UI/modes/xianyuan/XianYuanDialogs.ui.h"

namespace net {
struct CSGetXianYuanRecordRes;
struct CSXianYuanBattleRecordEntry;
}  // namespace net

namespace TzGame {

class RecordItem : public RecordItem_tpl {
 public:
  void Refresh(const net::CSXianYuanBattleRecordEntry& entry);
};

class XianYuanRecordUI : public XianYuanRecordUI_tpl {
  void OnCreate() override;
  void Refresh(const net::CSGetXianYuanRecordRes& data);

  RecycledCells<RecordItem> m_rows;
};

}  // namespace TzGame
