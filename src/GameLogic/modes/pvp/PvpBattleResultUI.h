// The outcome of a match: all its players by their places, and the player's own medal.
#pragma once

#include "GameLogic/ui/Cells.h"
#include "UI/modes/pvp/PvpBattle.ui.h"

namespace net {
struct CSPvpBattleFinRes;
struct PvpBattlePlayerStatisticData;
}  // namespace net

namespace TzGame {

class PvpBattleResultUIItem : public PvpBattleResultUIItem_tpl {
 public:
  void SetValue(const net::PvpBattlePlayerStatisticData& player);
};

class PvpBattleResultUI : public PvpBattleResultUI_tpl {
 public:
  ModalType GetModalType() const override { return ModalType::TransparentType; }
  // Closing it alone would strand the player in the battle.
  bool IsFixedUI() const override { return true; }

  void Init(const net::CSPvpBattleFinRes& result);

 private:
  void OnCreate() override;
  void Leave();

  Cells<PvpBattleResultUIItem> m_pvpBattleResultUIItems;
};

}  // namespace TzGame
