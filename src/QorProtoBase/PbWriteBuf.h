// A write cursor over a byte array of fixed size: all numbers go out big-endian, and a write that does not fit fails.
#pragma once

#include <cstdint>
#include <memory>
#include <span>
#include <string_view>

#include "QorProtoBase/BigEndian.h"
#include "QorProtoBase/PbError.h"

class PbWriteBuf {
 public:
  PbWriteBuf() = default;
  // Writes into bytes that the caller keeps owning.
  explicit PbWriteBuf(std::span<uint8_t> bytes) { set(bytes); }
  // Writes into an array of its own.
  explicit PbWriteBuf(size_t size);

  void set(std::span<uint8_t> bytes);
  void clearUsedData() { m_position = 0; }

  size_t getUsedSize() const { return m_position; }
  size_t getTotalSize() const { return m_length; }
  uint8_t* getBeginPtr() const { return m_begin; }
  std::span<const uint8_t> getUsedBytes() const { return {m_begin, m_position}; }

  // Steps over `gap` bytes, to be filled in later by writeAt.
  PbResult reserve(size_t gap);

  // Writes the numbers one after another, each in the width of its type: all of them or none.
  template <WireNumber... Numbers>
  PbResult write(const Numbers&... numbers) {
    constexpr size_t kSize = (sizeof(Numbers) + ...);
    if (m_length - m_position < kSize) [[unlikely]] {
      return NoRoom();
    }
    uint8_t* to = m_begin + m_position;
    m_position += kSize;
    ((StoreBigEndian(to, numbers), to += sizeof(Numbers)), ...);
    return PbError::PB_NO_ERROR;
  }

  // Stores a number at an absolute offset and leaves the cursor alone.
  template <WireNumber Number>
  PbResult writeAt(size_t offset, Number number) {
    if (offset > m_length || m_length - offset < sizeof(Number)) return NoRoom();
    StoreBigEndian(m_begin + offset, number);
    return PbError::PB_NO_ERROR;
  }

  PbResult writeUInt8(uint8_t number) { return write(number); }
  PbResult writeInt16(int16_t number) { return write(number); }
  PbResult writeUInt16(uint16_t number) { return write(number); }
  PbResult writeInt32(int32_t number) { return write(number); }
  PbResult writeUInt32(uint32_t number) { return write(number); }
  PbResult writeInt64(int64_t number) { return write(number); }
  PbResult writeUInt64(uint64_t number) { return write(number); }
  PbResult writeFloat(float number) { return write(number); }

  // Writes a length, the text and a final 0 byte; `maxStrSize` counts that byte.
  PbResult writeString(std::string_view text, size_t maxStrSize);

 private:
  PbResult NoRoom() const { return m_begin ? PbError::PB_ERR_WRITE_BUFF_INSUFFIX : PbError::PB_ERR_ARG_IS_NULL; }

  uint8_t* m_begin = nullptr;
  size_t m_position = 0;
  size_t m_length = 0;
  std::unique_ptr<uint8_t[]> m_ownBytes;
};
