// Borrowed bytes, and copies between bytes and text.
#pragma once

#include <memory>

#include "QorProtoBase/Text.h"

namespace Engine {

using ::Bytes;
using ByteView = std::span<const std::uint8_t>;

inline Bytes ToBytes(std::string_view text) { return {text.begin(), text.end()}; }

inline std::string CopyText(ByteView bytes) { return std::string(AsText(bytes)); }

// Bytes that nobody changes any more, so that all who need them can hold the same ones.
class SharedBytes {
 public:
  SharedBytes() = default;
  SharedBytes(Bytes bytes) : m_bytes(std::make_shared<const Bytes>(std::move(bytes))) {}
  operator ByteView() const { return m_bytes ? ByteView(*m_bytes) : ByteView(); }
  bool IsEmpty() const { return !m_bytes || m_bytes->empty(); }
  Bytes Copy() const { return m_bytes ? *m_bytes : Bytes(); }

 private:
  std::shared_ptr<const Bytes> m_bytes;
};

}  // namespace Engine
