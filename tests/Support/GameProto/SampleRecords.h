// Made-up contents for any generated record.
#pragma once

#include "GameProto/codec/RecordType.h"
#include "QorProtoBase/Json.h"

// The record's JSON with every field set, neighbours to different values, and two elements in each list.
// Each variant gives other values, and chooses another member of each union.
JsonValue SampleJson(const RecordType& type, int variant = 0);
