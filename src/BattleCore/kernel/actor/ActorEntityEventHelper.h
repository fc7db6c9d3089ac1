// One typed sender for each actor event; the first argument is the actor whose listeners are called.
#pragma once

#include "BattleCore/kernel/actor/ActorEntityEventType.h"

namespace BattleCore::ActorEntityEventHelper {

// The actor must not be null here or in the functions below: each of them dereferences it
// unchecked. With no listener registered, the event is simply dropped.
void SendCtrlMoveToPos(ActorEntity* actor, const TSVector& target, FP distance);
void SendCtrlMove(ActorEntity* actor, bool move, const TSVector2& moveDir);
// Asks for a change of state and does not promise one. A caller that depends on the result must
// look at CurrState() afterwards, as TryMoveState does.
void SendStateEvent(ActorEntity* actor, ActorStateEvent eventId);
void SendBuffStateChanged(ActorEntity* actor, BuffStateID stateId, bool set);
void SendMoveSpeedChanged(ActorEntity* actor);
void SendCanMoveChanged(ActorEntity* actor);
void SendMoveColliderChanged(ActorEntity* actor);
void SendActorColliderEnableChange(ActorEntity* actor);
void SendHpChg(ActorEntity* actor, FP hpPercent, bool isDecrease);
void SendMpChg(ActorEntity* actor);
// Reports a change with both states, whereas SendStateEvent passes a request.
void SendStateChanged(ActorEntity* actor, ActorStateID oldState, ActorStateID newState);
void SendShieldChg(ActorEntity* actor, int32_t oldVal, int32_t newVal);
void SendNoDeathChg(ActorEntity* actor, int32_t oldVal, int32_t newVal);
void SetActorBianShenStart(ActorEntity* actor, uint32_t bianShenType);
void SendActorUseLongHunSkill(ActorEntity* actor);
void SendActorSummonPet(ActorEntity* actor);
void SetWorldBossHp(ActorEntity* actor, int32_t currHp, int32_t curHpCount);
// Listeners receive the item itself, so it has to stay alive until the call returns. The removal
// below passes only an id.
void SendActorBuffAdd(ActorEntity* actor, BufferItem* buffItem);
void SendActorBuffRmv(ActorEntity* actor, int32_t buffId);
void SendEnterBuffInvisible(ActorEntity* actor, bool enter);
// A temporary will do for `param`, since the listeners run before the call returns.
void SendUseActiveSkill(ActorEntity* actor, uint32_t skillId, const UseActiveSkillEventParam& param);
void SendUseLingQiSkill(ActorEntity* actor);

// Both reset the hit's runtime option first. Listeners write into `damageInfo`; caster and source may be null.
void SendSkillImpacted(ActorEntity* actor, ActorEntity* caster, DamageInfo& damageInfo,
                       const SkillImpactData& impactData, const SkillImpactSource* source);
// Reaches other listeners than SendSkillImpacted, though the arguments are the same; neither
// function triggers the other.
void SendProcessDamage(ActorEntity* actor, ActorEntity* caster, DamageInfo& damageInfo,
                       const SkillImpactData& impactData, const SkillImpactSource* source);

}  // namespace BattleCore::ActorEntityEventHelper
