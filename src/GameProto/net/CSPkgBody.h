// The body of a game package: the one message that the head's command names.
#pragma once

#include <cstdint>

#include "GameProto/codec/AnyRecord.h"

namespace net {

// A command without a message is no error: its body is empty.
class CSPkgBody {
 public:
  // Makes the command's message, unless the body holds it already.
  void create(int32_t cmd);
  // PB_ERR_ARG_IS_NULL when the command's message was never made.
  PbResult pack(int32_t cmd, PbWriteBuf& out) const;
  // Unpacks into the message that is there, so a body that serves one command stops allocating.
  PbResult unpack(int32_t cmd, PbReadBuf& in);

  // An empty body makes the message; a body that holds another one throws GameError.
  template <typename Message>
  Message& Get() {
    if (!m_message.Type()) m_message = AnyRecord(Message::kType);
    Expect(Message::kType);
    return *static_cast<Message*>(m_message.Data());
  }

  // Throws GameError unless the body holds this message.
  template <typename Message>
  const Message& Get() const {
    Expect(Message::kType);
    return *static_cast<const Message*>(m_message.Data());
  }

  template <typename Message>
  const Message* Find() const {
    return m_message.Type() == &Message::kType ? static_cast<const Message*>(m_message.Data()) : nullptr;
  }

  AnyRecord& Content() { return m_message; }
  const AnyRecord& Content() const { return m_message; }

 private:
  void Expect(const RecordType& type) const;

  AnyRecord m_message;
};

}  // namespace net
