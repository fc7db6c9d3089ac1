// The rows of a config table, for client and server alike. They are read at first use and last for the whole run.
//
//   Table<HorseLevelConfig>().Find(level + 1)            by the key that the schema declares; null is no mistake
//   Table<ChapterConfig>().Get(chapterId, difficulty)    a row that somebody has named: null is reported, once
//   Table<BootyConfig>().Where(&BootyConfig::BootyID, id)
//   Table<FriendConfig>().Only()
//   for (const GoodsConfig& goods : Table<GoodsConfig>()) ...
#pragma once

#include <span>
#include <vector>

#include "GameProto/codec/TableIndex.h"

template <typename Row>
class Table {
 public:
  // Each part of a key is a number, a member of an enumeration or a text.
  template <typename... Keys>
  const Row* Find(const Keys&... keys) const {
    static_assert(sizeof...(keys) == Row::kKeyColumnCount, "the schema declares another key for this table");
    return static_cast<const Row*>(Index().Find(TableKey::Of(keys...)));
  }

  template <typename... Keys>
  const Row* Get(const Keys&... keys) const {
    const Row* row = Find(keys...);
    if (row == nullptr) Index().ReportMissing(TableKey::Of(keys...));
    return row;
  }

  // The rows that have this value in a column, in file order, also when two rows share a key.
  template <typename Column, typename Value>
  std::vector<const Row*> Where(Column Row::* column, const Value& value) const {
    const auto* first = static_cast<const Row*>(Index().Rows());
    if (first == nullptr) return {};
    std::vector<const Row*> rows;
    for (const size_t number : Index().Where(&(first->*column), TableKey::Of(value))) rows.push_back(first + number);
    return rows;
  }

  // Serves a table that has just one row. Without it, which is reported, all its columns are 0.
  const Row& Only() const {
    static const Row kNothing{};
    if (!All().empty()) return All().front();
    Index().ReportMissing({});
    return kNothing;
  }

  // In file order; empty when two rows share a key, as such a table counts as not read.
  std::span<const Row> All() const { return {static_cast<const Row*>(Index().Rows()), Index().ListedCount()}; }
  const Row* begin() const { return All().data(); }
  const Row* end() const { return begin() + All().size(); }

  // Reads the file again. Rows from before stay as they were.
  void Reload() const { Index().Read(); }

 private:
  static TableIndex& Index() {
    static TableIndex& index =
        *new TableIndex(Row::kType, Row::kFamily, []() -> RowStore* { return new RowsIn<List<Row>>(); });
    index.ReadOnce();
    return index;
  }
};
