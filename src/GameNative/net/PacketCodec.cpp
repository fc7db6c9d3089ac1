/*
 * Converts between a game package and a transport packet. Seal writes the head, the package and
 * zero fill, then enciphers everything from the checksum on; magic and length stay readable, so
 * Open can tell the cipher and the full size before it deciphers anything. The checksum covers the
 * package without its fill, and the package's own length field tells the receiver where that ends.
 * Open deciphers in the caller's buffer, so a packet it has deciphered must be consumed and not
 * opened again.
 */
#include "GameNative/net/PacketCodec.h"

#include <algorithm>
#include <cstring>
#include <optional>

#include "QorGameLib/cipher/Crc32.h"
#include "QorGameLib/cipher/FastXXTEA.h"
#include "QorProtoBase/BLogger.h"
#include "QorProtoBase/CSSecPkgPart.h"
#include "QorProtoBase/PbReadBuf.h"
#include "QorProtoBase/PbWriteBuf.h"
#include "QorProtoBase/Text.h"

namespace TzGame {
namespace {

using net::CSSecHead;
using Status = OpenedPacket::Status;

// The enciphered region is padded to a multiple of these; the simple one is the width of its XOR
// word.
constexpr size_t kFullCipherBlock = 16;
constexpr size_t kSimpleCipherBlock = 4;
constexpr size_t kCrcOffset = 4;
constexpr size_t kCommandOffset = 12;
// Counted from the start of the packet: 10 bytes of head, then byte 4 of the package. The field
// takes two bytes and so ends at kPackageLeadLength.
constexpr size_t kPackageLengthOffset = 14;
// Up to the end of the package's own length field.
constexpr size_t kPackageLeadLength = 6;

template <class Number>
Number ReadAt(std::span<const uint8_t> packet, size_t offset) {
  Number number{};
  PbReadBuf(packet).readAt(offset, number);
  return number;
}

// None when the package's own length does not fit its packet.
std::optional<uint32_t> PackageChecksum(std::span<const uint8_t> packet) {
  // Must come before the reads below, which need the package's command and length fields to be
  // present.
  if (packet.size() <= PacketCodec::kHeadLength + kPackageLeadLength) {
    BLogger::Warning("bad proto content, invalid Pkglen[{0}]", packet.size());
    return std::nullopt;
  }
  const size_t packageLength = ReadAt<uint16_t>(packet, kPackageLengthOffset);
  // The length counts the package from its first byte, so it can't be less than the lead. In a
  // packet of 28 bytes, 6 to 18 are accepted, and whatever follows is fill.
  if (packageLength < kPackageLeadLength || packageLength > packet.size() - PacketCodec::kHeadLength) {
    BLogger::Warning("bad proto content, CmdID[{0}]", ReadAt<uint16_t>(packet, kCommandOffset));
    return std::nullopt;
  }
  return Crc32::ComputeChecksum(packet.subspan(PacketCodec::kHeadLength, packageLength));
}

OpenedPacket Invalid(std::string fault) { return {Status::Invalid, 0, std::move(fault)}; }

OpenedPacket CheckDeciphered(std::span<const uint8_t> packet, PacketCipher cipher) {
  const std::optional<uint32_t> computed = PackageChecksum(packet);
  const auto received = ReadAt<uint32_t>(packet, kCrcOffset);
  // Without a computable checksum 0 takes its place: a packet that carries 0 is then Unusable and
  // gets skipped, while one with another value is Invalid.
  if (received != computed.value_or(0)) {
    return Invalid(Format("{0} Pkg Crc not match: {1}, {2}, bodyLen[{3}] Cmd[{4}]",
                          cipher == PacketCipher::Full ? "Complex" : "Simple", received, computed.value_or(0),
                          packet.size() - CSSecHead::kSize, ReadAt<uint16_t>(packet, kCommandOffset)));
  }
  return {computed ? Status::Ready : Status::Unusable, packet.size()};
}

}  // namespace

void PacketCodec::SetEncryptKey(std::string_view keyText) { m_keyWords = FastXXTEA::ToUInt32Array(AsBytes(keyText)); }

// Kept as bytes, highest first, so the result does not depend on the host's byte order: key
// 0x01020304 meets every four bytes as 01 02 03 04.
void PacketCodec::SetSimpleEncKey(uint32_t key) { StoreBigEndian(m_simpleKey.data(), key); }

// Only the region after magic and length is rounded up. A package of 20 bytes gives a region of
// 26, which becomes 32 for Full and 28 for Simple, so the packets take 36 and 32 bytes.
size_t PacketCodec::PacketLength(size_t packageLength, PacketCipher cipher) {
  const size_t block = cipher == PacketCipher::Full ? kFullCipherBlock : kSimpleCipherBlock;
  const size_t region = kHeadLength - CSSecHead::kSize + packageLength;
  return CSSecHead::kSize + (region + block - 1) / block * block;
}

void PacketCodec::Seal(std::span<const uint8_t> package, PacketCipher cipher, uint16_t seq,
                       std::span<uint8_t> packet) const {
  net::CSSecPkgPart head;
  head.Head.Magic = cipher == PacketCipher::Full ? CSSecHead::kMagicXxtea : CSSecHead::kMagicXor;
  // The cast loses nothing as long as the packet is within kMaxPacketLength, which NetClient
  // ensures through the size of its send buffer.
  head.Head.PkgLen = static_cast<uint16_t>(packet.size());
  head.Body.Crc = Crc32::ComputeChecksum(package);
  head.Body.Seq = seq;
  PbWriteBuf writer(packet);
  head.pack(writer);
  const auto fill = std::copy(package.begin(), package.end(), packet.begin() + kHeadLength);
  // The caller reuses its buffer, so without this the fill would carry bytes of an earlier packet.
  std::fill(fill, packet.end(), 0);

  // Enciphering has to wait until checksum, sequence, package and fill are all in place, because
  // it covers all of them.
  const std::span<uint8_t> region = packet.subspan(CSSecHead::kSize);
  if (cipher == PacketCipher::Full) {
    FastXXTEA::DoxxV2(region, m_keyWords);
  } else {
    ApplySimpleCipher(region);
  }
}

OpenedPacket PacketCodec::Open(std::span<uint8_t> held, size_t bufferLength) const {
  if (held.size() <= kHeadLength) return {};
  CSSecHead head;
  PbReadBuf reader(held);
  head.unpack(reader);
  if (head.Magic != CSSecHead::kMagicXxtea && head.Magic != CSSecHead::kMagicXor) {
    return Invalid(Format("invalid pkg magic: {0}", head.Magic));
  }
  // A packet too long for the caller's buffer could never become whole, so it is refused at once
  // rather than waited for.
  if (head.PkgLen <= kHeadLength || head.PkgLen >= bufferLength) {
    return Invalid(Format("invalid pkg buff len: {0}", head.PkgLen));
  }
  // Returns before anything is deciphered, so the caller can try again with more bytes.
  if (held.size() < head.PkgLen) return {};

  const std::span<uint8_t> packet = held.first(head.PkgLen);
  const std::span<uint8_t> region = packet.subspan(CSSecHead::kSize);
  if (head.Magic == CSSecHead::kMagicXxtea) {
    FastXXTEA::DexxV2(region, m_keyWords);
    return CheckDeciphered(packet, PacketCipher::Full);
  }
  // ApplySimpleCipher works on whole words and would run past the end of an uneven region.
  if (region.size() % kSimpleCipherBlock != 0) return Invalid(Format("invalid pkg enc body len: {0}", region.size()));
  ApplySimpleCipher(region);
  return CheckDeciphered(packet, PacketCipher::Simple);
}

// XOR undoes itself, so Seal and Open share this. The words are copied with memcpy because a
// packet may begin at any address in the receive buffer.
void PacketCodec::ApplySimpleCipher(std::span<uint8_t> region) const {
  uint32_t key = 0;
  std::memcpy(&key, m_simpleKey.data(), sizeof key);
  for (size_t offset = 0; offset < region.size(); offset += sizeof key) {
    uint32_t word = 0;
    std::memcpy(&word, &region[offset], sizeof word);
    word ^= key;
    std::memcpy(&region[offset], &word, sizeof word);
  }
}

}  // namespace TzGame
