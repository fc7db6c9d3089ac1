// The common CRC-32, which checks downloaded files and game packets.
#pragma once

#include "Engine/Io/Digest.h"

namespace TzGame {

class Crc32 {
 public:
  static uint32_t ComputeChecksum(Engine::ByteView bytes) { return Engine::Digest::Crc32(bytes); }

  // For data that comes in pieces: start, append each piece, finish, read the checksum.
  void StartComputed() { m_crc = ~0u; }
  void AppendData(Engine::ByteView bytes) { m_crc = ~Engine::Digest::Crc32(bytes, ~m_crc); }
  void Finish() { m_crc = ~m_crc; }
  uint32_t crc() const { return m_crc; }

 private:
  uint32_t m_crc = 0;
};

}  // namespace TzGame
