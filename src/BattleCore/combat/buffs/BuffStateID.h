// The states that a buff can put its owner into. What each forbids or allows stands in the table BuffStateForbidRule.
#pragma once

#include <cstddef>
#include <cstdint>

#include "QorProtoBase/NamedEnum.h"

namespace BattleCore {

NAMED_ENUM(BuffStateID, int32_t, BUFF_STATE_NONE, BUFF_STATE_STUN, BUFF_STATE_UNDEAD, BUFF_STATE_INVISIBLE,
           BUFF_STATE_BIGGER, BUFF_STATE_NO_MOVE, BUFF_STATE_NO_SKILL, BUFF_STATE_SLEEP, BUFF_STATE_WALK_WATER,
           BUFF_STATE_WALK_BOX, BUFF_STATE_FORCE_COLLIDER, BUFF_STATE_NO_TRAP_DAMAGE, BUFF_STATE_TRAP_MONSTER,
           BUFF_STATE_FULL_INVISIBLE, BUFF_STATE_BIANSHENS, BUFF_STATE_PLAYER_SHADOW, BUFF_STATE_GET_UPSPEED,
           BUFF_STATE_MONSTER_NO_MOVE, BUFF_STATE_MONSTER_AOE, BUFF_STATE_MAX);

inline constexpr size_t kBuffStateCount = static_cast<size_t>(BuffStateID::BUFF_STATE_MAX);

}  // namespace BattleCore
