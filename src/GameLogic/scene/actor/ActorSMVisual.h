// Shows the state of an actor's entity: running, dying and appearing each hold one animator parameter.
#pragma once

#include "BattleCore/kernel/actor/ActorState.h"
#include "GameLogic/scene/actor/ActorCmpt.h"

namespace TzGame {

class ActorSMVisual final : public ActorCmpt {
 private:
  void Awake() override;
  void UpdateCurrState();

  BattleCore::ActorStateID m_currState = BattleCore::ActorStateID::NullStateID;
};

}  // namespace TzGame
