/*
 * Turns ordinary function calls into events on the dispatcher of one actor. Each call is
 * synchronous: when it returns, the listeners have run and their effects can be read from the
 * actor. All but the two senders that carry a hit just pass their arguments on; those two first
 * reset the runtime option of the hit.
 */
#include "BattleCore/kernel/actor/ActorEntityEventHelper.h"

#include "BattleCore/combat/damage/DamageInfo.h"
#include "BattleCore/kernel/actor/ActorEntity.h"

namespace BattleCore::ActorEntityEventHelper {

using Event = ActorEntityEventType;

void SendCtrlMoveToPos(ActorEntity* actor, const TSVector& target, FP distance) {
  // Two different things are called Event here: the member is the actor's dispatcher, the template
  // argument comes from the alias for the enum.
  actor->Event.SendEvent<Event::CtrlMoveToPos>(target, distance);
}

void SendCtrlMove(ActorEntity* actor, bool move, const TSVector2& moveDir) {
  actor->Event.SendEvent<Event::ActorCtrlMoveDir>(move, moveDir);
}

void SendStateEvent(ActorEntity* actor, ActorStateEvent eventId) {
  // Event::ActorStateEvent picks the list of listeners, while eventId, whose type has the same
  // name, is the value they receive.
  actor->Event.SendEvent<Event::ActorStateEvent>(eventId);
}

void SendBuffStateChanged(ActorEntity* actor, BuffStateID stateId, bool set) {
  actor->Event.SendEvent<Event::ActorBuffStateChange>(stateId, set);
}

// Carries no value, so listeners have to read the new speed from the actor. Whoever changes it
// must store it before sending.
void SendMoveSpeedChanged(ActorEntity* actor) { actor->Event.SendEvent<Event::ActorMoveSpeedChanged>(); }

void SendCanMoveChanged(ActorEntity* actor) { actor->Event.SendEvent<Event::ActorCanMoveChanged>(); }

void SendMoveColliderChanged(ActorEntity* actor) { actor->Event.SendEvent<Event::MoveColliderMaskChanged>(); }

void SendActorColliderEnableChange(ActorEntity* actor) { actor->Event.SendEvent<Event::ActorColliderEnableChange>(); }

void SendHpChg(ActorEntity* actor, FP hpPercent, bool isDecrease) {
  actor->Event.SendEvent<Event::ActorHpChg>(hpPercent, isDecrease);
}

void SendMpChg(ActorEntity* actor) { actor->Event.SendEvent<Event::ActorMpChg>(); }

void SendStateChanged(ActorEntity* actor, ActorStateID oldState, ActorStateID newState) {
  // Old comes before new in the signature as well; both have one type, so a swap would go
  // unnoticed by the compiler.
  actor->Event.SendEvent<Event::ActorStateChanged>(oldState, newState);
}

void SendShieldChg(ActorEntity* actor, int32_t oldVal, int32_t newVal) {
  actor->Event.SendEvent<Event::ActorShiledChanged>(oldVal, newVal);
}

void SendNoDeathChg(ActorEntity* actor, int32_t oldVal, int32_t newVal) {
  actor->Event.SendEvent<Event::ActorNoDeathCountChange>(oldVal, newVal);
}

// Stores nothing in spite of its name: it only sends, as SetWorldBossHp does.
void SetActorBianShenStart(ActorEntity* actor, uint32_t bianShenType) {
  actor->Event.SendEvent<Event::ActorBianShenStart>(bianShenType);
}

void SendActorUseLongHunSkill(ActorEntity* actor) { actor->Event.SendEvent<Event::ActorUseLongHunSkill>(); }

void SendActorSummonPet(ActorEntity* actor) { actor->Event.SendEvent<Event::ActorSummonPet>(); }

void SetWorldBossHp(ActorEntity* actor, int32_t currHp, int32_t curHpCount) {
  actor->Event.SendEvent<Event::UpdateWorldBossHP>(currHp, curHpCount);
}

void SendActorBuffAdd(ActorEntity* actor, BufferItem* buffItem) {
  actor->Event.SendEvent<Event::ActorBuffAdd>(buffItem);
}

void SendActorBuffRmv(ActorEntity* actor, int32_t buffId) { actor->Event.SendEvent<Event::ActorBuffRmv>(buffId); }

void SendEnterBuffInvisible(ActorEntity* actor, bool enter) {
  actor->Event.SendEvent<Event::BuffImpactInvsible>(enter);
}

void SendUseActiveSkill(ActorEntity* actor, uint32_t skillId, const UseActiveSkillEventParam& param) {
  // Listeners get a reference to the caller's param, not a copy, so one that needs it after the
  // call must copy it.
  actor->Event.SendEvent<Event::UseActiveSkill>(skillId, param);
}

void SendUseLingQiSkill(ActorEntity* actor) { actor->Event.SendEvent<Event::UseLingQiSkill>(); }

void SendSkillImpacted(ActorEntity* actor, ActorEntity* caster, DamageInfo& damageInfo,
                       const SkillImpactData& impactData, const SkillImpactSource* source) {
  // The same DamageInfo may be sent more than once, as DirectAddHp does with its shared one.
  // Without the reset, the runtime option left by an earlier send would reach these listeners.
  // What one listener writes afterwards is seen by the next and by the caller.
  damageInfo.m_runtimeOption.Reset();
  actor->Event.SendEvent<Event::SkillImpacted>(caster, damageInfo, impactData, source);
}

void SendProcessDamage(ActorEntity* actor, ActorEntity* caster, DamageInfo& damageInfo,
                       const SkillImpactData& impactData, const SkillImpactSource* source) {
  // A hit that goes through both senders begins each with a reset option, so nothing can be handed
  // from one event to the other in m_runtimeOption.
  damageInfo.m_runtimeOption.Reset();
  actor->Event.SendEvent<Event::ProcessDamage>(caster, damageInfo, impactData, source);
}

}  // namespace BattleCore::ActorEntityEventHelper
