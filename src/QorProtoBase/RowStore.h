// The rows of one table behind an interface, so that the reader and the indexes are compiled once for all row types.
#pragma once

#include <cstddef>

#include "QorProtoBase/PbError.h"

class RowStore {
 public:
  virtual ~RowStore() = default;

  virtual size_t Count() const = 0;
  virtual const void* At(size_t index) const = 0;
  virtual void Resize(size_t count) = 0;
  virtual PbResult Unpack(size_t index, PbReadBuf& in) = 0;
};

// `Rows` is a std::vector or a List of rows.
template <typename Rows>
class RowsIn final : public RowStore {
 public:
  size_t Count() const override { return rows.size(); }
  const void* At(size_t index) const override { return rows.data() + index; }
  void Resize(size_t count) override { rows.resize(count); }
  PbResult Unpack(size_t index, PbReadBuf& in) override { return rows[index].unpack(in); }

  Rows rows;
};
