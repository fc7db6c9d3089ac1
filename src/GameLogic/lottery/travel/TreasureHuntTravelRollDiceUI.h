// The dice of a roll: they tumble, show their faces and go. The marker moves once it is closed.
#pragma once

#include "GameLogic/ui/Cells.h"
#include "GameProto/net/CSTreasureHuntRollDiceRes.h"
#include "UI/lottery/TreasureHuntTravel.ui.h"

namespace TzGame {

class TravelDie : public TravelDie_tpl {
 public:
  // The further dice follow a little later.
  void Roll(int index);
  void ShowFace(int point);

 private:
  void OnUpdate() override;

  bool m_isRolling = false;
  float m_secondsSinceTurn = 0;
  int m_shownPoint = 1;
};

class TreasureHuntTravelRollDiceUI : public TreasureHuntTravelRollDiceUI_tpl {
 public:
  ModalType GetModalType() const override { return ModalType::TransparentType; }

  void Init(const net::CSTreasureHuntRollDiceRes& roll);

 private:
  void OnCreate() override;
  void OnDestroy() override;
  void OnAnimEnd();

  std::vector<int> m_points;
  Cells<TravelDie> m_dice;
  GameTimer m_timer;
};

}  // namespace TzGame
