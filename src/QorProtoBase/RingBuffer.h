// A circular queue of bytes of fixed size: a push is all or nothing, a fetch takes what is there.
#pragma once

#include <cstdint>
#include <span>
#include <vector>

class RingBuffer {
 public:
  explicit RingBuffer(size_t maxSize) { Init(maxSize); }

  // Starts again with a new storage; refuses the size 0.
  bool Init(size_t maxSize);

  size_t GetDataLen() const;
  // One byte less than the storage, so that full and empty can't be confused.
  size_t GetCapacity() const { return m_storage.empty() ? 0 : m_storage.size() - 1; }

  // Appends all bytes, or warns and stores none of them.
  bool PushData(std::span<const uint8_t> bytes);
  // Moves the oldest bytes into `destination`, as many as fit, and returns their number.
  size_t FetchData(std::span<uint8_t> destination);
  void Clear() { m_head = m_tail = 0; }

 private:
  std::vector<uint8_t> m_storage;
  size_t m_head = 0;
  size_t m_tail = 0;
};
