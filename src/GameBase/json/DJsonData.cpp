/*
 * Turns parsed JSON into a tree of typed values and back. A node holds a dictionary, a list or
 * neither, and nested arrays and objects become nodes of their own through the constructor. The
 * public getters go through two templates, one for keys and one for indexes, which demand the
 * exact stored type and throw on another. Missing entries yield an empty optional, which the
 * number getters turn into 0 and the node getters into null.
 */
#include "GameBase/json/DJsonData.h"

#include <array>
#include <type_traits>

#include "QorProtoBase/BLogger.h"
#include "QorProtoBase/GameError.h"
#include "QorProtoBase/Json.h"

namespace TzGame {
namespace {

using Value = DJsonData::Value;

std::string_view KindName(const Value& value) {
  // The order has to match the alternatives of Value, because the variant's index picks the name.
  static constexpr std::array<std::string_view, std::variant_size_v<Value>> kNames = {
      "Null", "String", "Boolean", "Int64", "Double", "Single", "DJsonData"};
  return kNames[value.index()];
}

GameError ConversionError(const Value& found, const Value& wanted) {
  return GameError(Format("can't read a JSON {0} as {1}", KindName(found), KindName(wanted)));
}

Value FromJson(const JsonValue& json) {
  switch (json.GetKind()) {
    case JsonValue::Kind::Null: return {};
    case JsonValue::Kind::Bool: return json.AsBool();
    case JsonValue::Kind::Integer: return json.AsInt64();
    case JsonValue::Kind::Fraction: return json.AsDouble();
    case JsonValue::Kind::String: return json.AsString();
    case JsonValue::Kind::Array:
    // The constructor calls back into FromJson, so the whole subtree is built here.
    case JsonValue::Kind::Object: return std::make_shared<DJsonData>(json);
  }
  return {};
}

JsonValue ToJson(const Value& value) {
  return std::visit(
      []<class T>(const T& held) -> JsonValue {
        if constexpr (std::is_same_v<T, std::monostate>) {
          return {};
        } else if constexpr (std::is_same_v<T, DJsonDataPtr>) {
          // The way back is recursive too, through the node's own children.
          return held->GetJsonDataObject();
        } else {
          return held;
        }
      },
      value);
}

}  // namespace

// Any other kind leaves both containers unset, and such a node turns back into a default
// JsonValue.
DJsonData::DJsonData(const JsonValue& data) {
  if (data.IsObject()) SetDictData(data);
  if (data.IsArray()) SetListData(data);
}

void DJsonData::SetDictData(const JsonValue& dataSet) {
  // Created even without members, so that an empty object comes back as an object.
  m_dictData.emplace();
  for (const JsonMember& member : dataSet.Members()) m_dictData->Set(member.key, FromJson(member.value));
}

void DJsonData::SetListData(const JsonValue& dataSet) {
  m_listData.emplace();
  m_listData->reserve(dataSet.Items().size());
  for (const JsonValue& item : dataSet.Items()) m_listData->push_back(FromJson(item));
}

JsonValue DJsonData::GetJsonDataObject() const {
  JsonValue json;
  // If both containers were set, the list would win.
  if (m_listData) {
    json = JsonValue::Array();
    for (const Value& item : *m_listData) json.Append(ToJson(item));
  } else if (m_dictData) {
    json = JsonValue::Object();
    for (const auto& [key, value] : *m_dictData) json.Set(key, ToJson(value));
  }
  return json;
}

std::vector<std::string> DJsonData::GetDictKeyList() const {
  std::vector<std::string> keys;
  if (!m_dictData) return keys;
  for (const auto& entry : *m_dictData) keys.push_back(entry.first);
  return keys;
}

const Value* DJsonData::Find(std::string_view key) const {
  return m_dictData ? m_dictData->Find(std::string(key)) : nullptr;
}

template <class T>
std::optional<T> DJsonData::GetDataByKey(std::string_view key) const {
  const Value* value = Find(key);
  // A missing key and an explicit null look alike to the caller.
  if (value == nullptr || std::holds_alternative<std::monostate>(*value)) return std::nullopt;
  if (const T* typed = std::get_if<T>(value)) return *typed;
  // T{} serves only to name the wanted kind. A 1.5 read as int64_t ends here, as numbers are not
  // converted.
  const GameError error = ConversionError(*value, T{});
  BLogger::Error("Key:{0} cant caster type: {1} to type:{2} stack:{3}", key, KindName(*value), KindName(T{}),
                 error.Stack());
  throw error;
}

template <class T>
std::optional<T> DJsonData::GetDataByIndex(int index) const {
  // Negative and too large indexes count as missing, not as errors.
  if (index < 0 || index >= ArrayCount()) return std::nullopt;
  const Value& value = (*m_listData)[index];
  if (const T* typed = std::get_if<T>(&value)) return *typed;
  // Stricter than access by key: a null read as a number throws here, while GetInt64DataByKey
  // gives 0 for it. Text and nodes still come back empty.
  if (std::holds_alternative<std::monostate>(value) && !std::is_arithmetic_v<T>) return std::nullopt;
  throw ConversionError(value, T{});
}

DJsonDataPtr DJsonData::GetJsonDataByKey(std::string_view key) const {
  return GetDataByKey<DJsonDataPtr>(key).value_or(nullptr);
}

// The optional is passed on, so absent text can be told from empty text.
OptionalText DJsonData::GetStringDataByKey(std::string_view key) const { return GetDataByKey<std::string>(key); }

int64_t DJsonData::GetInt64DataByKey(std::string_view key) const { return GetDataByKey<int64_t>(key).value_or(0); }

// Values beyond the range of int lose their upper bits: with a 32-bit int, 4294967297 becomes 1.
int DJsonData::GetIntDataByKey(std::string_view key) const { return static_cast<int>(GetInt64DataByKey(key)); }

float DJsonData::GetFloatDataByKey(std::string_view key) const { return GetDataByKey<float>(key).value_or(0); }

// Null for a missing entry as well as for a JSON null, so callers have to test the result.
DJsonDataPtr DJsonData::GetJsonDataByIndex(int index) const {
  return GetDataByIndex<DJsonDataPtr>(index).value_or(nullptr);
}

OptionalText DJsonData::GetStringDataByIndex(int index) const { return GetDataByIndex<std::string>(index); }

int64_t DJsonData::GetInt64DataByIndex(int index) const { return GetDataByIndex<int64_t>(index).value_or(0); }

// Narrowed in the same way as GetIntDataByKey.
int DJsonData::GetIntDataByIndex(int index) const { return static_cast<int>(GetInt64DataByIndex(index)); }

float DJsonData::GetFloatDataByIndex(int index) const { return GetDataByIndex<float>(index).value_or(0); }

}  // namespace TzGame
