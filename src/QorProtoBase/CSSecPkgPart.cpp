/*
 * Writes and reads the packet's leading fields in one fixed order: Magic, PkgLen, Crc, Seq. Each
 * unpack names its fields in the order of its pack, so both must change together.
 */
#include "QorProtoBase/CSSecPkgPart.h"

#include "QorProtoBase/PbReadBuf.h"
#include "QorProtoBase/PbWriteBuf.h"

namespace net {

PbResult CSSecHead::pack(PbWriteBuf& out) const { return out.write(Magic, PkgLen); }

PbResult CSSecHead::unpack(PbReadBuf& in) { return in.read(Magic, PkgLen); }

PbResult CSSecBody::pack(PbWriteBuf& out) const { return out.write(Crc, Seq); }

PbResult CSSecBody::unpack(PbReadBuf& in) { return in.read(Crc, Seq); }

PbResult CSSecPkgPart::pack(PbWriteBuf& out) const {
  PB_TRY(Head.pack(out));
  return Body.pack(out);
}

PbResult CSSecPkgPart::unpack(PbReadBuf& in) {
  PB_TRY(Head.unpack(in));
  return Body.unpack(in);
}

}  // namespace net
