// One datagram between a client and the relay: a head, and the message that the head's command selects.
#pragma once

#include "GameProto/BattleCore/RelayMessages.h"

namespace BattleCore {

// The state of a room, as ready results and re-ready notices tell it. Any other number means that the room is over.
enum class RelayRoomStatus : int32_t { WaitingForPlayers = 2, Running = 3, Holding = 4, Resumed = 5 };

struct CSRelayPkg {
  static constexpr uint8_t kMagic = 66;
  static constexpr size_t kHeadSize = 4;
  static constexpr size_t kMaxCmdsPerPlayer = 8;
  static constexpr size_t kMaxFramesPerBroadcast = 10;

  // Makes this a packet of that command. Its message keeps what it held, lists and their memory included.
  CSRelayPkgBody& Select(CSRelayCmd cmd);
  CSRelayCmd Cmd() const { return static_cast<CSRelayCmd>(Head.Cmd); }

  // Writes the true length in the place of Head.PkgLen.
  PbResult pack(PbWriteBuf& out) const;
  // Succeeds without consuming a byte when fewer are left than the head announces. A message may lack its last
  // fields, which read as 0, but a broadcast of frames must be whole.
  PbResult unpack(PbReadBuf& in);

  CSRelayPkgHead Head{.Magic = kMagic};
  CSRelayPkgBody Body;
};

}  // namespace BattleCore
