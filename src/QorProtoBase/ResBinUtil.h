// The reader of config table files: a 20-byte head, then the packed rows back to back.
#pragma once

#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "QorProtoBase/PbReadBuf.h"
#include "QorProtoBase/RowStore.h"
#include "QorProtoBase/TableSource.h"

// The reader tests only the tag and uses only the count.
struct ResFileHead {
  static constexpr uint32_t kTag = 11759;
  static constexpr size_t kSize = 20;

  uint32_t tag = kTag;
  uint32_t len = 0;
  uint32_t version = 0;
  uint32_t resnum = 0;
  uint32_t crc32 = 0;

  PbResult pack(PbWriteBuf& out) const;
};

// How far the reading of a table's bytes came.
struct ResBinOutcome {
  enum class Status {
    Whole,
    BadHead,
    // The row after the ones read does not unpack.
    BadRow,
    // The bytes end before the rows that the head promises.
    CutShort,
  };

  Status status = Status::Whole;
  uint32_t resnum = 0;
  // The name of the result code, for BadRow and CutShort.
  std::string_view errorName;
};

class ResBinUtil {
 public:
  static constexpr uint64_t Make64Key(uint32_t key1, uint32_t key2) { return uint64_t{key1} << 32 | key2; }
  // 3, 10 and 2 give "3_10_2".
  static std::string MakeStringKey(uint32_t key1, uint32_t key2, uint32_t key3);

  // Nothing for too few bytes or a foreign tag.
  static std::optional<ResFileHead> ParseHead(PbReadBuf& in);

  // Puts the whole rows of a table file into the empty `rows` and reports nothing.
  static ResBinOutcome ReadRows(std::span<const uint8_t> file, RowStore& rows);

  template <typename Row>
  static ResBinOutcome ReadRows(std::span<const uint8_t> file, std::vector<Row>& rows) {
    RowsIn<std::vector<Row>> store;
    const ResBinOutcome outcome = ReadRows(file, store);
    rows.swap(store.rows);
    return outcome;
  }

  // Reads the table of this row type from its source; false, with a report, when it can't be read.
  // A table that is cut short gives its whole rows, with an error. An empty file name stands for the type's.
  static bool ReadTable(TableFamily family, std::string_view typeName, RowStore& rows, std::string_view fileName = {});

  // In file order; nothing when ReadTable fails.
  template <typename Row>
  static std::optional<std::vector<Row>> ReadResBin(std::string_view fileName = {}) {
    RowsIn<std::vector<Row>> store;
    if (!ReadTable(Row::kFamily, Row::kName, store, fileName)) return std::nullopt;
    return std::move(store.rows);
  }

  // The first row of the table named after Row.
  template <typename Row>
  static std::optional<Row> ReadOneConfig() {
    std::optional<std::vector<Row>> rows = ReadResBin<Row>();
    if (!rows || rows->empty()) return std::nullopt;
    return std::move(rows->front());
  }

  // As log lines name a row type: "ResDef.GoodsConfig".
  template <typename Row>
  static std::string FullName() {
    return FullName(Row::kFamily, Row::kName);
  }
  static std::string FullName(TableFamily family, std::string_view name);
};
