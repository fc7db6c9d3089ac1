/*
 * Ties a command to its message through the catalog and compares record types by address, so each
 * message needs exactly one RecordType object.
 */
#include "GameProto/net/CSPkgBody.h"

#include "GameProto/codec/Catalog.h"
#include "QorProtoBase/Format.h"
#include "QorProtoBase/GameError.h"

namespace net {

void CSPkgBody::create(int32_t cmd) {
  const RecordType* type = Catalog::FindMessage(cmd);
  // A message of the same type stays with its old values, while a command without a message drops
  // whatever was held.
  if (type != m_message.Type()) m_message = type ? AnyRecord(*type) : AnyRecord();
}

PbResult CSPkgBody::pack(int32_t cmd, PbWriteBuf& out) const {
  const RecordType* type = Catalog::FindMessage(cmd);
  if (!type) return PbError::PB_NO_ERROR;
  return type == m_message.Type() ? m_message.pack(out) : PbError::PB_ERR_ARG_IS_NULL;
}

PbResult CSPkgBody::unpack(int32_t cmd, PbReadBuf& in) {
  create(cmd);
  return m_message.Type() ? m_message.unpack(in) : PbError::PB_NO_ERROR;
}

void CSPkgBody::Expect(const RecordType& type) const {
  const RecordType* held = m_message.Type();
  if (held != &type)
    throw GameError(Format("the package holds {0}, not {1}", held ? held->name : "nothing", type.name));
}

}  // namespace net
