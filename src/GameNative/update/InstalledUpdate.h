// Whether what an update has brought is still what it was.
#pragma once

#include <string>

namespace TzGame::InstalledUpdate {

// The name of the first damaged file, among the indexes and the bundles that the package lacks; empty when all are
// sound. For any other damaged bundle the package's own copy serves, as soon as it is opened.
// The bundle file system must exist.
std::string FindDamage();

}  // namespace TzGame::InstalledUpdate
