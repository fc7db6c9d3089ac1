/*
 * Fills a record of any generated type from JSON, guided by the field descriptions in its
 * RecordType. RecordReader descends from record to field to element and writes straight into the
 * record's memory, while m_path follows along so that an error can name the place. Numbers of
 * every kind pass through a text of digits, and there the names of enumeration members turn into
 * their values. Values are stored as they are read, so a mistake leaves the earlier ones in the
 * record.
 */
#include <unordered_map>

#include "GameProto/codec/Catalog.h"
#include "GameProto/codec/FieldValues.h"
#include "GameProto/codec/RecordJson.h"
#include "QorProtoBase/Format.h"
#include "QorProtoBase/Text.h"

namespace {

using BattleCore::FP;

// By "Enumeration.Member" and by "Member"; no value where several enumerations give one name different values.
using EnumMembers = std::unordered_map<std::string, std::optional<int64_t>>;

EnumMembers CollectEnumMembers() {
  EnumMembers members;
  for (const EnumType& type : Catalog::Enumerations()) {
    for (const EnumNames::Entry& member : type.members->Entries()) {
      members.emplace(Format("{0}.{1}", type.name, member.name), member.value);
      std::optional<int64_t>& value = members.try_emplace(std::string(member.name), member.value).first->second;
      // If A.None and B.None are both 0, "None" means 0. A C.None of 1 empties the entry, and it
      // stays empty, since an empty optional differs from any value that follows. The full names
      // keep working.
      if (value != member.value) value.reset();
    }
  }
  return members;
}

class RecordReader {
 public:
  explicit RecordReader(UnknownKeys unknownKeys) : m_unknownKeys(unknownKeys) {}

  void ReadRecord(const JsonValue& json, const RecordType& type, void* record) {
    if (!json.IsObject()) Fail("expected the fields of {0}, found {1}", type.name, json.Dump());
    const size_t pathSize = m_path.size();
    for (const auto& [key, value] : json.Members()) {
      // Adds to the path for the time of one member, which gives "AttrData[2].Value" at depth; the
      // resize below cuts it back for the next one.
      m_path += pathSize == 0 ? key : "." + key;
      // Find yields a single member for a name, so of two members with the same key one has a
      // different address.
      if (json.Find(key) != &value) Fail("is given twice");
      if (const RecordField* field = type.FindField(key)) {
        ReadField(value, *field, record);
      } else if (m_unknownKeys == UnknownKeys::Refuse) {
        Fail("{0} has no such field", type.name);
      }
      m_path.resize(pathSize);
    }
  }

  int64_t ReadInteger(const JsonValue& json) const;

 private:
  // Never returns, and callers depend on that: they go on to use a value that would be invalid
  // after a complaint.
  [[noreturn]] void Fail(std::string_view complaint, const auto&... args) const {
    throw GameError((m_path.empty() ? "" : m_path + ": ") + Format(complaint, args...));
  }

  void ReadField(const JsonValue& json, const RecordField& field, void* record) {
    void* value = Advance(record, field.offset);
    if (field.form == FieldForm::FixedArray || field.form == FieldForm::List) {
      ReadElements(json, field, value);
      return;
    }
    // Naming the record in the JSON is what makes it present. The flag is written as one byte,
    // with the 1 that PackOptional expects.
    if (field.form == FieldForm::Optional) *static_cast<uint8_t*>(Advance(record, field.controlOffset)) = 1;
    ReadElement(json, field, value);
  }

  void ReadElements(const JsonValue& json, const RecordField& field, void* array) {
    if (!json.IsArray()) Fail("expected an array, found {0}", json.Dump());
    // Must come before any write, as a fixed array has no room past its limit.
    if (json.Size() > field.limit) Fail("has {0} elements, but room for {1}", json.Size(), field.limit);

    // A list takes exactly the size of the JSON array. A fixed array stays in place, so with 2
    // values for 5 places the last 3 keep what they held.
    void* first = field.list ? field.list->reset(array, json.Size()) : array;
    const size_t pathSize = m_path.size();
    for (size_t i = 0; i < json.Size(); ++i) {
      m_path += Format("[{0}]", i);
      // Elements lie one size apart: number 3 of an Int32 array starts 12 bytes after the first.
      ReadElement(json[i], field, Advance(first, i * ElementSize(field)));
      m_path.resize(pathSize);
    }
  }

