// The rows of a table that share a key, in file order; empty for a key that the table lacks.
#pragma once

#include <span>

#include "QorProtoBase/ResDictionary.h"

namespace BattleCore {

template <class Row>
using RowGroup = std::span<const Row* const>;

template <class Row, class Value>
const Row* FirstWith(RowGroup<Row> group, Value Row::* field, Value value) {
  for (const Row* row : group) {
    if (row->*field == value) return row;
  }
  return nullptr;
}

}  // namespace BattleCore
