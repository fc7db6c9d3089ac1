// Files of the streaming-assets folder, wherever that lies.
#pragma once

#include "QorProtoBase/Text.h"

namespace TzGame {

// None, with a log line, for a missing or empty file.
std::optional<Bytes> ReadStreamAsset(const std::string& path);

}  // namespace TzGame
