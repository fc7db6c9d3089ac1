// A component that keeps its actor in exactly one of a set of states, and the base of those states.
#pragma once

#include <array>
#include <memory>
#include <vector>

#include "BattleCore/kernel/actor/ActorEntityCmpt.h"
#include "BattleCore/kernel/actor/ActorState.h"

namespace BattleCore {

class XStateMachine;

class SMBaseState {
 public:
  SMBaseState(XStateMachine& machine, ActorStateID id) : ID(id), m_machine(machine) {}
  virtual ~SMBaseState() = default;

  // The first target given for an event stays.
  void AddTransition(ActorStateEvent trans, ActorStateID target);
  // NullStateID for an event that this state ignores.
  ActorStateID GetOutputState(ActorStateEvent trans) const;

  virtual void OnEnter() {}
  virtual void OnLeave() {}
  virtual void OnUpdate() {}
  // Follows the transition of that event, if there is one.
  virtual void OnReason(ActorStateEvent trans);

  const ActorStateID ID;
  bool m_isDestroy = false;                                // it is being left because the machine ends
  ActorStateID m_lastStateID = ActorStateID::NullStateID;  // the one that was left when this was last entered

 protected:
  ActorEntity* OwnActor() const;
  BattleContext& Context() const;

 private:
  XStateMachine& m_machine;
  std::array<ActorStateID, static_cast<size_t>(ActorStateEvent::Actor_State_Max)> m_targets{};
};

class XStateMachine : public ActorEntityCmpt {
 public:
  // Null once the machine is destroyed.
  SMBaseState* CurrentState() const { return m_currentState; }

  // A transition that OnEnter starts runs to its end first, so the state that is published is the innermost.
  void PerformTransition(ActorStateEvent trans);

 protected:
  // The first state is the one that the machine starts in. A second state with the same id is ignored.
  void AddState(std::unique_ptr<SMBaseState> state);

  virtual void InitializeStateMachine() = 0;
  virtual void OnStateChange() = 0;

  void Awake() override;
  void FixedUpdate() override;
  void OnDestroy() override;

 private:
  SMBaseState* FindState(ActorStateID id) const;

  std::vector<std::unique_ptr<SMBaseState>> m_states;
  SMBaseState* m_currentState = nullptr;
};

}  // namespace BattleCore
