// Makes the file of a config table, as ResBinUtil reads it.
#pragma once

#include <cstdint>

#include "QorProtoBase/PbWriteBuf.h"
#include "QorProtoBase/Text.h"

class TableWriter {
 public:
  // Throws GameError for a row that does not pack.
  template <typename Row>
  void Add(const Row& row) {
    m_row.clearUsedData();
    KeepRow(row.pack(m_row));
  }

  // The head's length counts the bytes of the rows; its version and checksum stay 0.
  Bytes File() const;

 private:
  static constexpr size_t kMaxRowSize = 64 * 1024;

  void KeepRow(PbResult packed);

  PbWriteBuf m_row{kMaxRowSize};
  Bytes m_rows;
  uint32_t m_rowCount = 0;
};
