/*
 * Loads a table once and files its rows by key, without knowing the row type. Load fills a new
 * store from the file or from m_source, then the subclass's BuildIndex numbers the keys through
 * m_keys. In a unique table the number of a key is its row, in a grouped table its group. The
 * const methods change mutable state at the first use, and nothing here locks it.
 */
#include "QorProtoBase/ResTable.h"

#include <numeric>

#include "QorProtoBase/Format.h"
#include "QorProtoBase/Missing.h"
#include "QorProtoBase/ResBinUtil.h"

std::string ResKey::ToString() const {
  if (text) return *text;
  // A signed key was widened with its sign, so -1 is stored as 2^64 - 1 and must be cast back to
  // print as "-1".
  return isSigned ? std::to_string(static_cast<int64_t>(number)) : std::to_string(number);
}

ResKeyNumbers::ResKeyNumbers() = default;
ResKeyNumbers::~ResKeyNumbers() = default;

// A known key keeps its number and adds nothing: the keys 7, 9, 7 get 0, 1, 0. Callers notice a
// repeat by that.
size_t ResKeyNumbers::Add(const ResKey& key) {
  const size_t next = Count();
  return key.text ? m_ofText.try_emplace(*key.text, next).first->second
                  : m_ofNumber.try_emplace(key.number, next).first->second;
}

size_t ResKeyNumbers::Find(uint64_t number) const {
  const auto found = m_ofNumber.find(number);
  return found == m_ofNumber.end() ? kAbsent : found->second;
}

size_t ResKeyNumbers::Find(const std::string& text) const {
  const auto found = m_ofText.find(text);
  return found == m_ofText.end() ? kAbsent : found->second;
}

size_t ResKeyNumbers::Count() const { return m_ofNumber.size() + m_ofText.size(); }

void ResKeyNumbers::Clear() {
  m_ofNumber.clear();
  m_ofText.clear();
}

ResTable::ResTable(const ResRowType& type) : m_type(type) {}
ResTable::~ResTable() = default;

void ResTable::Load() const {
  m_loaded = true;
  // Each load gets its own store, so a reload leaves the rows of earlier loads where they are.
  RowStore& rows = *m_loads.emplace_back(m_type.newStore());
  if (m_source) {
    m_source(rows);
  } else if (!ResBinUtil::ReadTable(m_type.family, m_type.name, rows, m_fileName)) {
    return;
  }
  if (rows.Count() == 0) return;
  // Must be set before BuildIndex, because the grouped index makes its row pointers from it.
  m_firstRow = rows.At(0);
  // When BuildIndex stops, the raw count stays 0, but the keys filed so far can still be found.
  if (BuildIndex(rows)) m_rawCount = rows.Count();
}

// Forgets the index but not m_loads, so row pointers that were handed out stay valid.
void ResTable::Unload() {
  m_loaded = false;
  m_firstRow = nullptr;
  m_rawCount = 0;
  m_keys.Clear();
}

ResUniqueTable::ResUniqueTable(const ResRowType& type, const ResKeyReader* key1, const ResKeyReader* key2)
    : ResTable(type), m_key1(key1), m_key2(key2) {}

ResUniqueTable::~ResUniqueTable() = default;

bool ResUniqueTable::BuildIndex(RowStore& rows) const {
  for (size_t i = 0; i < rows.Count(); ++i) {
    // As long as all keys differ, row i gets number i. With the keys 5, 8, 5 the third Add returns
    // 0 instead of 2; the load stops and rows 0 and 1 stay findable.
    if (m_keys.Add(WholeKeyOf(rows.At(i))) != i) {
      ReportRepeat(rows.At(i), i + 1);
      return false;
    }
  }
  return true;
}

// A pair is joined just as ResDictionary2::Find joins it, or lookups would miss: 3 and 10 give 3 *
// 2^32 + 10 = 12884901898.
ResKey ResUniqueTable::WholeKeyOf(const void* row) const {
  if (!m_key2) return m_key1->KeyOf(row);
  return ResKey(ResBinUtil::Make64Key(static_cast<uint32_t>(m_key1->KeyOf(row).number),
                                      static_cast<uint32_t>(m_key2->KeyOf(row).number)));
}

void ResUniqueTable::ReportRepeat(const void* row, size_t rowNumber) const {
  TableSource& source = TableSource::Of(m_type.family);
  // The keys are read again one by one, since the joined number of a pair would tell a reader
  // little.
  const std::string key1 = m_key1->KeyOf(row).ToString();
  if (m_key2) {
    const std::string key2 = m_key2->KeyOf(row).ToString();
    source.Report(TableFault::Warning, Format("配置表: {0} 重复键值: {1}, {2}", m_type.name, key1, key2));
  } else {
    source.Report(TableFault::EditorFatal,
                  Format("配置表: {0} 第{1}行 有重复键值: {2} ", m_type.name, rowNumber, key1));
  }
}

void ResUniqueTable::ReportMiss(const ResKey& key) const {
  const std::string table = ResBinUtil::FullName(m_type.family, m_type.name);
  const std::string text = Format("get config {0} failed, key: {1}!", table, key.ToString());
  // A miss goes two ways: to ReportMissing under the short table name, and to the family's log
  // under the full one.
  ReportMissing(Missing::Row, Format("{0} {1}", m_type.name, key.ToString()));
  TableSource::Of(m_type.family).Report(TableFault::Error, text);
}

void ResUniqueTable::ReportMiss(const ResKey& key1, const ResKey& key2) const {
  const std::string table = ResBinUtil::FullName(m_type.family, m_type.name);
  const std::string text =
      Format("get config {0} failed, key1: {1}, key2: {2}!", table, key1.ToString(), key2.ToString());
  ReportMissing(Missing::Row, Format("{0} {1}, {2}", m_type.name, key1.ToString(), key2.ToString()));
  TableSource::Of(m_type.family).Report(TableFault::Error, text);
}

ResGroupedTable::ResGroupedTable(const ResRowType& type, const ResKeyReader* key) : ResTable(type), m_key(key) {}

ResGroupedTable::~ResGroupedTable() = default;

// A counting sort. Rows with the keys A, B, A belong to the groups 0, 1, 0; the starts become 0,
// 2, 3 and the places 0, 2, 1.
std::vector<size_t> ResGroupedTable::PlaceInGroups(const RowStore& rows) const {
  std::vector<size_t> groupOfRow;
  for (size_t i = 0; i < rows.Count(); ++i) groupOfRow.push_back(m_keys.Add(m_key->KeyOf(rows.At(i))));

  m_groupStarts.assign(m_keys.Count() + 1, 0);
  // Counting one slot further on makes the running sum give each group's start, and the total in
  // the last slot.
  for (size_t group : groupOfRow) ++m_groupStarts[group + 1];
  std::partial_sum(m_groupStarts.begin(), m_groupStarts.end(), m_groupStarts.begin());

  // Works on a copy, because GroupStart still needs the unchanged starts.
  std::vector<size_t> nextPlace = m_groupStarts;
  std::vector<size_t> places;
  for (size_t group : groupOfRow) places.push_back(nextPlace[group]++);
  return places;
}

size_t ResGroupedTable::GroupStart(size_t group) const { return m_groupStarts[group]; }
