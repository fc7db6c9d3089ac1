// Common questions about an actor. All that take a pointer to const also take null and destroyed actors.
#pragma once

#include "BattleCore/kernel/actor/ActorEntity.h"

namespace BattleCore::ActorEntityHelper {

inline ActorEntitySideFilter GetEnemySide(ActorEntitySide side) { return ActorEntitySideFilter::EnemiesOf(side); }
inline ActorEntitySideFilter GetEnemySide(ActorEntity* actor) { return GetEnemySide(actor->Side); }

inline bool IsDied(const ActorEntity* actor) { return !alive(actor) || actor->IsDied(); }

bool IsPlayerActor(const ActorEntity* actor);
bool IsPetActor(const ActorEntity* actor);
bool IsShadowPlayerActor(const ActorEntity* actor);
bool CanBeSelectAsTarget(const ActorEntity* entity);

// Whether the actor is in the Move state, or could be put into it.
bool TryMoveState(ActorEntity* actor);

// Heals, up to the maximum, or wounds like a hit of the actor on itself; it may kill.
void DirectAddHp(ActorEntity* actor, int32_t num);

}  // namespace BattleCore::ActorEntityHelper
