// The ten bytes that stand before the game package in every transport packet.
#pragma once

#include <cstddef>
#include <cstdint>

#include "QorProtoBase/PbError.h"

namespace net {

// Travels in clear.
struct CSSecHead {
  static constexpr size_t kSize = 4;
  // The magic names the cipher of the rest: XXTEA under the connection's key, or XOR with the session's key.
  static constexpr uint16_t kMagicXxtea = 12869;
  static constexpr uint16_t kMagicXor = 12870;

  uint16_t Magic = kMagicXxtea;
  // Counts the whole packet, these four bytes included.
  uint16_t PkgLen = 0;

  PbResult pack(PbWriteBuf& out) const;
  PbResult unpack(PbReadBuf& in);
};

// Is enciphered together with the game package.
struct CSSecBody {
  // CRC-32 of the plain game package.
  uint32_t Crc = 0;
  // Counts the packets sent on this connection, from 0.
  uint16_t Seq = 0;

  PbResult pack(PbWriteBuf& out) const;
  PbResult unpack(PbReadBuf& in);
};

struct CSSecPkgPart {
  static constexpr size_t kSize = 10;

  CSSecHead Head;
  CSSecBody Body;

  PbResult pack(PbWriteBuf& out) const;
  PbResult unpack(PbReadBuf& in);
};

}  // namespace net
