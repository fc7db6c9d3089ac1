// What the handles of casts and those of repeat elements have in common.
#pragma once

#include <cstdint>
#include <string_view>

#include "BattleCore/kernel/battle/BattleContext.h"
#include "QorProtoBase/BLogger.h"

namespace BattleCore {

// The id under which the client's visuals know a handle; unique within its battle.
inline uint32_t AllocHandleGID(BattleContext& context) {
  struct HandleCounter {
    uint32_t lastGID = 0;
  };
  return ++context.Shared<HandleCounter>().lastGID;
}

// An element with a mistake in its configuration is reported and gets no handle; the rest of its skill plays.
inline bool AcceptElementConfig(std::string_view handleName, std::string_view mistake, uint32_t skillId) {
  if (mistake.empty()) return true;
  BLogger::Warning("skill elemnet config[{0}] error: {1}, RandomSkillLibraryId[{2}]", handleName, mistake, skillId);
  return false;
}

}  // namespace BattleCore
