/*
 * Runs a set of states of which one is current. OnReason asks the state's own table for a target
 * and, if there is one, hands the event to PerformTransition, which leaves the old state, enters
 * the new one and reports it through OnStateChange. Ticks go to the current state alone.
 */
#include "BattleCore/kernel/actor/XStateMachine.h"

#include "QorProtoBase/BLogger.h"

namespace BattleCore {

void SMBaseState::AddTransition(ActorStateEvent trans, ActorStateID target) {
  if (trans == ActorStateEvent::NullTransitionID || GetOutputState(trans) != ActorStateID::NullStateID) return;
  // An event id past the end of the table throws here, whereas GetOutputState answers NullStateID
  // for it.
  m_targets.at(static_cast<size_t>(trans)) = target;
}

ActorStateID SMBaseState::GetOutputState(ActorStateEvent trans) const {
  const auto index = static_cast<size_t>(trans);
  return index < m_targets.size() ? m_targets[index] : ActorStateID::NullStateID;
}

void SMBaseState::OnReason(ActorStateEvent trans) {
  if (GetOutputState(trans) != ActorStateID::NullStateID) m_machine.PerformTransition(trans);
}

ActorEntity* SMBaseState::OwnActor() const { return m_machine.OwnActor(); }

BattleContext& SMBaseState::Context() const { return m_machine.Context(); }

void XStateMachine::Awake() {
  InitializeStateMachine();
  // Throws if InitializeStateMachine added no state.
  m_currentState = m_states.at(0).get();
  m_currentState->OnEnter();
}

void XStateMachine::FixedUpdate() {
  if (m_currentState) m_currentState->OnUpdate();
}

void XStateMachine::OnDestroy() {
  if (!m_currentState) return;
  // Raised before OnLeave, so that the state can tell this end from an ordinary transition.
  m_currentState->m_isDestroy = true;
  m_currentState->OnLeave();
  m_currentState = nullptr;
}

void XStateMachine::AddState(std::unique_ptr<SMBaseState> state) {
  if (!FindState(state->ID)) m_states.push_back(std::move(state));
}

void XStateMachine::PerformTransition(ActorStateEvent trans) {
  const ActorStateID targetId = m_currentState ? m_currentState->GetOutputState(trans) : ActorStateID::NullStateID;
  if (targetId == ActorStateID::NullStateID) return;
  SMBaseState* target = FindState(targetId);
  if (!target) {
    BLogger::Error("invalid state id: {0}", static_cast<int32_t>(targetId));
    return;
  }

  const ActorStateID lastStateId = m_currentState->ID;
  m_currentState->OnLeave();
  // The new state and its m_lastStateID are in place before OnEnter, which may itself start the
  // next transition.
  m_currentState = target;
  target->m_lastStateID = lastStateId;
  target->OnEnter();
  // Entering may have destroyed the actor, and the machine with it.
  if (m_currentState) OnStateChange();
}

SMBaseState* XStateMachine::FindState(ActorStateID id) const {
  for (const auto& state : m_states) {
    if (state->ID == id) return state.get();
  }
  return nullptr;
}

}  // namespace BattleCore
