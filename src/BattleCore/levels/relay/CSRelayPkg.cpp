/*
 * Writes and reads whole relay packets, with the head's command choosing how the body is coded.
 * Offsets count from where the packet starts, so it may stand behind other data in the buffer.
 */
#include "BattleCore/levels/relay/CSRelayPkg.h"

#include "QorProtoBase/PbReadBuf.h"
#include "QorProtoBase/PbWriteBuf.h"

namespace BattleCore {
namespace {

constexpr size_t kPkgLenOffset = 2;

}  // namespace

CSRelayPkgBody& CSRelayPkg::Select(CSRelayCmd cmd) {
  Head.Cmd = static_cast<uint8_t>(cmd);
  return Body;
}

PbResult CSRelayPkg::pack(PbWriteBuf& out) const {
  const size_t start = out.getUsedSize();
  PB_TRY(Head.pack(out));
  PB_TRY(Body.pack(out, Head.Cmd));
  // The length is known only after the body is written. It includes the head: a body of 10 bytes
  // behind the 4 of the head gives 14.
  return out.writeAt(start + kPkgLenOffset, static_cast<uint16_t>(out.getUsedSize() - start));
}

PbResult CSRelayPkg::unpack(PbReadBuf& in) {
  const size_t start = in.getUsedSize();
  uint16_t length = 0;
  // Peeks at the length without moving on, so that an incomplete packet stays unread.
  PB_TRY(in.readAt(start + kPkgLenOffset, length));
  if (length < kHeadSize) return PbError::PB_ERR_INVALID_FORMAT;
  if (in.getLeftSize() < length) return PbError::PB_NO_ERROR;

  PB_TRY(Head.unpack(in));
  PB_TRY(Body.unpack(in, Head.Cmd));
  // Commands made up of zeros would run on this client alone.
  const bool endsEarly = in.ranShort() || in.getUsedSize() - start > length;
  if (Cmd() == CSRelayCmd::RELAY_BROADCAST_FRAME_DATA && endsEarly) return PbError::PB_ERR_INVALID_FORMAT;
  return PbError::PB_NO_ERROR;
}

}  // namespace BattleCore
