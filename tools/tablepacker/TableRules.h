// Checks authored rows for the keys that the schema declares, ids that must name a row, booties that could not be
// rolled, and attributes that would do nothing.
#pragma once

#include <map>
#include <string>
#include <vector>

#include "QorProtoBase/Json.h"

struct CheckedRow {
  // "fight/MonsterCfg.json: row 3"
  std::string place;
  // Every field, with numbers in place of enumeration names.
  JsonValue fields;
};

// By table name; a table without rows is there too.
using CheckedTables = std::map<std::string, std::vector<CheckedRow>, std::less<>>;

// `references` holds each folder's references.json by its path. One line for each mistake.
std::vector<std::string> CheckTableRules(const std::map<std::string, JsonValue>& references,
                                         const CheckedTables& tables);
