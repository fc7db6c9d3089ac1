// The ladder of realms: a level belongs to a minor realm, and that to a major one.
#pragma once

#include <optional>

#include "GameProto/ResDef/JingJieLevelConfig.h"
#include "GameProto/ResDef/JingJieMajorConfig.h"
#include "GameProto/ResDef/JingJieMinorConfig.h"

namespace TzGame {

// None of the three is null.
struct RealmRows {
  const ResDef::JingJieLevelConfig* level;
  const ResDef::JingJieMinorConfig* minor;
  const ResDef::JingJieMajorConfig* major;
};

namespace HeroStateConfigDataMgr {

// Nothing for a level that is not on the ladder.
std::optional<RealmRows> RowsOf(uint32_t level);
// Major realm and level, as lists and other players' cards show them; empty likewise.
std::string RealmName(uint32_t level);

}  // namespace HeroStateConfigDataMgr
}  // namespace TzGame
