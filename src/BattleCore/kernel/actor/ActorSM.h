// The state machine of every actor. It changes only on state events, see ActorEntityEventHelper::SendStateEvent.
#pragma once

#include "BattleCore/kernel/actor/XStateMachine.h"

namespace BattleCore {

class ActorSM final : public XStateMachine {
 public:
  static constexpr const char* kName = "ActorSM";

 private:
  void InitializeStateMachine() override;
  void OnStateChange() override;
  void OnChangeActorStateEvent(ActorStateEvent actorEvent);
};

}  // namespace BattleCore
