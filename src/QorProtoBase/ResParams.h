// A table of tunable numbers by id, read at construction: a later row replaces an earlier one, an absent id reads as 0.
//
//   ResParams<float> m_params{&ResDef::FuncParamConfig::FuncID, &ResDef::FuncParamConfig::FuncVal};
#pragma once

#include <cstdint>
#include <unordered_map>

#include "QorProtoBase/ResBinUtil.h"

template <typename Value>
class ResParams {
 public:
  template <typename Row, typename Id>
  ResParams(Id Row::*id, Value Row::*value) {
    const std::optional<std::vector<Row>> rows = ResBinUtil::ReadResBin<Row>();
    if (!rows) return;
    for (const Row& row : *rows) m_values[static_cast<int32_t>(row.*id)] = row.*value;
  }

  // Takes a number or a member of the table's enumeration.
  template <typename Id>
  Value Get(Id id) const {
    const auto found = m_values.find(static_cast<int32_t>(id));
    return found == m_values.end() ? Value{} : found->second;
  }

 private:
  std::unordered_map<int32_t, Value> m_values;
};
