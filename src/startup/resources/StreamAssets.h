// Files of the streaming-assets folder, wherever that lies.
#pragma once

#include "GameBase/services/IResources.h"

namespace TzGame {

// None for a missing file and, with a log line in any case, for an empty or unreadable one.
std::optional<Bytes> ReadStreamAsset(const std::string& path, WhenMissing whenMissing);

}  // namespace TzGame
