// Compares two runs of the same battle, actor by actor, and logs the first difference.
#pragma once

#include "QorProtoBase/NamedEnum.h"

namespace BattleCore {

class ActorEntity;
class ActorEntityMgr;
class Battle;

NAMED_ENUM(BattleDebugerCheckResult, int32_t, CheckOK, ActorIsNUll, ActorDieState, ActorDestroyState, ActorSide,
           ActorHP, ActorMaxHP, ActorPos, ActorForward, ActorMgrActorCnt, ActorMgrActorId);

namespace BattleDebugerCheck {

BattleDebugerCheckResult CheckBattleSync(const Battle& battle1, const Battle& battle2);
BattleDebugerCheckResult CheckActorMgr(const ActorEntityMgr& mgr1, const ActorEntityMgr& mgr2);
// When both actors are dead, only the ids and sides are compared.
BattleDebugerCheckResult CheckActor(const ActorEntity* actor1, const ActorEntity* actor2);

}  // namespace BattleDebugerCheck
}  // namespace BattleCore
