/*
 * Runs a component's frame updates through timers that exist only on request. A request sets a
 * flag, and RefreshTimers creates the timer once the pool has called Start. Free ends both timers
 * and all references to the component.
 */
#include "GameLogic/scene/actor/ActorCmpt.h"

#include "GameLogic/scene/actor/GameActor.h"

namespace TzGame {

const std::string& ActorCmpt::ActorName() const { return m_actor->GetActorName(); }

void ActorCmpt::RequestLoopUpdate() {
  m_needLoopUpdate = true;
  RefreshTimers();
}

void ActorCmpt::StopLoopUpdate() {
  m_needLoopUpdate = false;
  GameTimerMgr::Instance().DestroyTimer(m_updateTimer);
}

void ActorCmpt::RequestLoopLateUpdate() {
  m_needLoopLateUpdate = true;
  RefreshTimers();
}

void ActorCmpt::AddEntityEventListener(EntityVisualEvent eventId, const EntityEventListener& listener) {
  m_actor->m_entityEvent[eventId] += listener;
}

// The wrapper keeps a copy of the listener and is bound to this component, so it ends with it
// whatever the listener itself is bound to.
void ActorCmpt::AddEntityEventListener(EntityVisualEvent eventId, const Delegate<void()>& listener) {
  AddEntityEventListener(eventId, EntityEventListener(this, [listener](const EntityVisualEventParam&) { listener(); }));
}

void ActorCmpt::Start() {
  m_callStart = true;
  RefreshTimers();
}

// May be called at any time and as often as needed: before the start it does nothing, and a timer
// that already runs is not created twice.
void ActorCmpt::RefreshTimers() {
  if (!m_callStart) return;
  GameTimerMgr& timers = GameTimerMgr::Instance();
  if (m_needLoopUpdate && GameTimer::IsNull(m_updateTimer)) {
    m_updateTimer = timers.CreateLoopFrameTimer("ActorCmpt", Bind<&ActorCmpt::Update>(this));
  }
  if (m_needLoopLateUpdate && GameTimer::IsNull(m_lateUpdateTimer)) {
    m_lateUpdateTimer = timers.CreateLoopFrameLateTimer("ActorCmpt", Bind<&ActorCmpt::LateUpdate>(this));
  }
}

void ActorCmpt::Free() {
  GameTimerMgr::Instance().DestroyTimer(m_updateTimer);
  GameTimerMgr::Instance().DestroyTimer(m_lateUpdateTimer);
  ExpireRefs();
}

// A component that was freed while waiting reads as null here and is skipped.
void ActorCmptPool::Update() {
  for (; !m_waiting.empty(); m_waiting.pop_back()) {
    if (ActorCmpt* cmpt = m_waiting.back()) cmpt->Start();
  }
}

}  // namespace TzGame
