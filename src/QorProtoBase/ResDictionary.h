// Indexes over config tables. Each reads the table of its row type at its first use; rows never move afterwards.
//
//   ResDictionary<uint32_t, ResDef::GoodsConfig> m_goods{&ResDef::GoodsConfig::ItemID};
//   const ResDef::GoodsConfig* goods = m_goods.Find(itemId);
#pragma once

#include <functional>
#include <span>
#include <string>
#include <type_traits>
#include <vector>

#include "QorProtoBase/OrderedMap.h"
#include "QorProtoBase/ResBinUtil.h"
#include "QorProtoBase/StableSort.h"

// A pointer to the key field, or a function that makes the key from a row.
template <typename Key, typename Row>
using ConvertDictionaryKey = std::function<Key(const Row&)>;

// The key function that joins two fields by Make64Key.
template <typename Row, typename High, typename Low>
ConvertDictionaryKey<uint64_t, Row> KeyOfTwo(High Row::*high, Low Row::*low) {
  return [=](const Row& row) {
    return ResBinUtil::Make64Key(static_cast<uint32_t>(row.*high), static_cast<uint32_t>(row.*low));
  };
}

// The log lines of the indexes.
class ResIndexReporter {
 public:
  ResIndexReporter(TableFamily family, std::string_view table) : m_family(family), m_table(table) {}

  void RepeatedKey(size_t rowNumber, const std::string& key) const;
  void RepeatedKeys(const std::string& key1, const std::string& key2) const;
  void MissingKey(const std::string& key) const;
  void MissingKeys(const std::string& key1, const std::string& key2) const;

  template <typename Key>
  static std::string KeyText(const Key& key) {
    if constexpr (std::is_integral_v<Key>) {
      return std::to_string(key);
    } else {
      return key;
    }
  }

 private:
  TableFamily m_family;
  std::string_view m_table;
};

template <typename Row>
class ResDataBase {
 public:
  ResDataBase() = default;
  ResDataBase(const ResDataBase&) = delete;
  ResDataBase& operator=(const ResDataBase&) = delete;

  // All rows in file order; none after a load that failed or met a repeated key.
  std::span<const Row> RawList() const {
    CheckLoad();
    return m_rawList;
  }

  // Loads once: a load that fails or throws is not repeated.
  void CheckLoad() const {
    if (!m_loaded) Load();
  }

 protected:
  ~ResDataBase() = default;

  static ResIndexReporter Reporter() { return {Row::kFamily, Row::kName}; }

  // Files the rows under their keys; false when it had to stop.
  virtual bool BuildIndex(std::vector<Row>& rows) const = 0;

  void ClearBase() {
    m_loaded = false;
    m_rawList = {};
  }

 private:
  [[gnu::noinline]] void Load() const {
    m_loaded = true;
    std::optional<std::vector<Row>> read = ResBinUtil::ReadResBin<Row>();
    if (!read) return;
    std::vector<Row>& rows = m_loads.emplace_back(std::move(*read));
    if (BuildIndex(rows)) m_rawList = rows;
  }

  mutable bool m_loaded = false;
  mutable std::span<const Row> m_rawList;
  // The rows of earlier loads stay, because callers keep pointers to them.
  mutable std::vector<std::vector<Row>> m_loads;
};

// One row per key. The load stops at a repeated key; the rows before it stay findable.
template <typename Key, typename Row>
class ResDictionary final : public ResDataBase<Row> {
 public:
  explicit ResDictionary(ConvertDictionaryKey<Key, Row> keyOf) : m_keyOf(std::move(keyOf)) {}

  const OrderedMap<Key, const Row*>& Data() const {
    this->CheckLoad();
    return m_data;
  }

  // A miss is silent.
  const Row* Find(const Key& key) const {
    const Row* const* row = Data().Find(key);
    return row ? *row : nullptr;
  }

  // A miss is logged as an error.
  const Row* TryGetValue(const Key& key) const {
    const Row* row = Find(key);
    if (!row) this->Reporter().MissingKey(ResIndexReporter::KeyText(key));
    return row;
  }

