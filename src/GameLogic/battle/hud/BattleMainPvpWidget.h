// A match between players on the HUD: one's own kills and deaths, the ranking, and the news of killing streaks.
#pragma once

#include "GameLogic/battle/flow/BattlePvpPlayer.h"
#include "GameLogic/ui/Cells.h"
#include "UI/battle/BattleModePages.ui.h"

namespace BattleCore {
struct BattlePvpPlayerInfo;
}

namespace TzGame {

class BattleMainPvpRankItem : public BattleMainPvpRankItem_tpl {
 public:
  void SetValue(const BattlePvpPlayer& player, int index);
};

class BattleMainPvpWidget : public BattleMainPvpWidget_tpl {
 private:
  void OnCreate() override;
  void ReadPlayers();
  void HandBattlePvpPlayerInfo(const BattleCore::BattlePvpPlayerInfo& info);
  void SetPvpBroadcast(const BattlePvpPlayer& player);
  void SetOpen(bool isOpen);
  void Fill();

  std::vector<BattlePvpPlayer> m_ranking;
  Cells<BattleMainPvpRankItem> m_rows;
  bool m_isOpen = false;  // folded, it shows the leader alone
  GameTimer m_broadcastTimer;
};

}  // namespace TzGame
