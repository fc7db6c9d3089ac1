// A table of tunable numbers by id, read at construction: a later row replaces an earlier one; an absent id is reported
// as missing and reads as 0.
//
//   ResParams<float> m_params{&ResDef::FuncParamConfig::FuncID, &ResDef::FuncParamConfig::FuncVal};
#pragma once

#include <cstdint>
#include <unordered_map>

#include "QorProtoBase/Format.h"
#include "QorProtoBase/Missing.h"
#include "QorProtoBase/ResBinUtil.h"

template <typename Value>
class ResParams {
 public:
  template <typename Row, typename Id>
  ResParams(Id Row::* id, Value Row::* value) : m_table(Row::kName) {
    const std::optional<std::vector<Row>> rows = ResBinUtil::ReadResBin<Row>();
    if (!rows) return;
    for (const Row& row : *rows) m_values[static_cast<int32_t>(row.*id)] = row.*value;
  }

  // Takes a number or a member of the table's enumeration.
  template <typename Id>
  Value Get(Id id) const {
    const auto found = m_values.find(static_cast<int32_t>(id));
    if (found != m_values.end()) return found->second;
    ReportMissing(Missing::Parameter, Format("{0} {1}", m_table, id));
    return Value{};
  }

 private:
  const char* m_table;
  std::unordered_map<int32_t, Value> m_values;
};
