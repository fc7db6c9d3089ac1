// Shows a player in a battle as what he has turned into (BianShen), and tells the HUD. Every player has one.
#pragma once

#include "GameLogic/scene/actor/ActorCmpt.h"

namespace TzGame {

class GamePlayer;

class BianShenVisualCmpt final : public ActorCmpt {
 private:
  void Awake() override;

  void OnActorBianShenStart(const EntityVisualEventParam& bianShenType);
  void OnActorBianShenEnd(const EntityVisualEventParam& bianShenType);
  void OnBianShenLeftCountChange(const EntityVisualEventParam& actor);

  GamePlayer& Player() const;
  bool CanChange() const;
  void TurnBack(uint32_t bianShenType);
};

}  // namespace TzGame
