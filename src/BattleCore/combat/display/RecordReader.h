// Fills plain records from authored JSON, and names the file and the field of anything that does not fit.
#pragma once

#include <concepts>
#include <limits>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "QorFixLib/TSVector.h"
#include "QorFixLib/TSVector2.h"
#include "QorProtoBase/BLogger.h"
#include "QorProtoBase/Format.h"
#include "QorProtoBase/GameError.h"
#include "QorProtoBase/Json.h"
#include "QorProtoBase/NamedEnum.h"

namespace BattleCore {

template <class T>
struct NamedField {
  NamedField(std::string_view name, T& value) : name(name), value(value) {}

  std::string_view name;
  T& value;
};

// Reads one JSON value. A record type takes part through a function ReadFields(RecordReader&, Record&).
// Every mistake throws a GameError.
class RecordReader {
 public:
  RecordReader(const JsonValue& json, std::string_view fileName, std::string path = {})
      : m_json(json), m_fileName(fileName), m_path(std::move(path)) {}

  // For ReadFields: a field that the text lacks keeps its value.
  template <class... T>
  void Read(NamedField<T>... fields) {
    (ReadField(fields), ...);
  }
  void Require(bool holds, std::string_view fieldName, std::string_view problem) const;

  void ReadValue(bool& value) const;
  void ReadValue(std::string& value) const;
  void ReadValue(FP& value) const;
  void ReadValue(TSVector2& value) const;
  void ReadValue(TSVector& value) const;

  template <std::integral Integer>
  void ReadValue(Integer& value) const {
    value = static_cast<Integer>(ReadInteger(std::numeric_limits<Integer>::min(), std::numeric_limits<Integer>::max()));
  }

  template <class Enum>
  requires std::is_enum_v<Enum>
  void ReadValue(Enum& value) const {
    value = static_cast<Enum>(ReadEnumerator(NamesOf(value)));
  }

  template <class T>
  void ReadValue(std::optional<T>& value) {
    ReadValue(value.emplace());
  }

  template <class T>
  void ReadValue(std::vector<T>& items) const {
    if (!m_json.IsArray()) Fail("must be a list");
    items.resize(m_json.Size());
    for (size_t i = 0; i < items.size(); ++i) Item(i).ReadValue(items[i]);
  }

  template <class Record>
  requires requires(RecordReader& reader, Record& record) { ReadFields(reader, record); }
  void ReadValue(Record& record) {
    if (!m_json.IsObject()) Fail("must be an object");
    ReadFields(*this, record);
    RefuseUnknownFields();
  }

 private:
  template <class T>
  void ReadField(NamedField<T> field) {
    m_knownFields.push_back(field.name);
    if (m_json.Has(field.name)) Field(field.name).ReadValue(field.value);
  }

  RecordReader Field(std::string_view name) const;
  RecordReader Item(size_t index) const;
  int64_t ReadInteger(int64_t min, int64_t max) const;
  int64_t ReadEnumerator(const EnumNames& names) const;
  void RefuseUnknownFields() const;
  [[noreturn]] void Fail(std::string_view problem) const;

  const JsonValue& m_json;
  std::string_view m_fileName;
  std::string m_path;
  std::vector<std::string_view> m_knownFields;
};

// Comments are allowed. Throws a GameError that names the first mistake.
template <class Record>
Record ParseRecord(std::string_view json, std::string_view fileName) {
  JsonError error;
  const std::optional<JsonValue> root = JsonValue::Parse(json, &error, JsonValue::Comments::Allow);
  if (!root) throw GameError(Format("{0}: {1}", fileName, error.message));
  Record record;
  RecordReader(*root, fileName).ReadValue(record);
  return record;
}

// The same, but a mistake is logged and gives null.
template <class Record>
std::unique_ptr<Record> TryParseRecord(std::string_view json, std::string_view fileName) {
  try {
    return std::make_unique<Record>(ParseRecord<Record>(json, fileName));
  } catch (const GameError& error) {
    BLogger::Error("{0}", error.what());
    return nullptr;
  }
}

}  // namespace BattleCore
