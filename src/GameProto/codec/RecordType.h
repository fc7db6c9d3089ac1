// The description of a generated record, for code that serves all of them: JSON, the package body, the table packer.
#pragma once

#include <cstddef>
#include <cstdint>
#include <span>
#include <string_view>

#include "QorProtoBase/PbError.h"

enum class ValueKind : uint8_t { UInt8, Int16, UInt16, Int32, UInt32, Int64, UInt64, Float, Fixed, Text, Record };

enum class FieldForm : uint8_t { Single, FixedArray, List, Optional, Union };

struct RecordType;

// Reaches into a List<T> without knowing T.
struct ListAccess {
  size_t (*size)(const void* list);
  const void* (*elements)(const void* list);
  // Leaves `size` empty elements and returns the first.
  void* (*reset)(void* list, size_t size);
};

struct RecordField {
  const char* name = nullptr;
  uint32_t offset = 0;
  // What the field's value is, or each of its elements.
  ValueKind kind = ValueKind::UInt8;
  FieldForm form = FieldForm::Single;
  // The length of a fixed array, the maximum of a list, or the selector value of a union's member.
  uint32_t limit = 0;
  // Counts the final 0 byte.
  uint32_t maxTextSize = 0;
  const RecordType* record = nullptr;
  const ListAccess* list = nullptr;
  // The flag of an optional record or the selector of a union, within the record that holds this field.
  uint32_t controlOffset = 0;
  ValueKind controlKind = ValueKind::UInt8;
};

struct RecordOperations {
  void* (*create)();
  void* (*clone)(const void* record);
  void (*destroy)(void* record);
  PbResult (*pack)(const void* record, PbWriteBuf& out);
  PbResult (*unpack)(void* record, PbReadBuf& in);
};

struct RecordType {
  const char* name;
  size_t size;
  // In wire order, without the counts of lists and the flags of optional records.
  std::span<const RecordField> fields;
  // Null for a union, which exists only inside a record.
  const RecordOperations* operations;
  // Both 0 for what is no message.
  uint16_t cmd;
  uint16_t answerCmd;

  const RecordField* FindField(std::string_view fieldName) const {
    for (const RecordField& field : fields) {
      if (field.name == fieldName) return &field;
    }
    return nullptr;
  }
};
