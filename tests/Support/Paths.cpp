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

// The address check asks this function what to overlook: the library that draws keeps some blocks of its own. It stands
// here because each test that draws names a path, too.
extern "C" const char* __lsan_default_suppressions() { return "leak:libgallium"; }
