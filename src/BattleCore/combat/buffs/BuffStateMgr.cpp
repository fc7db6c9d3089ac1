/*
 * Runs the effects of three buff states: stun and invisibility send actor events on entering and
 * leaving, and the bigger state scales the actor over time. SetState and ClrState look up the
 * object by state id and call Enter or Leave, which act only on a real change and then queue an
 * event for the visual. InitAllState must come first, since until then no state has an object and
 * the calls do nothing.
 */
#include "BattleCore/combat/buffs/BuffStateMgr.h"

#include "BattleCore/kernel/actor/ActorEntity.h"
#include "BattleCore/kernel/actor/ActorEntityEventHelper.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/kernel/battle/FTimerMgr.h"
#include "BattleCore/kernel/config/ParamConfigMgr.h"
#include "QorFixLib/TSMath.h"

namespace BattleCore {

class BuffState {
 public:
  BuffState(BuffStateID stateId, ActorEntity* actor) : m_actor(actor), m_buffStateId(stateId) {}
  virtual ~BuffState() = default;

  // A running state keeps the parameter that it was entered with.
  void Enter(FP param) {
    if (m_param) return;
    // Set before OnEnter, so that an Enter coming back through the effect's events is ignored as
    // already running.
    m_param = param;
    OnEnter(param);
    TellVisual();
  }

  void Leave() {
    if (!m_param) return;
    m_param.reset();
    OnLeave();
    TellVisual();
  }

  virtual void OnDestroy() {}

  // Nothing while the state is not running.
  const std::optional<FP>& Param() const { return m_param; }

 protected:
  virtual void OnEnter(FP param) = 0;
  virtual void OnLeave() = 0;

  ActorEntity* const m_actor;

 private:
  void TellVisual() {
    m_actor->SendVisualEvent(EntityVisualEvent::ACTOR_BUFF_STATE_CHANGE,
                             EntityBuffStateChangeParam{static_cast<int32_t>(m_buffStateId)}, VisualDelivery::Queued);
  }

  const BuffStateID m_buffStateId;
  // Doubles as the running flag: empty means not running, while a parameter of 0 still counts as
  // running.
  std::optional<FP> m_param;
};

namespace {

class BuffStateStun final : public BuffState {
 public:
  using BuffState::BuffState;

 private:
  void OnEnter(FP) override { ActorEntityEventHelper::SendStateEvent(m_actor, ActorStateEvent::Actor_Enter_Stun); }
  void OnLeave() override { ActorEntityEventHelper::SendStateEvent(m_actor, ActorStateEvent::Actor_Finish_Stun); }
};

class BuffStateInvisible final : public BuffState {
 public:
  using BuffState::BuffState;

 private:
  void OnEnter(FP) override { ActorEntityEventHelper::SendEnterBuffInvisible(m_actor, /*enter=*/true); }
  void OnLeave() override { ActorEntityEventHelper::SendEnterBuffInvisible(m_actor, /*enter=*/false); }
};

// Scales the actor towards the parameter, and back to 1, each time from where it is.
class BuffStateBigger final : public BuffState {
 public:
  using BuffState::BuffState;

  void OnDestroy() override { StopChange(); }

 private:
  void OnEnter(FP param) override { ChangeScaleTo(param); }
  void OnLeave() override { ChangeScaleTo(FP::One); }

  void ChangeScaleTo(FP destScale) {
    StopChange();
    m_startTime = m_actor->Context().time;
    // Starts from the scale reached so far, to avoid a jump. Leaving at 1.5 on the way from 1 to 2
    // goes from 1.5 back to 1, over the full duration again.
    m_startScale = m_currScale;
    m_destScale = destScale;
    // The duration is the divisor in UpdateScale, so with one of about zero the scale is set at
    // once and no timer starts.
    if (m_durTime <= FP::EN4) return SetScale(destScale);
    m_timerChangedScale = m_actor->Context().timerMgr->CreateLoopFrameTimer("StateBigger", [this] { UpdateScale(); });
  }

  void UpdateScale() {
    // With a duration of 0.5 and 0.25 gone, amount is 0.5, and a change from 1 to 2 stands at 1.5.
    const FP amount = (m_actor->Context().time - m_startTime) / m_durTime;
    SetScale(TSMath::Lerp(m_startScale, m_destScale, amount));
    if (amount >= FP::One) StopChange();
  }

  void SetScale(FP scale) {
    m_currScale = scale;
    m_actor->SetScale(scale);
  }

  void StopChange() { m_actor->Context().timerMgr->DestroyTimer(m_timerChangedScale); }

  const FP m_durTime = ParamConfigMgr::Instance().GetFloatParam(FuncIdDef::BuffStateBiggerChangeTime);
  FP m_currScale = 1;
  FP m_startScale;
  FP m_destScale = 1;
  FP m_startTime;
  FTimer m_timerChangedScale;
};

}  // namespace

BuffStateMgr::BuffStateMgr() = default;

// Defined here, where BuffState is complete, because the unique_ptr array needs the full type to
// delete its objects.
BuffStateMgr::~BuffStateMgr() = default;

template <class State>
void BuffStateMgr::Add(BuffStateID stateId, ActorEntity* actor) {
  m_allState[static_cast<size_t>(stateId)] = std::make_unique<State>(stateId, actor);
}

void BuffStateMgr::InitAllState(ActorEntity* actor) {
  Add<BuffStateStun>(BuffStateID::BUFF_STATE_STUN, actor);
  Add<BuffStateInvisible>(BuffStateID::BUFF_STATE_INVISIBLE, actor);
  Add<BuffStateBigger>(BuffStateID::BUFF_STATE_BIGGER, actor);
}

void BuffStateMgr::Destroy() {
  for (const auto& state : m_allState) {
    if (!state) continue;
    state->Leave();
    // Comes after Leave, because leaving the bigger state may start a timer that uses the object,
    // and this stops it.
    state->OnDestroy();
  }
}

void BuffStateMgr::SetState(BuffStateID stateId, FP param) {
  if (BuffState* state = Find(stateId)) state->Enter(param);
}

void BuffStateMgr::ClrState(BuffStateID stateId) {
  if (BuffState* state = Find(stateId)) state->Leave();
}

std::optional<float> BuffStateMgr::GetStateParamFromVisual(int32_t stateId) const {
  const BuffState* state = Find(static_cast<BuffStateID>(stateId));
  if (!state || !state->Param()) return std::nullopt;
  return state->Param()->AsFloat();
}

BuffState* BuffStateMgr::Find(BuffStateID stateId) const {
  // A negative id becomes a huge index and gives null, like an id without an effect of its own.
  const auto index = static_cast<size_t>(stateId);
  return index < m_allState.size() ? m_allState[index].get() : nullptr;
}

}  // namespace BattleCore
