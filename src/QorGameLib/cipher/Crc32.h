// The common CRC-32, which checks downloaded files and game packets.
#pragma once

#include "Engine/Io/Digest.h"

namespace TzGame {

namespace Crc32 {
inline uint32_t ComputeChecksum(Engine::ByteView bytes) { return Engine::Digest::Crc32(bytes); }
}  // namespace Crc32

}  // namespace TzGame