  void ReadElement(const JsonValue& json, const RecordField& field, void* element) {
    // Records must branch off here, because VisitValueType throws for them.
    if (field.record) {
      ReadRecord(json, *field.record, element);
    } else if (field.kind == ValueKind::Text) {
      *static_cast<std::string*>(element) = ReadText(json, field.maxTextSize);
    } else {
      VisitValueType(field.kind, [&]<typename T>(std::type_identity<T>) {
        // The visitor is compiled for every value type, texts included; the condition keeps
        // ReadNumber from being built for a text.
        if constexpr (!std::is_same_v<T, std::string>) *static_cast<T*>(element) = this->ReadNumber<T>(json);
      });
    }
  }

  const std::string& ReadText(const JsonValue& json, size_t maxTextSize) const {
    if (!json.IsString()) Fail("expected a text, found {0}", json.Dump());
    const std::string& text = json.AsString();
    // The text must stay below the size: with 32, up to 31 bytes fit. Bytes count, not characters.
    if (text.size() >= maxTextSize) Fail("has {0} bytes, but room for {1}", text.size(), maxTextSize - 1);
    return text;
  }

  // Fixed-point numbers are made from the digits, never through a float.
  template <typename Number>
  Number ReadNumber(const JsonValue& json) const {
    const std::string digits = Digits(json);
    std::optional<Number> number;
    if constexpr (std::is_same_v<Number, FP>) {
      number = FP::Parse(digits);
    } else {
      // Parsing to the field's own type avoids a detour through a double, which would round a
      // 64-bit integer such as 9007199254740993.
      number = ParseNumber<Number>(digits);
    }
    if (!number) Fail("{0} does not fit this field", json.Dump());
    return *number;
  }

  std::string Digits(const JsonValue& json) const {
    if (json.IsNumber()) return json.Text();
    if (json.IsBool()) return json.AsBool() ? "1" : "0";
    // A quoted number is not read as a number: "12" is looked up as a member name and refused if
    // there is none.
    if (!json.IsString()) Fail("expected a number, found {0}", json.Dump());

    // Built when the first name is met and kept for the rest of the run.
    static const EnumMembers members = CollectEnumMembers();
    const auto member = members.find(json.AsString());
    if (member == members.end()) Fail("no enumeration has a member {0}", json.Dump());
    if (!member->second) Fail("{0} is ambiguous; write it as \"Enumeration.{1}\"", json.Dump(), json.AsString());
    return std::to_string(*member->second);
  }

  UnknownKeys m_unknownKeys;
  std::string m_path;
};

int64_t RecordReader::ReadInteger(const JsonValue& json) const { return ReadNumber<int64_t>(json); }

}  // namespace

// The choice for unknown keys has no effect here, as no record is read.
int64_t IntegerFromJson(const JsonValue& json) { return RecordReader(UnknownKeys::Refuse).ReadInteger(json); }

// `record` must point to an object of exactly this type. Its present values remain wherever the
// JSON is silent.
void RecordFromJson(const JsonValue& json, const RecordType& type, void* record, UnknownKeys unknownKeys) {
  RecordReader(unknownKeys).ReadRecord(json, type, record);
}

JsonValue ParseRecordText(std::string_view text) {
  JsonError error;
  std::optional<JsonValue> json = JsonValue::Parse(text, &error, JsonValue::Comments::Allow);
  if (!json) throw GameError(error.message);
  // The explicit move is needed to avoid a copy, since *json is not itself a local variable.
  return std::move(*json);
}
