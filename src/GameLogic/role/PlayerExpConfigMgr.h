// The role's level table: experience, stamina cap and the other values of each level.
#pragma once

#include "GameProto/ResDef/PlayerExpConfig.h"
#include "QorProtoBase/Singleton.h"

namespace TzGame {

class PlayerExpConfigMgr : public Singleton<PlayerExpConfigMgr> {
 public:
  // A miss is logged.
  const ResDef::PlayerExpConfig* GetPlayerExpConfig(uint32_t level) const;
  // The row of the highest level at or below `level`, if any.
  const ResDef::PlayerExpConfig* GetPlayerExpConfigSafely(uint32_t level) const;
  // The current role's stamina has reached its cap, or has none.
  bool IsHeroStmaMax() const;
};

}  // namespace TzGame
