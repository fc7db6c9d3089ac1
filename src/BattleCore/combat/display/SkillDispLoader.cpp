/*
 * Both entry points run the same record parser, which reaches the field lists through ReadFields;
 * they differ only in whether a mistake throws or gives null.
 */
#include "BattleCore/combat/display/SkillDispLoader.h"

#include "BattleCore/combat/display/SkillDispData.h"
#include "BattleCore/combat/display/SkillDispFields.h"

namespace BattleCore {

SkillDispData ParseSkillDispData(std::string_view json, std::string_view fileName) {
  return ParseRecord<SkillDispData>(json, fileName);
}

std::unique_ptr<SkillDispData> TryParseSkillDispData(std::string_view json, std::string_view fileName) {
  return TryParseRecord<SkillDispData>(json, fileName);
}

}  // namespace BattleCore
