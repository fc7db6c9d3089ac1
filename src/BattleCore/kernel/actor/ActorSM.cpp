/*
 * Drives an actor's coarse state from a fixed table of transitions and does the work tied to
 * casting, dying and appearing. A state event goes to the current state's OnReason, which may
 * refuse it, and then to the base machine, which follows the target that the table gave that
 * state. After the switch OnStateChange writes the new state to the actor. Skill and Appear also
 * end by themselves, through OnUpdate, when their time is up.
 */
#include "BattleCore/kernel/actor/ActorSM.h"

#include "BattleCore/combat/skills/SkillCaster.h"
#include "BattleCore/kernel/actor/ActorEntity.h"
#include "BattleCore/kernel/actor/ActorEntityMgr.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "GameProto/BattleCore/SkillBaseConfg.h"
#include "QorProtoBase/BLogger.h"

namespace BattleCore {
namespace {

using State = ActorStateID;
using Event = ActorStateEvent;

struct Transition {
  State from;
  Event event;
  State to;
};

// Every other event is ignored: an appearing actor can't die, and a stunned one can't start to move or cast.
constexpr Transition kTransitions[] = {
    {State::Idle, Event::Actor_Move, State::Move},
    {State::Idle, Event::Actor_Enter_Stun, State::Stun},
    {State::Idle, Event::Actor_Skill_Cast, State::Skill},
    {State::Idle, Event::Actor_Die, State::Die},
    {State::Idle, Event::Actor_EnterAppear, State::Appear},

    {State::Move, Event::Actor_Skill_Cast, State::Skill},
    {State::Move, Event::Actor_Enter_Stun, State::Stun},
    {State::Move, Event::Actor_Arrived, State::Idle},
    {State::Move, Event::Actor_StopMove, State::Idle},
    {State::Move, Event::Actor_Die, State::Die},

    {State::Skill, Event::Actor_Move, State::Move},
    {State::Skill, Event::Actor_Finish_Cast, State::Idle},
    {State::Skill, Event::Actor_Enter_Stun, State::Stun},
    {State::Skill, Event::Actor_Die, State::Die},

    {State::Die, Event::Actor_Relive, State::Idle},

    {State::Stun, Event::Actor_Finish_Stun, State::Idle},
    {State::Stun, Event::Actor_Die, State::Die},

    {State::Appear, Event::Actor_Move, State::Move},
    {State::Appear, Event::Actor_LeaveAppear, State::Idle},
    {State::Appear, Event::Actor_Skill_Cast, State::Skill},
};

class ActorSkillState final : public SMBaseState {
 public:
  using SMBaseState::SMBaseState;

  // The same object serves each visit to the state, so the clock has to restart, or old time would
  // count towards the limit.
  void OnEnter() override { m_timeInState = 0; }

  void OnUpdate() override {
    m_timeInState += Context().deltaTime;
    if (m_timeInState <= kLongestSkillSeconds) return;
    BLogger::EditorWarning("skill state timeout ,maybe bug now....");
    // Takes the ordinary event path, so OnLeave still stops the skill.
    OnReason(Event::Actor_Finish_Cast);
  }

  void OnReason(Event trans) override {
    // Only a move can be refused here; a stun, death or the end of the cast gets through in the
    // middle of a skill.
    if (trans != Event::Actor_Move || !SkillForbidsMoving()) SMBaseState::OnReason(trans);
  }

  // Leaving by a move, a stun or death stops the skill too, not just a finished cast.
  void OnLeave() override {
    if (!alive(OwnActor())) return;
    OwnActor()->VisualRuntime.SetSkillAnimIndex(0);
    if (OwnActor()->Caster) OwnActor()->Caster->StopSkill();
  }

 private:
  static constexpr FP kLongestSkillSeconds = 10;

  bool SkillForbidsMoving() const {
    const SkillBaseConfg* skill = OwnActor()->Caster ? OwnActor()->Caster->CurrSkillConfig() : nullptr;
    return skill && skill->DisableMove != 0;
  }

  FP m_timeInState;
};

class ActorDieState final : public SMBaseState {
 public:
  using SMBaseState::SMBaseState;

  void OnEnter() override {
    ActorEntity* actor = OwnActor();
    if (!alive(actor)) return;
    const FP staySeconds = actor->ConfigData.m_diedDestroyTime;
    // With 3 seconds to stay, an actor that dies at time 12 gets 15 here. Zero or less leaves the
    // field as it is.
    if (staySeconds > 0) actor->m_waitDestroyTime = Context().time + staySeconds;
    Context().actorMgr->OnActorDied(actor);
  }

  void OnReason(Event trans) override {
    // The manager hears of the revival while the actor is still in Die; OnLeave clears the destroy
    // time only after that.
    if (trans == Event::Actor_Relive) Context().actorMgr->OnActorRelive(OwnActor());
    SMBaseState::OnReason(trans);
  }

  void OnLeave() override {
    // A revived actor must lose its destroy time; when the machine itself ends, the time is left
    // alone.
    if (!m_isDestroy && alive(OwnActor())) OwnActor()->m_waitDestroyTime = 0;
  }
};

class ActorAppearState final : public SMBaseState {
 public:
  using SMBaseState::SMBaseState;

  void OnEnter() override { m_startTime = Context().time; }

  void OnUpdate() override {
    if (Context().time - m_startTime >= kAppearSeconds) OnReason(Event::Actor_LeaveAppear);
  }

 private:
  static constexpr FP kAppearSeconds = FP::EN1 * 15;

  FP m_startTime;
};

std::unique_ptr<SMBaseState> MakeState(XStateMachine& machine, State id) {
  switch (id) {
    case State::Skill: return std::make_unique<ActorSkillState>(machine, id);
    case State::Die: return std::make_unique<ActorDieState>(machine, id);
    case State::Appear: return std::make_unique<ActorAppearState>(machine, id);
    default: return std::make_unique<SMBaseState>(machine, id);  // nothing but transitions
  }
}

}  // namespace

void ActorSM::InitializeStateMachine() {
  // Awake enters the first state without calling OnStateChange, so the actor's own copy is set
  // here.
  OwnActor()->SetCurrState(State::Idle);
  AddEventListener<ActorEntityEventType::ActorStateEvent, &ActorSM::OnChangeActorStateEvent>();

  // Idle has to stay first, since the machine starts in the state that was added first.
  for (const State id : {State::Idle, State::Move, State::Skill, State::Die, State::Stun, State::Appear}) {
    std::unique_ptr<SMBaseState> state = MakeState(*this, id);
    for (const Transition& transition : kTransitions) {
      if (transition.from == id) state->AddTransition(transition.event, transition.to);
    }
    AddState(std::move(state));
  }
}

void ActorSM::OnStateChange() { OwnActor()->SetCurrState(CurrentState()->ID); }

// Goes through OnReason, not PerformTransition, so that the state's own refusals and extra work
// apply.
void ActorSM::OnChangeActorStateEvent(ActorStateEvent actorEvent) {
  if (CurrentState()) CurrentState()->OnReason(actorEvent);
}

}  // namespace BattleCore
