// The part of the config indexes that is the same for every row type. Managers use ResDictionary.h.
#pragma once

#include <concepts>
#include <cstdint>
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "QorProtoBase/RowStore.h"
#include "QorProtoBase/TableSource.h"

// A key of any type: a text, or the bits of a number.
struct ResKey {
  template <std::integral Number>
  explicit ResKey(Number value) : number(static_cast<uint64_t>(value)), isSigned(std::is_signed_v<Number>) {}
  explicit ResKey(std::string value) : text(std::move(value)) {}

  std::string ToString() const;

  uint64_t number = 0;
  bool isSigned = false;
  std::optional<std::string> text;
};

class ResKeyReader {
 public:
  virtual ~ResKeyReader() = default;
  virtual ResKey KeyOf(const void* row) const = 0;
};

// Numbers the different keys from 0, in the order in which they first come.
class ResKeyNumbers {
 public:
  static constexpr size_t kAbsent = SIZE_MAX;

  ResKeyNumbers();
  ~ResKeyNumbers();

  size_t Add(const ResKey& key);
  size_t Find(uint64_t number) const;
  size_t Find(const std::string& text) const;
  size_t Count() const;
  void Clear();

 private:
  std::unordered_map<uint64_t, size_t> m_ofNumber;
  std::unordered_map<std::string, size_t> m_ofText;
};

struct ResRowType {
  TableFamily family;
  const char* name;
  RowStore* (*newStore)();
};

// Reads the table of a row type at its first use; rows never move afterwards.
class ResTable {
 public:
  ResTable(const ResTable&) = delete;
  ResTable& operator=(const ResTable&) = delete;

  // Before the first use: the file's name, if it is not that of the row type.
  void InitBase(std::string fileName) { m_fileName = std::move(fileName); }

  // Loads once: a load that fails or throws is not repeated.
  void CheckLoad() const {
    if (!m_loaded) Load();
  }

 protected:
  explicit ResTable(const ResRowType& type);
  ~ResTable();

  // Files the rows under their keys; false when it had to stop.
  virtual bool BuildIndex(RowStore& rows) const = 0;

  // Null while there are no rows.
  const void* FirstRow() const { return m_firstRow; }
  // 0 after a load that failed or had to stop.
  size_t RawCount() const { return m_rawCount; }

  void Unload();

  const ResRowType m_type;
  // Fills the store instead of the file, if it is set.
  std::function<void(RowStore&)> m_source;
  mutable ResKeyNumbers m_keys;

 private:
  void Load() const;

  std::string m_fileName;
  mutable bool m_loaded = false;
  mutable const void* m_firstRow = nullptr;
  mutable size_t m_rawCount = 0;
  // The rows of earlier loads stay, because callers keep pointers to them.
  mutable std::vector<std::unique_ptr<RowStore>> m_loads;
};

// One row per key, or per pair of keys: the number of a key is the number of its row.
class ResUniqueTable : public ResTable {
 protected:
  // Takes the readers over.
  ResUniqueTable(const ResRowType& type, const ResKeyReader* key1, const ResKeyReader* key2 = nullptr);
  ~ResUniqueTable();

  void ReportMiss(const ResKey& key) const;
  void ReportMiss(const ResKey& key1, const ResKey& key2) const;

 private:
  bool BuildIndex(RowStore& rows) const override;
  ResKey WholeKeyOf(const void* row) const;
  void ReportRepeat(const void* row, size_t rowNumber) const;

  std::unique_ptr<const ResKeyReader> m_key1;
  std::unique_ptr<const ResKeyReader> m_key2;
};

// Any number of rows per key: the number of a key is the number of its group.
class ResGroupedTable : public ResTable {
 protected:
  // Takes the reader over.
  ResGroupedTable(const ResRowType& type, const ResKeyReader* key);
  ~ResGroupedTable();

  // Gives each row its place in a list of all groups, one after the other, each in file order.
  std::vector<size_t> PlaceInGroups(const RowStore& rows) const;
  // Where a group begins in that list; the number after the last group gives its end.
  size_t GroupStart(size_t group) const;

 private:
  std::unique_ptr<const ResKeyReader> m_key;
  mutable std::vector<size_t> m_groupStarts;
};
