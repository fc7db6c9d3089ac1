// Keeps the client from running on a mix of versions, such as an update leaves that was cut off while it installed.
#pragma once

#include <string>

#include "Engine/Frame/Routine.h"
#include "GameBase/EngineNames.h"

namespace TzGame::InstalledUpdate {

// Deletes each file of the bundle folder that differs from what the folder's indexes list. The package's copy then
// serves; `isWhole` is false when that is another one, and the folder must be prepared anew.
Routine Clean(bool& isWhole);

// The downloads of the installed version, which would take as much room as it once more. What an interrupted update has
// fetched stays.
void DeleteItsDownloads();

// The name of the first damaged file that the package serves, else empty.
Routine FindDamageInPackage(std::string& damaged);

}  // namespace TzGame::InstalledUpdate
