// The rows of any table as JSON, for tests that walk all content and name the row that fails.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "GameProto/codec/RecordType.h"
#include "QorProtoBase/Json.h"
#include "QorProtoBase/TableSource.h"

namespace StandIn {

struct ContentRow {
  std::string place;  // "PetPromotionConfig, PetID 22001, StarLv 1, Level 3", or "BootyConfig, row 12" where rows have no key
  JsonValue fields;
};

// In file order.
std::vector<ContentRow> ContentRowsOf(const RecordType& table, TableFamily family = TableFamily::Client);

// Whether the record has a field of this name, at any depth.
bool HasColumn(const RecordType& type, std::string_view column);

// Calls `visit` for the value and for all that it holds, with the name of the field that it stands in.
void ForEachValue(const JsonValue& value, const auto& visit, std::string_view name = {}) {
  visit(name, value);
  for (const JsonValue& item : value.Items()) ForEachValue(item, visit, name);
  for (const JsonMember& member : value.Members()) ForEachValue(member.value, visit, member.key);
}

}  // namespace StandIn
