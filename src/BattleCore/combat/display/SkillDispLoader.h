// Turns the authored text of a skill (content/SkillDisp/<display id>.json) into its display data, for any host.
#pragma once

#include <memory>
#include <string_view>

namespace BattleCore {

struct SkillDispData;

// Fields are named as in the records, and only those that differ from the default are written. Enumerations stand by
// name or number, fractions as numbers or texts, vectors as [x, y, z]; comments are allowed.
// Throws a GameError that names the file and the field of the first mistake.
SkillDispData ParseSkillDispData(std::string_view json, std::string_view fileName);

// The same for a driver: a mistake is logged and gives null.
std::unique_ptr<SkillDispData> TryParseSkillDispData(std::string_view json, std::string_view fileName);

}  // namespace BattleCore
