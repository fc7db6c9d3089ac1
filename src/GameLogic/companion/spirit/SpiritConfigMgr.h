// The tables of spirits.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include <cstdint>

#include "GameLogic/app/Singleton.h"

namespace ResDef {
struct SpiritSkillLvUpConfig;
}  // namespace ResDef

namespace TzGame {

class SpiritConfigMgr : public Singleton<SpiritConfigMgr> {
 public:
  // The row of the skill at the level that the role holds.
  const ResDef::SpiritSkillLvUpConfig* GetSpiritSkillLvUpConfig(uint32_t /*skillId*/) { return nullptr; }
};

}  // namespace TzGame
