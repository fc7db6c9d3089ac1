/*
 * The parts of reading and writing JSON that need no template: errors that say where they arose,
 * checks of kinds and keys, and records. Records from authored data may write a reward list as a
 * text, which is replaced by its JSON before the record is read.
 */
#include "standin/play/Stored.h"

#include "QorProtoBase/Format.h"
#include "QorProtoBase/Text.h"
#include "standin/play/Rewards.h"

namespace StandIn::Stored {
namespace {

// Walks the JSON alongside the schema. The items of an array have the array's own type, and a key
// that the schema lacks is copied as it is, so that the reader still gets to see it.
JsonValue WithRewardsSpeltOut(const JsonValue& json, const RecordType& type) {
  if (json.IsString() && &type == &RewardList::kType) return ToJson(Rewards::Parse(json.AsString()));
  if (!json.IsArray() && !json.IsObject()) return json;

  JsonValue spelt = json.IsArray() ? JsonValue::Array() : JsonValue::Object();
  for (const JsonValue& item : json.Items()) spelt.Append(WithRewardsSpeltOut(item, type));
  for (const auto& [key, value] : json.Members()) {
    const RecordField* field = type.FindField(key);
    spelt.Set(key, field != nullptr && field->record != nullptr ? WithRewardsSpeltOut(value, *field->record) : value);
  }
  return spelt;
}

}  // namespace

std::vector<std::string> SplitNames(std::string_view names) { return Split(ReplaceAll(names, " ", ""), ','); }

void ReadRecord(const JsonValue& json, const RecordType& type, void* record, UnknownKeys unknownKeys) {
  const bool isAuthored = unknownKeys == UnknownKeys::Refuse;
  if (isAuthored) return RecordFromJson(WithRewardsSpeltOut(json, type), type, record, unknownKeys);
  RecordFromJson(json, type, record, unknownKeys);
}

void ExpectKind(const JsonValue& json, bool isRight, std::string_view expected) {
  if (!isRight) throw GameError(Format("expected {0}, found {1}", expected, json.Dump()));
}

void ExpectKeys(const JsonValue& json, std::span<const std::string> names, UnknownKeys unknownKeys) {
  ExpectKind(json, json.IsObject(), "an object");
  if (unknownKeys == UnknownKeys::Skip) return;
  for (const JsonMember& member : json.Members()) {
    if (std::ranges::count(names, member.key) == 0) throw GameError(Format("{0}: there is no such field", member.key));
  }
}

void FailWithin(std::string_view place, const GameError& error) {
  throw GameError(Format("{0}: {1}", place, error.what()));
}

JsonValue KeyAsJson(const std::string& key) {
  // The second attempt is for numbers above INT64_MAX, such as 18446744073709551615, which only
  // fit unsigned.
  return ParseNumber<int64_t>(key) || ParseNumber<uint64_t>(key) ? JsonValue::Number(key) : JsonValue(key);
}

}  // namespace StandIn::Stored
