// The work behind Table<Row>(), which is the same for every row type.
#pragma once

#include <array>
#include <cstdint>
#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "GameProto/codec/Record.h"
#include "QorProtoBase/RowStore.h"

// The values of up to three columns, of which one may be a text.
struct TableKey {
  static TableKey Of(const auto&... parts) {
    TableKey key;
    (key.Append(parts), ...);
    return key;
  }

  template <typename Part>
  void Append(const Part& part) {
    if constexpr (std::is_convertible_v<Part, std::string_view>) {
      text = part;
    } else {
      numbers.at(numberCount++) = static_cast<int64_t>(part);
    }
  }

  bool operator==(const TableKey&) const = default;

  std::array<int64_t, 3> numbers{};
  size_t numberCount = 0;
  std::string text;
};

class TableIndex {
 public:
  TableIndex(const RecordType& type, TableFamily family, RowStore* (*newStore)());
  ~TableIndex();

  void Read();
  // A table that can't be read is empty from then on.
  void ReadOnce() {
    if (m_loads.empty()) Read();
  }

  const void* Rows() const { return m_rows; }
  // How many rows the table lists: none when two of them share a key.
  size_t ListedCount() const;

  // Knows the rows before the first repeated key.
  const void* Find(const TableKey& key) const;
  // The numbers of the rows; `columnOfFirstRow` points into the first row.
  std::span<const size_t> Where(const void* columnOfFirstRow, const TableKey& value) const;
  void ReportMissing(const TableKey& key) const;

 private:
  struct Maps;

  void IndexKeys() const;

  const RecordType& m_type;
  const TableFamily m_family;
  RowStore* (*const m_newStore)();
  // The last is current. The rows of earlier ones stay, because others keep pointers to them.
  std::vector<std::unique_ptr<RowStore>> m_loads;
  std::unique_ptr<Maps> m_maps;
  const void* m_rows = nullptr;
  size_t m_count = 0;
};
