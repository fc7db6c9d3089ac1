// Values as JSON and back, for what the stand-in keeps and for its data files: numbers, enumerations, texts, the
// schema's records, vectors, sets, maps and optionals of those, and structs that list their fields:
//
//   struct Mailbox {
//     std::vector<net::CSMailData> mails;
//     uint32_t lastSendTime = 0;
//     STORED(Mailbox, mails, lastSendTime)
//   };
#pragma once

#include <map>
#include <optional>
#include <set>
#include <tuple>
#include <vector>

#include "GameProto/codec/RecordJson.h"
#include "QorProtoBase/GameError.h"

// Names and references come from the same list, so the name at an index belongs to the field at
// that index: for Mailbox the text "mails, lastSendTime" goes with a tie of those two. A field
// that is not listed is neither written nor read. The names are also the JSON keys, so after a
// renaming the values under the old key are no longer found.
#define STORED(Type, ...)                                  \
  static constexpr const char* kStoredName = #Type;        \
  static constexpr const char* kFieldNames = #__VA_ARGS__; \
  auto Fields() { return std::tie(__VA_ARGS__); }          \
  auto Fields() const { return std::tie(__VA_ARGS__); }

namespace StandIn::Stored {

template <class T>
concept Record = requires { T::kType; };
template <class T>
concept Struct = requires { T::kFieldNames; };
// A set has no mapped_type, so it is written and read as an array, like a vector.
template <class T>
concept Map = requires { typename T::mapped_type; };
template <class T>
concept Optional = requires(T value) { value.has_value(); };

// Store uses this name to find a value again, so renaming a type cuts it off from what was saved
// under the old name.
template <class T>
const char* NameOf() {
  if constexpr (Record<T>) {
    return T::kType.name;
  } else {
    return T::kStoredName;
  }
}

std::vector<std::string> SplitNames(std::string_view names);
// A text in place of a reward list is read by Rewards::Parse.
void ReadRecord(const JsonValue& json, const RecordType& type, void* record, UnknownKeys unknownKeys);
void ExpectKind(const JsonValue& json, bool isRight, std::string_view expected);
void ExpectKeys(const JsonValue& json, std::span<const std::string> names, UnknownKeys unknownKeys);
[[noreturn]] void FailWithin(std::string_view place, const GameError& error);
// A map's key: a number, or else a text.
JsonValue KeyAsJson(const std::string& key);

template <class T>
JsonValue Write(const T& value) {
  // The order of the cases matters: a string or a map could also be looped over and must be caught
  // before the last case, which makes an array of everything else.
  if constexpr (Record<T>) {
    return ToJson(value);
  } else if constexpr (std::is_enum_v<T>) {
    return static_cast<int64_t>(value);
  } else if constexpr (std::is_arithmetic_v<T> || std::is_same_v<T, std::string>) {
    return value;
  } else if constexpr (Optional<T>) {
    return value ? Write(*value) : JsonValue();
  } else if constexpr (Struct<T>) {
    static const std::vector<std::string> names = SplitNames(T::kFieldNames);
    JsonValue json = JsonValue::Object();
    size_t index = 0;
    // The fold over the comma runs from left to right, which keeps the index in step with the
    // fields.
    std::apply([&](const auto&... field) { (json.Set(names[index++], Write(field)), ...); }, value.Fields());
    return json;
  } else if constexpr (Map<T>) {
    JsonValue json = JsonValue::Object();
    // The keys of a JSON object are texts, so a number or an enumeration goes in as its text.
    // KeyAsJson makes a number of it again when the map is read.
    for (const auto& [key, item] : value) json.Set(Write(key).Text(), Write(item));
    return json;
  } else {
    JsonValue json = JsonValue::Array();
    for (const auto& item : value) json.Append(Write(item));
    return json;
  }
}

// ReadAt and Read call each other, so one of them has to be declared ahead.
template <class T>
void Read(const JsonValue& json, T& value, UnknownKeys unknownKeys);

// Each level puts its place in front of the message on the way out: a mistake in the third mail of
// a Mailbox reads "mails: [2]: " and then what was wrong.
template <class T>
void ReadAt(std::string_view place, const JsonValue& json, T& value, UnknownKeys unknownKeys) {
  try {
    Read(json, value, unknownKeys);
  } catch (const GameError& error) {
    FailWithin(place, error);
  }
}

// Fields that `json` leaves out keep their values. A mistake throws GameError, which names the field.
template <class T>
void Read(const JsonValue& json, T& value, UnknownKeys unknownKeys) {
  if constexpr (Record<T>) {
    ReadRecord(json, T::kType, &value, unknownKeys);
  } else if constexpr (std::is_same_v<T, std::string>) {
    ExpectKind(json, json.IsString(), "a text");
    value = json.AsString();
  } else if constexpr (std::is_floating_point_v<T>) {
    ExpectKind(json, json.IsNumber(), "a number");
    value = static_cast<T>(json.AsDouble());
  } else if constexpr (std::is_same_v<T, uint64_t>) {
    // Has its own case because the upper half of this type's range does not fit the int64_t that
    // the next case goes through.
    ExpectKind(json, json.IsInteger(), "a whole number");
    value = json.AsUInt64();
  } else if constexpr (std::is_enum_v<T> || std::is_integral_v<T>) {
    const int64_t number = IntegerFromJson(json);
    value = static_cast<T>(number);
    // Casting there and back shows whether the number fits: 300 in a uint8_t comes back as 44 and
    // is refused, and so is -1 in a uint32_t, which comes back as 4294967295. The field has
    // already been overwritten when this throws.
    ExpectKind(json, static_cast<int64_t>(value) == number, "a number that fits this field");
  } else if constexpr (Optional<T>) {
    value.reset();
    // Null means empty, which is how Write puts down an optional without a value.
    if (!json.IsNull()) Read(json, value.emplace(), unknownKeys);
  } else if constexpr (Struct<T>) {
    static const std::vector<std::string> names = SplitNames(T::kFieldNames);
    ExpectKeys(json, names, unknownKeys);
    size_t index = 0;
    const auto readField = [&](auto& field) {
      const std::string& name = names[index++];
      if (const JsonValue* given = json.Find(name)) ReadAt(name, *given, field, unknownKeys);
    };
    std::apply([&](auto&... field) { (readField(field), ...); }, value.Fields());
  } else if constexpr (Map<T>) {
    ExpectKind(json, json.IsObject(), "an object");
    value.clear();
    for (const JsonMember& member : json.Members()) {
      typename T::key_type key{};
      const bool isText = std::is_same_v<typename T::key_type, std::string>;
      // With text keys a key such as "12" has to stay a text; as a number it would be refused by
      // the case for strings.
      ReadAt(member.key, isText ? JsonValue(member.key) : KeyAsJson(member.key), key, unknownKeys);
      ReadAt(member.key, member.value, value[key], unknownKeys);
    }
  } else {
    ExpectKind(json, json.IsArray(), "an array");
    value.clear();
    for (size_t index = 0; index < json.Size(); ++index) {
      typename T::value_type item{};
      ReadAt("[" + std::to_string(index) + "]", json[index], item, unknownKeys);
      // Inserting at the end works for vectors and sets alike. A vector keeps the order of the
      // array; a set takes the position as a hint and drops duplicates.
      value.insert(value.end(), std::move(item));
    }
  }
}

}  // namespace StandIn::Stored
