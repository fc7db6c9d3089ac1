// Any message or row as JSON and back, for logs, tests, the stand-in server and authored tables.
//
// Lists and fixed arrays are arrays, an absent optional record is left out, and a union shows its chosen member.
// Counts and flags follow from that and have no key.
#pragma once

#include <string_view>

#include "GameProto/codec/AnyRecord.h"
#include "QorProtoBase/Json.h"

enum class UnknownKeys { Refuse, Skip };

JsonValue RecordToJson(const RecordType& type, const void* record);

// Sets the fields that `json` names and leaves the others. An integer field also takes true, false and the name of an
// enumeration member ("FuncIdDef.GroundHeight", or "GroundHeight" where that is not ambiguous).
// A mistake throws GameError, which names the field: "AttrData[2].Value: ...".
void RecordFromJson(const JsonValue& json, const RecordType& type, void* record,
                    UnknownKeys unknownKeys = UnknownKeys::Refuse);

// As an integer field reads it.
int64_t IntegerFromJson(const JsonValue& json);

inline JsonValue ToJson(const AnyRecord& record) {
  return record.Type() ? RecordToJson(*record.Type(), record.Data()) : JsonValue();
}

template <typename Record>
JsonValue ToJson(const Record& record)
requires requires { Record::kType; }
{
  return RecordToJson(Record::kType, &record);
}

template <typename Record>
Record FromJson(const JsonValue& json) {
  Record record;
  RecordFromJson(json, Record::kType, &record);
  return record;
}

// Throws GameError for a text that is no JSON.
JsonValue ParseRecordText(std::string_view text);

template <typename Record>
Record FromJsonText(std::string_view text) {
  return FromJson<Record>(ParseRecordText(text));
}
