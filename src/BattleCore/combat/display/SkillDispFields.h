// The authored fields of a skill's display data, with the checks that their types can't express.
#pragma once

#include "BattleCore/combat/display/RecordReader.h"

namespace BattleCore {

struct SkillDispData;

void ReadFields(RecordReader& reader, SkillDispData& record);

}  // namespace BattleCore
