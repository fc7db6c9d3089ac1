// What the handles of casts and those of repeat elements have in common.
#pragma once

#include <cstdint>

#include "BattleCore/kernel/battle/BattleContext.h"

namespace BattleCore {

// The id under which the client's visuals know a handle; unique within its battle.
inline uint32_t AllocHandleGID(BattleContext& context) {
  struct HandleCounter {
    uint32_t lastGID = 0;
  };
  return ++context.Shared<HandleCounter>().lastGID;
}

// An element with a mistake in its configuration is reported and gets no handle; the rest of its skill plays.
inline constexpr const char* kElementMistakeText = "skill elemnet config[{0}] error: {1}, RandomSkillLibraryId[{2}]";

}  // namespace BattleCore
