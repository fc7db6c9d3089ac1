// Turns experience and score into the levels that a player has within one battle of PvP, MiJing or guard blitz.
#pragma once

#include <cstdint>
#include <functional>

#include "BattleCore/kernel/entity/EntityVisualEventParam.h"

namespace BattleCore {

class BattleLevelLogic;

// It adds to a mode's TotalExp itself, but leaves Level and Exp to the callback.
class LevelExpCalc {
 public:
  using OnExpChangeCB = std::function<void(ActorEntity* actor, const ExpParam& param)>;

  LevelExpCalc(BattleLevelLogic& logic, OnExpChangeCB onExpChange)
      : m_owner(logic), m_expChangeCallBack(std::move(onExpChange)) {}

  // What exceeds the top level is lost.
  void AddExp(ActorEntity* actor, int32_t exp);
  // A death costs the experience within the level or, if there is none, half a level's worth.
  void PvpActorDie(ActorEntity* actor);

 private:
  BattleLevelLogic& m_owner;
  OnExpChangeCB m_expChangeCallBack;
};

}  // namespace BattleCore
