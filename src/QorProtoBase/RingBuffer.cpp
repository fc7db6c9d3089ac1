/*
 * Keeps bytes in a fixed storage between m_head, the oldest byte, and m_tail, the next free place.
 * Both wrap at the end, so a push or fetch copies in up to two pieces.
 */
#include "QorProtoBase/RingBuffer.h"

#include <algorithm>

#include "QorProtoBase/BLogger.h"

bool RingBuffer::Init(size_t maxSize) {
  if (maxSize == 0) return false;
  m_storage.assign(maxSize, 0);
  Clear();
  return true;
}

size_t RingBuffer::GetDataLen() const {
  return m_head <= m_tail ? m_tail - m_head : m_tail + m_storage.size() - m_head;
}

bool RingBuffer::PushData(std::span<const uint8_t> bytes) {
  const size_t used = GetDataLen();
  // `>=` keeps one byte free, since equal positions mean empty. It also refuses every push without
  // storage, before the modulo below could divide by 0.
  if (used + bytes.size() >= m_storage.size()) {
    BLogger::Warning("ring buffer is full now, in data[{0}] new data[{1}]", used, bytes.size());
    return false;
  }
  // With 8 bytes of storage and the tail at 6, a push of 5 puts 2 at the end and 3 at the front.
  const size_t beforeWrap = std::min(bytes.size(), m_storage.size() - m_tail);
  std::copy_n(bytes.data(), beforeWrap, m_storage.data() + m_tail);
  std::copy_n(bytes.data() + beforeWrap, bytes.size() - beforeWrap, m_storage.data());
  m_tail = (m_tail + bytes.size()) % m_storage.size();
  return true;
}

size_t RingBuffer::FetchData(std::span<uint8_t> destination) {
  const size_t count = std::min(destination.size(), GetDataLen());
  if (count == 0) return 0;
  const size_t beforeWrap = std::min(count, m_storage.size() - m_head);
  std::copy_n(m_storage.data() + m_head, beforeWrap, destination.data());
  std::copy_n(m_storage.data(), count - beforeWrap, destination.data() + beforeWrap);
  m_head = (m_head + count) % m_storage.size();
  return count;
}
