// What the tables of spirits say that takes more than a row.
#pragma once

#include <cstdint>

#include "GameProto/ResDef/SpiritFuncID.h"

namespace ResDef {
struct SpiritSkillLvUpConfig;
}

namespace TzGame::SpiritConfigMgr {

// Cut to a whole number; 0 without a row.
int GetIntParam(ResDef::SpiritFuncID funcId);
// The row of the skill at the level that the role's skill bag holds, or at level 1.
const ResDef::SpiritSkillLvUpConfig* GetSpiritSkillLvUpConfig(uint32_t skillId);

}  // namespace TzGame::SpiritConfigMgr
