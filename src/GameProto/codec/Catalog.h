// The lists of all that the schema declares; the generator writes them.
#pragma once

#include <cstdint>
#include <span>

#include "GameProto/codec/RecordType.h"
#include "QorProtoBase/NamedEnum.h"

using RecordTypePointer = const RecordType*;

struct EnumType {
  const char* name;
  const EnumNames* members;
};

struct DeclaredKey {
  const char* table;
  const char* columns;  // "BuffID,StackNum"
};

namespace Catalog {

// In order of their commands.
std::span<const RecordTypePointer> Messages();
// Null for a command that has no message.
const RecordType* FindMessage(int32_t cmd);

std::span<const RecordTypePointer> ClientTables();
std::span<const RecordTypePointer> BattleTables();
std::span<const DeclaredKey> Keys();

std::span<const EnumType> Enumerations();

}  // namespace Catalog
