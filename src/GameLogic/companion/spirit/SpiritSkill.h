// A spirit skill, as its rows and its dialogs show it.
#pragma once

#include "GameLogic/common/growth/UnitSkill.h"
#include "GameProto/net/CSSpiritSkillEntry.h"

namespace TzGame {

// Without a row it has neither name nor next level.
UnitSkill SpiritSkillOf(const net::CSSpiritSkillEntry& entry);

}  // namespace TzGame
