// The coarse states of an actor and the events that lead from one to another.
#pragma once

#include <cstdint>

#include "QorProtoBase/NamedEnum.h"

namespace BattleCore {

NAMED_ENUM(ActorStateID, int32_t, NullStateID, Idle, Move, Skill, Die, Stun, Appear, Count);

NAMED_ENUM(ActorStateEvent, int32_t, NullTransitionID, Actor_Move, Actor_StopMove, Actor_Arrived, Actor_Skill_Cast,
           Actor_Finish_Cast, Actor_Enter_Stun, Actor_Finish_Stun, Actor_Die, Actor_Relive, Actor_EnterAppear,
           Actor_LeaveAppear, Actor_State_Max);

}  // namespace BattleCore
