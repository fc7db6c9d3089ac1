// Turns the authored texts of a map into its records, for any host. Fields are named as in the records, points stand
// as [x, y], and comments are allowed. A mistake is logged with its file and field, and gives null.
#pragma once

#include <memory>
#include <string_view>

namespace BattleCore {

struct LevelColliderData;
struct LevelData;

// content/Config/Level/Level_<map id>.json
std::unique_ptr<LevelData> TryParseLevelData(std::string_view json, std::string_view fileName);
// content/Config/LevelCollider/Level_<map id>.json; layers stand by name, and the registered driver gives their
// numbers.
std::unique_ptr<LevelColliderData> TryParseLevelColliderData(std::string_view json, std::string_view fileName);

}  // namespace BattleCore
