// Typed access to the values that a RecordField describes.
#pragma once

#include <cstddef>
#include <cstdint>
#include <string>
#include <type_traits>

#include "GameProto/codec/RecordType.h"
#include "QorFixLib/FP.h"
#include "QorProtoBase/GameError.h"

// Calls `visit` with a std::type_identity of the C++ type that holds a value of this kind, which must not be Record.
template <typename Visitor>
decltype(auto) VisitValueType(ValueKind kind, Visitor visit) {
  switch (kind) {
    case ValueKind::UInt8: return visit(std::type_identity<uint8_t>());
    case ValueKind::Int16: return visit(std::type_identity<int16_t>());
    case ValueKind::UInt16: return visit(std::type_identity<uint16_t>());
    case ValueKind::Int32: return visit(std::type_identity<int32_t>());
    case ValueKind::UInt32: return visit(std::type_identity<uint32_t>());
    case ValueKind::Int64: return visit(std::type_identity<int64_t>());
    case ValueKind::UInt64: return visit(std::type_identity<uint64_t>());
    case ValueKind::Float: return visit(std::type_identity<float>());
    case ValueKind::Fixed: return visit(std::type_identity<BattleCore::FP>());
    case ValueKind::Text: return visit(std::type_identity<std::string>());
    case ValueKind::Record: break;
  }
  throw GameError("a record is no single value");
}

// The distance between two elements of an array field.
inline size_t ElementSize(const RecordField& field) {
  if (field.record) return field.record->size;
  return VisitValueType(field.kind, []<typename T>(std::type_identity<T>) { return sizeof(T); });
}

inline const void* Advance(const void* address, size_t offset) {
  return static_cast<const std::byte*>(address) + offset;
}

inline void* Advance(void* address, size_t offset) { return static_cast<std::byte*>(address) + offset; }

// The flag of an optional field, or the selector of a union field.
inline int64_t ControlValue(const RecordField& field, const void* record) {
  return VisitValueType(field.controlKind, [&]<typename T>(std::type_identity<T>) -> int64_t {
    if constexpr (std::is_integral_v<T>) return *static_cast<const T*>(Advance(record, field.controlOffset));
    return 0;
  });
}
