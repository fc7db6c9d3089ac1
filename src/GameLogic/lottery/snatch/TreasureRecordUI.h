// The records of the snatch lottery: the role's own entries, and the drawn rounds of all servers.
#pragma once

#include <optional>

#include "GameLogic/ui/RecycledCells.h"
#include "GameLogic/ui/SwitchPageMgr.h"
#include "GameProto/net/CsDuoBaoPlayerRecordEntry.h"
#include "GameProto/net/CsDuoBaoRecordEntry.h"
#include "UI/lottery/SnatchTreasure.ui.h"

namespace TzGame {

enum class TreasureRecordType { MyTreasureRecordType = 0, AllSvrTreasureRecordType = 1 };

class TreasureRecordPageItem : public TreasureRecordPageItem_tpl {
 public:
  void SetMyValue(const net::CsDuoBaoPlayerRecordEntry& entry);
  void SetSvrValue(const net::CsDuoBaoRecordEntry& entry);

 private:
  void SetRoundInfo(uint32_t cellId, uint32_t round);
};

class TreasureRecordPageUI : public TreasureRecordPageUI_tpl {
 private:
  void OnPageShowed(int oldShowType, int newShowType) override;

  // They share a scroll view, which one of them fills at a time.
  RecycledCells<TreasureRecordPageItem> m_rows;
};

class TreasureRecordUI : public TreasureRecordUI_tpl {
 private:
  void OnCreate() override;

  std::optional<SwitchPageMgr> m_switchPageMgr;
};

}  // namespace TzGame
