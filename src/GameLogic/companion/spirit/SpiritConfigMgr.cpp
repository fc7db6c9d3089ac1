/*
 * Finds a skill's upgrade row by skill id and level, with the level taken from the current role's
 * bag; having no role counts the same as not holding the skill.
 */
#include "GameLogic/companion/spirit/SpiritConfigMgr.h"

#include "GameLogic/companion/spirit/SpiritData.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameProto/ResDef/SpiritRows.h"
#include "GameProto/Table.h"

namespace TzGame::SpiritConfigMgr {

const ResDef::SpiritSkillLvUpConfig* GetSpiritSkillLvUpConfig(uint32_t skillId) {
  const net::CSSpiritSkillEntry* held =
      CurrentRole() ? CurrentRole()->SpiritData().GetSpiritSkillBagEntry(skillId) : nullptr;
  return Table<ResDef::SpiritSkillLvUpConfig>().Get(skillId, held ? held->Level : 1);
}

}  // namespace TzGame::SpiritConfigMgr