  // The next use reads the file again.
  void Clear() {
    m_data.Clear();
    this->ClearBase();
  }

 private:
  bool BuildIndex(std::vector<Row>& rows) const override {
    for (size_t i = 0; i < rows.size(); ++i) {
      const Key key = m_keyOf(rows[i]);
      const Row*& filed = m_data[key];
      if (filed) {
        this->Reporter().RepeatedKey(i + 1, ResIndexReporter::KeyText(key));
        return false;
      }
      filed = &rows[i];
    }
    return true;
  }

  ConvertDictionaryKey<Key, Row> m_keyOf;
  mutable OrderedMap<Key, const Row*> m_data;
};

// One row per pair of keys. The load stops at a repeated pair; the rows before it stay findable.
template <typename Key1, typename Key2, typename Row>
class ResDictionary2 final : public ResDataBase<Row> {
 public:
  using Inner = OrderedMap<Key2, const Row*>;

  ResDictionary2(ConvertDictionaryKey<Key1, Row> key1Of, ConvertDictionaryKey<Key2, Row> key2Of)
      : m_key1Of(std::move(key1Of)), m_key2Of(std::move(key2Of)) {}

  const OrderedMap<Key1, Inner>& Data() const {
    this->CheckLoad();
    return m_data;
  }

  // A miss is silent.
  const Row* Find(const Key1& key1, const Key2& key2) const {
    const Inner* inner = Data().Find(key1);
    const Row* const* row = inner ? inner->Find(key2) : nullptr;
    return row ? *row : nullptr;
  }

  // A miss is logged as an error.
  const Row* TryGetValue(const Key1& key1, const Key2& key2) const {
    const Row* row = Find(key1, key2);
    if (!row) this->Reporter().MissingKeys(ResIndexReporter::KeyText(key1), ResIndexReporter::KeyText(key2));
    return row;
  }

 private:
  bool BuildIndex(std::vector<Row>& rows) const override {
    for (const Row& row : rows) {
      const Key1 key1 = m_key1Of(row);
      const Key2 key2 = m_key2Of(row);
      const Row*& filed = m_data[key1][key2];
      if (filed) {
        this->Reporter().RepeatedKeys(ResIndexReporter::KeyText(key1), ResIndexReporter::KeyText(key2));
        return false;
      }
      filed = &row;
    }
    return true;
  }

  ConvertDictionaryKey<Key1, Row> m_key1Of;
  ConvertDictionaryKey<Key2, Row> m_key2Of;
  mutable OrderedMap<Key1, Inner> m_data;
};

// Rows grouped by key, each group in file order.
template <typename Key, typename Row>
class ResDictionaryList final : public ResDataBase<Row> {
 public:
  using Group = std::vector<const Row*>;

  explicit ResDictionaryList(ConvertDictionaryKey<Key, Row> keyOf) : m_keyOf(std::move(keyOf)) {}

  const OrderedMap<Key, Group>& Data() const {
    this->CheckLoad();
    return m_data;
  }

  // A miss is silent; a group that is found is never empty.
  const Group* Find(const Key& key) const { return Data().Find(key); }

  // The next use reads the file again.
  void Clear() {
    m_data.Clear();
    this->ClearBase();
  }

 private:
  bool BuildIndex(std::vector<Row>& rows) const override {
    for (const Row& row : rows) m_data[m_keyOf(row)].push_back(&row);
    return true;
  }

  ConvertDictionaryKey<Key, Row> m_keyOf;
  mutable OrderedMap<Key, Group> m_data;
};

// The plain rows: in file order, or sorted once by `isBefore`.
template <typename Row>
class ResList final : public ResDataBase<Row> {
 public:
  ResList() = default;
  explicit ResList(std::function<bool(const Row&, const Row&)> isBefore) : m_isBefore(std::move(isBefore)) {}

  std::span<const Row> Data() const { return this->RawList(); }

 private:
  bool BuildIndex(std::vector<Row>& rows) const override {
    if (m_isBefore) StableSort(rows, m_isBefore);
    return true;
  }

  std::function<bool(const Row&, const Row&)> m_isBefore;
};
