// The attachment points of an actor's model.
#pragma once

#include "QorProtoBase/NamedEnum.h"

namespace BattleCore {

NAMED_ENUM(DummyPoint, int32_t, DM_NONE, DM_ACTOR_S_BREAST, DM_ACTOR_S_HEAD, DM_ACTOR_S_ROOT, DM_ACTOR_HEAD,
           DM_ACTOR_BREAST, DM_ACTOR_ROOT, DM_ACTOR_L_WEAPON, DM_ACTOR_R_WEAPON, DM_ACTOR_BIND, DM_HORSE_ACTOR,
           DM_ACTOR_WING, DM_ACTOR_CHIBANG, DM_ACTOR_L_FOOT, DM_ACTOR_R_FOOT, DM_ACTOR_L_HAND, DM_ACTOR_R_HAND,
           DM_HORSE_ROOT, DM_HORSE_HEAD, DM_HORSE_L_YANJING, DM_HORSE_R_YANJING, DM_HORSE_L_FOOT, DM_HORSE_R_FOOT,
           DM_HORSE_L_HAND, DM_HORSE_R_HAND, DM_HORSE_BOZI, DM_HORSE_WEIBA_A, DM_HORSE_WEIBA_B, DM_HORSE_BREAST,
           DM_WING_1, DM_WING_2, DM_WING_3, DM_WING_4, DM_WING_5, DM_FABAO_1, DM_FABAO_2, DM_FABAO_3, DM_FABAO_4,
           DM_FABAO_5, DM_MAX);

// The battle has no skeletons: the breast is the only point that it can work out by itself.
NAMED_ENUM(SkillCoreDummyPoint, int32_t, DM_ACTOR_S_BREAST = 1);

}  // namespace BattleCore
