// Wraps a game package into one enciphered transport packet, and finds it in one again.
//
//   Magic u16 | PkgLen u16 | Crc u32 | Seq u16 | package | fill        (enciphered from Crc on)
#pragma once

#include <array>
#include <cstdint>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace TzGame {

enum class PacketCipher { Full, Simple };

struct OpenedPacket {
  enum class Status {
    Incomplete,  // wait for more bytes
    Ready,       // deciphered and checked
    Unusable,    // sound as a packet, but the package's own length is impossible: skip it
    Invalid,     // the stream can't be trusted any further
  };

  Status status = Status::Incomplete;
  size_t length = 0;       // of the whole packet
  std::string fault = {};  // why it is invalid
};

class PacketCodec {
 public:
  static constexpr size_t kHeadLength = 10;
  static constexpr size_t kMaxPacketLength = 65535;

  void SetEncryptKey(std::string_view keyText);
  void SetSimpleEncKey(uint32_t key);

  static size_t PacketLength(size_t packageLength, PacketCipher cipher);

  // `packet` must be exactly PacketLength long.
  void Seal(std::span<const uint8_t> package, PacketCipher cipher, uint16_t seq, std::span<uint8_t> packet) const;
  // Looks at the first packet of `held` and deciphers it in place once it is whole. A packet must be shorter than
  // `bufferLength`.
  OpenedPacket Open(std::span<uint8_t> held, size_t bufferLength) const;

 private:
  void ApplySimpleCipher(std::span<uint8_t> region) const;

  std::vector<uint32_t> m_keyWords;
  std::array<uint8_t, 4> m_simpleKey{};
};

}  // namespace TzGame
