/*
 * Sets up the write cursor, over the caller's bytes or its own zero-filled array, and writes
 * strings. Each step checks the room before it moves the cursor, so a failed one leaves no partial
 * output.
 */
#include "QorProtoBase/PbWriteBuf.h"

#include <cstring>

PbWriteBuf::PbWriteBuf(size_t size) : m_ownBytes(std::make_unique<uint8_t[]>(size)) { set({m_ownBytes.get(), size}); }

void PbWriteBuf::set(std::span<uint8_t> bytes) {
  m_begin = bytes.data();
  m_position = 0;
  m_length = bytes.size();
}

PbResult PbWriteBuf::reserve(size_t gap) {
  if (m_length - m_position < gap) return NoRoom();
  m_position += gap;
  return PbError::PB_NO_ERROR;
}

PbResult PbWriteBuf::writeString(std::string_view text, size_t maxStrSize) {
  // Handled apart because back() needs at least one character.
  if (text.empty()) return write(int32_t{1}, uint8_t{0});

  if (text.back() == '\0') text.remove_suffix(1);  // Its own 0 serves as the final byte.
  const size_t size = text.size() + 1;
  if (size > maxStrSize) return PbError::PB_ERR_STR_LEN_TOO_BIG;
  if (m_length - m_position < sizeof(int32_t) + size) return PbError::PB_ERR_WRITE_BUFF_INSUFFIX;

  uint8_t* to = m_begin + m_position;
  m_position += sizeof(int32_t) + size;
  // "ab" goes out as 00 00 00 03 61 62 00.
  StoreBigEndian(to, static_cast<int32_t>(size));
  to += sizeof(int32_t);
  std::memcpy(to, text.data(), text.size());
  to[text.size()] = 0;
  return PbError::PB_NO_ERROR;
}
