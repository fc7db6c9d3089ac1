#include "Support/Paths.h"

namespace TestPaths {

std::string Source() { return GAME_SOURCE_FOLDER; }
std::string Build() { return GAME_BUILD_FOLDER; }
std::string Content() { return Source() + "/content"; }
std::string PackedTables() { return Build() + "/content/tables"; }
std::string Package() { return Build() + "/content/package"; }

}  // namespace TestPaths
