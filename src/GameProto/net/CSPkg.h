// Game packages: a head and one message. The client sends full packages; the server may answer with mini packages.
#pragma once

#include <cstddef>
#include <cstdint>
#include <span>
#include <utility>

#include "GameProto/net/CSPkgBody.h"

namespace net {

// Also the first eight bytes of a full head, which is how a receiver tells the two kinds apart.
struct CSMiniPkgHead {
  static constexpr size_t kSize = 8;
  static constexpr uint16_t kMagic = 12868;

  uint16_t Magic = kMagic;
  uint16_t Cmd = 0;
  // Packing a package writes the real length, head included, and the version 1, whatever these two hold.
  uint16_t PkgLen = 0;
  uint16_t Ver = 0;

  PbResult pack(PbWriteBuf& out) const;
  PbResult unpack(PbReadBuf& in);
};

struct CSPkgHead {
  static constexpr size_t kSize = 16;
  static constexpr uint16_t kMagic = 12867;

  uint16_t Magic = kMagic;
  uint16_t Cmd = 0;
  uint16_t PkgLen = 0;
  uint16_t Ver = 0;
  // The number of a request, which its answer repeats.
  uint32_t Echo = 0;
  uint32_t SvrTime = 0;

  PbResult pack(PbWriteBuf& out) const;
  PbResult unpack(PbReadBuf& in);
};

template <typename HeadType>
struct Package {
  HeadType Head;
  CSPkgBody Body;

  Package() = default;

  template <typename Message>
  requires(Message::kCmd != 0)
  explicit Package(Message message) {
    Head.Cmd = Message::kCmd;
    Body.Get<Message>() = std::move(message);
  }

  // Whether the bytes begin with a package whose length covers its head and is all there.
  // A receiver asks this first: unpack reports a package that is cut off as success, and decodes nothing.
  static bool IsWhole(std::span<const uint8_t> bytes);

  // Makes the message of the head's command.
  void create() { Body.create(Head.Cmd); }
  // A package of more than 65,535 bytes can't be framed: PB_ERR_WRITE_BUFF_INSUFFIX.
  PbResult pack(PbWriteBuf& out) const;
  // Leaves the cursor behind the last field read, which may be before the package's end.
  PbResult unpack(PbReadBuf& in);
};

extern template struct Package<CSPkgHead>;
extern template struct Package<CSMiniPkgHead>;

struct CSPkg : Package<CSPkgHead> {
  using Package::Package;
};

struct CSMiniPkg : Package<CSMiniPkgHead> {
  using Package::Package;
};

}  // namespace net
