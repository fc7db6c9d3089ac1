/*
 * Handles the slower paths of the read cursor: strings, and numbers close to the end. A string's
 * length is read and checked before its bytes are touched. Running out of bytes sets a flag that
 * lasts until the next set().
 */
#include "QorProtoBase/PbReadBuf.h"

#include <algorithm>
#include <bit>
#include <cstring>

void PbReadBuf::set(std::span<const uint8_t> bytes) {
  m_begin = bytes.data();
  m_position = 0;
  m_length = bytes.size();
  m_ranShort = false;
}

void PbReadBuf::setUsedSize(size_t position) {
  if (position < m_length) m_position = position;
}

PbResult PbReadBuf::readString(std::string& text, size_t maxStrSize) {
  size_t size = 0;
  if (const PbResult failure = ReadStringSize(size, maxStrSize)) {
    text.clear();
    return failure;
  }
  // The declared size counts the final byte: "ab" comes with 3, gives two characters and moves the
  // cursor by 3.
  text.assign(reinterpret_cast<const char*>(m_begin + m_position), size - 1);
  m_position += size;
  return PbError::PB_NO_ERROR;
}

PbResult PbReadBuf::ReadStringSize(size_t& size, size_t maxStrSize) {
  int32_t declared = 0;
  PB_TRY(read(declared));
  // A length that is cut off reads as 0 and so fails here.
  if (declared < 1) return PbError::PB_ERR_STR_LEN_TOO_SMALL;

  size = static_cast<size_t>(declared);
  if (size > maxStrSize) return PbError::PB_ERR_STR_LEN_TOO_BIG;
  if (size > getLeftSize()) {
    m_ranShort = true;
    return PbError::PB_ERR_STR_LEN_TOO_BIG;
  }
  return PbError::PB_NO_ERROR;
}

// Called for each number in turn when they do not all fit: with 5 bytes left, two int32_t and a
// uint8_t get the first four bytes, 0 and the last byte.
void PbReadBuf::ReadNearEnd(void* number, size_t width) {
  if (getLeftSize() < width) {
    m_ranShort = true;
    std::memset(number, 0, width);
    return;
  }
  auto* bytes = static_cast<uint8_t*>(number);
  std::memcpy(bytes, m_begin + m_position, width);
  if constexpr (std::endian::native == std::endian::little) std::reverse(bytes, bytes + width);
  m_position += width;
}
