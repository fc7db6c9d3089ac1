// The result of a chapter that a team has played: it also lists the players with their damage, one's own row first.
#pragma once

#include "GameLogic/battle/windows/BattleResultUI.h"
#include "UI/battle/BattleResultUIMulti.ui.h"

namespace net {
struct CSFinChapterStatDataEntry;
}

namespace TzGame {

class BattleResultPlayerItem : public BattleResultPlayerItem_tpl {
 public:
  void Init(const net::CSFinChapterStatDataEntry& player, int maxDamage);
};

class BattleResultUIMulti : public BattleResultUIMulti_tpl {
  void OnInit(const net::CSFinChapterRes& result) override;

  Cells<BattleResultPlayerItem> m_items;
};

}  // namespace TzGame
