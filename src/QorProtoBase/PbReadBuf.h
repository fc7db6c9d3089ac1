// A read cursor over bytes that the caller owns; it never reads past their end.
#pragma once

#include <cstdint>
#include <span>
#include <string>

#include "QorProtoBase/BigEndian.h"
#include "QorProtoBase/PbError.h"

// A number that is not wholly there reads as 0, consumes nothing and counts as success; ranShort() tells afterwards.
class PbReadBuf {
 public:
  PbReadBuf() = default;
  explicit PbReadBuf(std::span<const uint8_t> bytes) { set(bytes); }

  void set(std::span<const uint8_t> bytes);

  size_t getUsedSize() const { return m_position; }
  size_t getTotalSize() const { return m_length; }
  size_t getLeftSize() const { return m_length - m_position; }
  // Moves the cursor onto an existing byte; any other position is ignored.
  void setUsedSize(size_t position);
  // Whether any read since set() found too few bytes.
  bool ranShort() const { return m_ranShort; }

  // Reads the numbers one after another, each in the width of its type.
  template <WireNumber... Numbers>
  PbResult read(Numbers&... numbers) {
    constexpr size_t kSize = (sizeof(Numbers) + ...);
    if (getLeftSize() < kSize) [[unlikely]] {
      (ReadNearEnd(&numbers, sizeof(Numbers)), ...);
      return NoBytes();
    }
    const uint8_t* from = m_begin + m_position;
    m_position += kSize;
    ((LoadBigEndian(from, numbers), from += sizeof(Numbers)), ...);
    return PbError::PB_NO_ERROR;
  }

  // Peeks at an absolute offset and leaves the cursor alone.
  template <WireNumber Number>
  PbResult readAt(size_t offset, Number& number) const {
    if (offset > m_length || m_length - offset < sizeof(Number)) {
      number = Number{};
      return NoBytes();
    }
    LoadBigEndian(m_begin + offset, number);
    return PbError::PB_NO_ERROR;
  }

  PbResult readUInt8(uint8_t& number) { return read(number); }
  PbResult readInt16(int16_t& number) { return read(number); }
  PbResult readUInt16(uint16_t& number) { return read(number); }
  PbResult readInt32(int32_t& number) { return read(number); }
  PbResult readUInt32(uint32_t& number) { return read(number); }
  PbResult readInt64(int64_t& number) { return read(number); }
  PbResult readUInt64(uint64_t& number) { return read(number); }
  PbResult readFloat(float& number) { return read(number); }

  // Reads what writeString wrote. The bytes are taken as they come, valid UTF-8 or not; a failure empties `text`.
  PbResult readString(std::string& text, size_t maxStrSize);

 private:
  PbResult NoBytes() const { return m_begin ? PbError::PB_ERR_READ_BUFF_INSUFFIX : PbError::PB_ERR_ARG_IS_NULL; }
  void ReadNearEnd(void* number, size_t width);
  PbResult ReadStringSize(size_t& size, size_t maxStrSize);

  const uint8_t* m_begin = nullptr;
  size_t m_position = 0;
  size_t m_length = 0;
  bool m_ranShort = false;
};
