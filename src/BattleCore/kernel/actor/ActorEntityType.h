// The kinds of actor.
#pragma once

#include <cstdint>

#include "QorProtoBase/NamedEnum.h"

namespace BattleCore {

NAMED_ENUM(ActorEntityType, int32_t, eActorNone, eGamePlayer, eMonster, ePet, eShadowPlayer, eSummonPet, eMaxType);

}  // namespace BattleCore
