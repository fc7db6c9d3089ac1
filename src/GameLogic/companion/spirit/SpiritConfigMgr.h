// What the tables of spirits say that takes more than a row.
#pragma once

#include <cstdint>

namespace ResDef {
struct SpiritSkillLvUpConfig;
}

namespace TzGame::SpiritConfigMgr {

// The row of the skill at the level that the role's skill bag holds, or at level 1.
const ResDef::SpiritSkillLvUpConfig* GetSpiritSkillLvUpConfig(uint32_t skillId);

}  // namespace TzGame::SpiritConfigMgr
