// Owns one generated record whose type is known only while the program runs; a copy is a record of its own.
#pragma once

#include <utility>

#include "GameProto/codec/RecordType.h"

class AnyRecord {
 public:
  AnyRecord() = default;
  explicit AnyRecord(const RecordType& type) : m_type(&type), m_record(type.operations->create()) {}
  AnyRecord(const AnyRecord& other)
      : m_type(other.m_type), m_record(m_type ? m_type->operations->clone(other.m_record) : nullptr) {}
  AnyRecord(AnyRecord&& other) noexcept
      : m_type(std::exchange(other.m_type, nullptr)), m_record(std::exchange(other.m_record, nullptr)) {}

  AnyRecord& operator=(AnyRecord other) noexcept {
    std::swap(m_type, other.m_type);
    std::swap(m_record, other.m_record);
    return *this;
  }

  ~AnyRecord() {
    if (m_type) m_type->operations->destroy(m_record);
  }

  // Null while it is empty.
  const RecordType* Type() const { return m_type; }
  void* Data() { return m_record; }
  const void* Data() const { return m_record; }

  PbResult pack(PbWriteBuf& out) const {
    return m_type ? m_type->operations->pack(m_record, out) : PbError::PB_ERR_ARG_IS_NULL;
  }
  PbResult unpack(PbReadBuf& in) {
    return m_type ? m_type->operations->unpack(m_record, in) : PbError::PB_ERR_ARG_IS_NULL;
  }

 private:
  const RecordType* m_type = nullptr;
  void* m_record = nullptr;
};
