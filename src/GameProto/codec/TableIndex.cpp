/*
 * Loads a config table and answers lookups by declared key or by the value of one column. Read
 * fills a new store and throws away the old maps; it must run before any lookup, because the maps
 * exist only after it. The key map is built at the first Find or ListedCount, the groups of a
 * column at the first Where on it. These const methods therefore change shared maps, and nothing
 * here locks them.
 */
#include "GameProto/codec/TableIndex.h"

#include <unordered_map>

#include "GameProto/codec/Catalog.h"
#include "GameProto/codec/FieldValues.h"
#include "QorProtoBase/Format.h"
#include "QorProtoBase/Missing.h"
#include "QorProtoBase/ResBinUtil.h"
#include "QorProtoBase/Text.h"

namespace {

struct TableKeyHash {
  size_t operator()(const TableKey& key) const {
    size_t hash = key.text.empty() ? 0 : std::hash<std::string>()(key.text);
    // Unused places are hashed as 0 and numberCount is left out. Keys that differ just in their
    // count share a hash, and operator== tells them apart.
    for (const int64_t number : key.numbers) hash = hash * 1'000'003 + static_cast<size_t>(number);
    return hash;
  }
};

// Each after a blank.
std::string ValuesOf(const TableKey& key) {
  std::string values;
  for (size_t part = 0; part < key.numberCount; ++part) values += Format(" {0}", key.numbers[part]);
  return key.text.empty() ? values : values + " " + key.text;
}

void AppendColumn(TableKey& key, const RecordField& column, const void* row) {
  VisitValueType(column.kind, [&]<typename T>(std::type_identity<T>) {
    if constexpr (std::is_integral_v<T> || std::is_same_v<T, std::string>) {
      key.Append(*static_cast<const T*>(Advance(row, column.offset)));
    } else {
      // The branch is chosen per type at compile time, but the throw comes when a column of such a
      // kind is used.
      throw GameError(Format("rows can't be found by {0}, which holds fractions", column.name));
    }
  });
}

std::vector<const RecordField*> KeyColumnsOf(const RecordType& type) {
  std::vector<const RecordField*> columns;
  for (const DeclaredKey& key : Catalog::Keys()) {
    if (std::string_view(key.table) != type.name) continue;
    for (const std::string& name : Split(key.columns, ',')) columns.push_back(type.FindField(name));
  }
  return columns;
}

const RecordField& ColumnAt(const RecordType& type, size_t offset) {
  for (const RecordField& column : type.fields) {
    if (column.offset == offset) return column;
  }
  throw GameError(Format("{0} has no such column", type.name));
}

}  // namespace

struct TableIndex::Maps {
  using Groups = std::unordered_map<TableKey, std::vector<size_t>, TableKeyHash>;

  bool hasIndexedKeys = false;
  bool hasRepeatedKey = false;
  std::unordered_map<TableKey, const void*, TableKeyHash> rowOfKey;
  std::unordered_map<size_t, Groups> groupsOfColumn;
};

TableIndex::TableIndex(const RecordType& type, TableFamily family, RowStore* (*newStore)())
    : m_type(type), m_family(family), m_newStore(newStore) {}

TableIndex::~TableIndex() = default;

void TableIndex::Read() {
  RowStore& rows = *m_loads.emplace_back(m_newStore());
  // The old maps hold pointers and row numbers of the previous load, so they can't be carried
  // over.
  m_maps = std::make_unique<Maps>();
  m_rows = nullptr;
  m_count = 0;
  const bool hasRows = ResBinUtil::ReadTable(m_family, m_type.name, rows) && rows.Count() > 0;
  if (!hasRows) return;
  m_rows = rows.At(0);
  m_count = rows.Count();
}

void TableIndex::IndexKeys() const {
  if (m_maps->hasIndexedKeys) return;
  // Set before the work, so that a table without key columns or with a repeated key is not scanned
  // and reported again.
  m_maps->hasIndexedKeys = true;
  const std::vector<const RecordField*> columns = KeyColumnsOf(m_type);
  if (columns.empty()) return;
  for (size_t number = 0; number < m_count; ++number) {
    TableKey key;
    for (const RecordField* column : columns) AppendColumn(key, *column, m_loads.back()->At(number));
    // emplace keeps the row that came first. With the keys 5, 7, 5 the third row is reported as
    // row 3, Find(5) still gives the first row, and ListedCount falls to 0.
    if (m_maps->rowOfKey.emplace(key, m_loads.back()->At(number)).second) continue;
    m_maps->hasRepeatedKey = true;
    return TableSource::Of(m_family).Report(
        TableFault::EditorFatal, Format("配置表: {0} 第{1}行 有重复键值:{2} ", m_type.name, number + 1, ValuesOf(key)));
  }
}

size_t TableIndex::ListedCount() const {
  IndexKeys();
  return m_maps->hasRepeatedKey ? 0 : m_count;
}

const void* TableIndex::Find(const TableKey& key) const {
  IndexKeys();
  const auto found = m_maps->rowOfKey.find(key);
  return found != m_maps->rowOfKey.end() ? found->second : nullptr;
}

std::span<const size_t> TableIndex::Where(const void* columnOfFirstRow, const TableKey& value) const {
  // The distance from the start of the first row is the column's offset, which both identifies the
  // column and names its cached groups.
  const size_t offset = static_cast<const std::byte*>(columnOfFirstRow) - static_cast<const std::byte*>(m_rows);
  Maps::Groups& groups = m_maps->groupsOfColumn[offset];
  if (groups.empty()) {
    const RecordField& column = ColumnAt(m_type, offset);
    for (size_t number = 0; number < m_count; ++number) {
      TableKey ofRow;
      AppendColumn(ofRow, column, m_loads.back()->At(number));
      // Row numbers count from 0 and stay in table order: a column with 3, 8, 3 gives 3 the rows 0
      // and 2, and 8 the row 1.
      groups[ofRow].push_back(number);
    }
  }
  const auto found = groups.find(value);
  // The span looks into the cached vector, so it is valid until the next Read replaces the maps.
  return found != groups.end() ? found->second : std::span<const size_t>();
}

void TableIndex::ReportMissing(const TableKey& key) const {
  ::ReportMissing(Missing::Row, m_type.name + ValuesOf(key));
}
