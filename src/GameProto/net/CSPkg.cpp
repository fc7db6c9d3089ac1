/*
 * Frames a message as head plus body, and checks the frame before decoding it. Both kinds of head
 * begin with the same four 16-bit fields, so one template can find length and version at the same
 * offsets in either.
 */
#include "GameProto/net/CSPkg.h"

#include <limits>

#include "QorProtoBase/PbReadBuf.h"
#include "QorProtoBase/PbWriteBuf.h"

namespace net {
namespace {

constexpr size_t kLengthOffset = 4;
constexpr size_t kVersionOffset = 6;
constexpr uint16_t kVersion = 1;

}  // namespace

PbResult CSMiniPkgHead::pack(PbWriteBuf& out) const { return out.write(Magic, Cmd, PkgLen, Ver); }

PbResult CSMiniPkgHead::unpack(PbReadBuf& in) { return in.read(Magic, Cmd, PkgLen, Ver); }

PbResult CSPkgHead::pack(PbWriteBuf& out) const { return out.write(Magic, Cmd, PkgLen, Ver, Echo, SvrTime); }

PbResult CSPkgHead::unpack(PbReadBuf& in) { return in.read(Magic, Cmd, PkgLen, Ver, Echo, SvrTime); }

template <typename HeadType>
bool Package<HeadType>::IsWhole(std::span<const uint8_t> bytes) {
  uint16_t length = 0;
  PbReadBuf(bytes).readAt(kLengthOffset, length);
  return HeadType::kSize <= length && length <= bytes.size();
}

template <typename HeadType>
PbResult Package<HeadType>::pack(PbWriteBuf& out) const {
  // The buffer may already hold data, so offsets count from here: a package that starts at 20 has
  // its length at 24 and its version at 26.
  const size_t start = out.getUsedSize();
  PB_TRY(Head.pack(out));
  PB_TRY(Body.pack(Head.Cmd, out));

  // The length is known only once the body is packed, so it is written over the head's value
  // afterwards.
  const size_t length = out.getUsedSize() - start;
  if (length > std::numeric_limits<uint16_t>::max()) return PbError::PB_ERR_WRITE_BUFF_INSUFFIX;
  PB_TRY(out.writeAt(start + kVersionOffset, kVersion));
  return out.writeAt(start + kLengthOffset, static_cast<uint16_t>(length));
}

template <typename HeadType>
PbResult Package<HeadType>::unpack(PbReadBuf& in) {
  const size_t start = in.getUsedSize();
  uint16_t length = 0;
  PB_TRY(in.readAt(start + kLengthOffset, length));
  if (in.getLeftSize() < length) return PbError::PB_ERR_READ_BUFF_INSUFFIX;

  uint16_t version = 0;
  PB_TRY(in.readAt(start + kVersionOffset, version));
  // Until this check has passed, Head and Body keep their former contents.
  if (version != kVersion) return PbError::PB_ERR_NET_CUTVER_INVALID;

  PB_TRY(Head.unpack(in));
  return Body.unpack(Head.Cmd, in);
}

template struct Package<CSPkgHead>;
template struct Package<CSMiniPkgHead>;

}  // namespace net
