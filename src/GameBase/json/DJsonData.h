// One array or object of a JSON document, with typed reads that insist on the exact kind of a value.
#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

#include "QorProtoBase/OrderedMap.h"
#include "QorProtoBase/Text.h"

class JsonValue;

namespace TzGame {

class DJsonData;
// Nodes are shared: whoever added one to another may go on changing it.
using DJsonDataPtr = std::shared_ptr<DJsonData>;

// A missing key, a null under a key and an index out of range read as null or 0. A value of another kind throws
// GameError; numbers read from text are never floats.
class DJsonData {
 public:
  using Value = std::variant<std::monostate, std::string, bool, int64_t, double, float, DJsonDataPtr>;
  using ListData = std::vector<Value>;
  using DictData = OrderedMap<std::string, Value>;

  // An empty node; its first AddDictData makes it an object.
  DJsonData() = default;
  // An array or object node with its own copy of the tree; any other value gives an empty node.
  explicit DJsonData(const JsonValue& data);

  void SetDictData(const JsonValue& dataSet);
  void SetListData(const JsonValue& dataSet);
  // What the node is written as: its list, else its map, else null.
  JsonValue GetJsonDataObject() const;

  bool IsArrayType() const { return m_listData.has_value(); }
  bool IsTableType() const { return m_dictData.has_value(); }
  int ArrayCount() const { return m_listData ? static_cast<int>(m_listData->size()) : 0; }
  // In the order in which the keys were first set.
  std::vector<std::string> GetDictKeyList() const;
  bool ContainsKey(std::string_view key) const { return Find(key) != nullptr; }

  DJsonDataPtr GetJsonDataByKey(std::string_view key) const;
  OptionalText GetStringDataByKey(std::string_view key) const;
  int64_t GetInt64DataByKey(std::string_view key) const;
  int GetIntDataByKey(std::string_view key) const;  // the low 32 bits
  float GetFloatDataByKey(std::string_view key) const;

  // A null element throws when a number is asked for.
  DJsonDataPtr GetJsonDataByIndex(int index) const;
  OptionalText GetStringDataByIndex(int index) const;
  int64_t GetInt64DataByIndex(int index) const;
  int GetIntDataByIndex(int index) const;  // the low 32 bits
  float GetFloatDataByIndex(int index) const;

  // Takes a node, a text, an integer or a float. Does nothing unless this is an array node.
  template <class T>
  void AddArrayData(T value) {
    if (m_listData) m_listData->push_back(ToValue(std::move(value)));
  }
  // Takes the same. A key that is set again keeps its place.
  template <class T>
  void AddDictData(const std::string& key, T value) {
    if (!m_dictData) m_dictData.emplace();
    (*m_dictData)[key] = ToValue(std::move(value));
  }

 private:
  static Value ToValue(DJsonDataPtr node) { return node ? Value(std::move(node)) : Value(); }
  static Value ToValue(std::string text) { return text; }
  static Value ToValue(int number) { return int64_t{number}; }
  static Value ToValue(uint32_t number) { return int64_t{number}; }
  static Value ToValue(int64_t number) { return number; }
  static Value ToValue(float number) { return number; }

  const Value* Find(std::string_view key) const;
  template <class T>
  std::optional<T> GetDataByKey(std::string_view key) const;
  template <class T>
  std::optional<T> GetDataByIndex(int index) const;

  std::optional<ListData> m_listData;
  std::optional<DictData> m_dictData;
};

}  // namespace TzGame
