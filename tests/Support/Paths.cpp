#include "Support/Paths.h"

#include <cstdlib>

namespace TestPaths {
namespace {

// AREA=US plays the content of that build area.
std::string AreaFolder() {
  const char* area = std::getenv("AREA");
  return area == nullptr || std::string(area) == "CN" ? "" : std::string("/") + area;
}

}  // namespace

bool IsTranslated() { return !AreaFolder().empty(); }
std::string Source() { return GAME_SOURCE_FOLDER; }
std::string Build() { return GAME_BUILD_FOLDER; }
std::string Content() {
  return AreaFolder().empty() ? Source() + "/content" : Build() + "/content" + AreaFolder() + "/source";
}
std::string PackedTables() { return Build() + "/content" + AreaFolder() + "/tables"; }
std::string Package() { return Build() + "/content" + AreaFolder() + "/package"; }

}  // namespace TestPaths
