// The kinds of level, each with a level logic of its own.
#pragma once

#include <cstdint>

#include "QorProtoBase/NamedEnum.h"

namespace BattleCore {

NAMED_ENUM(LevelLogicType, int32_t, BaseType, SkillEditorType, NormalLevelType, PVPLevelType, MiJingLevelType,
           GuardBlitzLevelType);

}  // namespace BattleCore
