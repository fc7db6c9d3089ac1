// Indexes over config tables. Each reads the table of its row type at its first use; rows never move afterwards.
//
//   ResDictionary<uint32_t, ResDef::GoodsConfig> m_goods{&ResDef::GoodsConfig::ItemID};
//   const ResDef::GoodsConfig* goods = m_goods.Find(itemId);
//
// A key is given as a pointer to its field, or as a function that makes it from a row. These templates only add the
// types; the work is ResTable's, because every line here is compiled again for each of some hundred row types.
#pragma once

#include <functional>
#include <span>
#include <type_traits>

#include "QorProtoBase/List.h"
#include "QorProtoBase/ResBinUtil.h"
#include "QorProtoBase/ResTable.h"
#include "QorProtoBase/StableSort.h"

// The key function that joins two fields by Make64Key.
template <typename Row, typename High, typename Low>
auto KeyOfTwo(High Row::* high, Low Row::* low) {
  return [=](const Row& row) {
    return ResBinUtil::Make64Key(static_cast<uint32_t>(row.*high), static_cast<uint32_t>(row.*low));
  };
}

template <typename Key, typename Row, typename KeySource>
class ConvertDictionaryKey final : public ResKeyReader {
 public:
  explicit ConvertDictionaryKey(KeySource source) : m_source(source) {}

  ResKey KeyOf(const void* row) const override {
    if constexpr (std::is_member_object_pointer_v<KeySource>) {
      return ResKey(static_cast<Key>(static_cast<const Row*>(row)->*m_source));
    } else {
      return ResKey(static_cast<Key>(m_source(*static_cast<const Row*>(row))));
    }
  }

 private:
  KeySource m_source;
};

template <typename Row, typename Table>
class ResDataBase : public Table {
 public:
  // All rows in file order; none after a load that failed or met a repeated key.
  std::span<const Row> RawList() const {
    this->CheckLoad();
    return {Rows(), this->RawCount()};
  }

  // Before the first use: takes the rows, or those that are wanted, from another index, which must live as long.
  template <typename OtherTable>
  void LoadFromSourceList(const ResDataBase<Row, OtherTable>& source, std::function<bool(const Row&)> isWanted = {}) {
    this->m_source = [&source, isWanted](RowStore& store) {
      for (const Row& row : source.RawList()) {
        if (!isWanted || isWanted(row)) static_cast<Store&>(store).rows.push_back(row);
      }
    };
  }

 protected:
  using Store = RowsIn<List<Row>>;

  template <typename... KeyReaders>
  explicit ResDataBase(const KeyReaders*... keys) : Table(ResRowType{Row::kFamily, Row::kName, &NewStore}, keys...) {}
  ~ResDataBase() = default;

  const Row* Rows() const { return static_cast<const Row*>(this->FirstRow()); }

 private:
  static RowStore* NewStore() { return new Store(); }
};

// One row per key. The load stops at a repeated key; the rows before it stay findable.
template <typename Key, typename Row>
class ResDictionary final : public ResDataBase<Row, ResUniqueTable> {
 public:
  template <typename KeySource>
  explicit ResDictionary(KeySource key)
      : ResDictionary::ResDataBase(new ConvertDictionaryKey<Key, Row, KeySource>(key)) {}

  // The rows that can be found, in file order.
  std::span<const Row> Data() const {
    this->CheckLoad();
    return {this->Rows(), this->m_keys.Count()};
  }

  // A miss is silent.
  const Row* Find(const Key& key) const {
    this->CheckLoad();
    const size_t row = this->m_keys.Find(key);
    return row == ResKeyNumbers::kAbsent ? nullptr : this->Rows() + row;
  }

  // A miss is logged as an error.
  const Row* TryGetValue(const Key& key) const {
    const Row* row = Find(key);
    if (!row) this->ReportMiss(ResKey(key));
    return row;
  }

  // The next use reads the file again.
  void Clear() { this->Unload(); }
};

// One row per pair of keys. The load stops at a repeated pair; the rows before it stay findable.
template <typename Key1, typename Key2, typename Row>
class ResDictionary2 final : public ResDataBase<Row, ResUniqueTable> {
  static_assert(sizeof(Key1) <= sizeof(uint32_t) && sizeof(Key2) <= sizeof(uint32_t),
                "the pair is filed as one number");

 public:
  template <typename Key1Source, typename Key2Source>
  ResDictionary2(Key1Source key1, Key2Source key2)
      : ResDictionary2::ResDataBase(new ConvertDictionaryKey<Key1, Row, Key1Source>(key1),
                                    new ConvertDictionaryKey<Key2, Row, Key2Source>(key2)) {}

  // The rows that can be found, in file order.
  std::span<const Row> Data() const {
    this->CheckLoad();
    return {this->Rows(), this->m_keys.Count()};
  }

  // A miss is silent.
  const Row* Find(Key1 key1, Key2 key2) const {
    this->CheckLoad();
    const size_t row = this->m_keys.Find(ResBinUtil::Make64Key(key1, key2));
    return row == ResKeyNumbers::kAbsent ? nullptr : this->Rows() + row;
  }

  // A miss is logged as an error.
  const Row* TryGetValue(Key1 key1, Key2 key2) const {
    const Row* row = Find(key1, key2);
    if (!row) this->ReportMiss(ResKey(key1), ResKey(key2));
    return row;
  }
};

// Rows grouped by key, each group in file order.
template <typename Key, typename Row>
class ResDictionaryList final : public ResDataBase<Row, ResGroupedTable> {
 public:
  using Group = std::span<const Row* const>;

  template <typename KeySource>
  explicit ResDictionaryList(KeySource key)
      : ResDictionaryList::ResDataBase(new ConvertDictionaryKey<Key, Row, KeySource>(key)) {}

  // Empty for a key that the table lacks; a miss is silent.
  Group Find(const Key& key) const {
    this->CheckLoad();
    const size_t group = this->m_keys.Find(key);
    return group == ResKeyNumbers::kAbsent ? Group() : GroupAt(group);
  }

  // The groups are numbered from 0 in the order of their first rows.
  size_t GroupCount() const {
    this->CheckLoad();
    return this->m_keys.Count();
  }
  Group GroupAt(size_t group) const {
    return {m_grouped.data() + this->GroupStart(group), m_grouped.data() + this->GroupStart(group + 1)};
  }

  // The next use reads the file again.
  void Clear() { this->Unload(); }

 private:
  bool BuildIndex(RowStore& rows) const override {
    const std::vector<size_t> places = this->PlaceInGroups(rows);
    m_grouped.resize(places.size());
    for (size_t i = 0; i < places.size(); ++i) m_grouped[places[i]] = this->Rows() + i;
    return true;
  }

  mutable List<const Row*> m_grouped;
};

// The plain rows: in file order, or sorted once by `isBefore(a, b)`.
template <typename Row>
class ResList final : public ResDataBase<Row, ResTable> {
 public:
  ResList() = default;

  template <typename IsBefore>
  explicit ResList(IsBefore isBefore)
      : m_sort(
            [isBefore](RowStore& store) { StableSort(static_cast<typename ResList::Store&>(store).rows, isBefore); }) {}

  std::span<const Row> Data() const { return this->RawList(); }

 private:
  bool BuildIndex(RowStore& rows) const override {
    if (m_sort) m_sort(rows);
    return true;
  }

  std::function<void(RowStore&)> m_sort;
};
