// The rows of one authored table file; content/tables/README.md describes its two forms.
#pragma once

#include <string_view>
#include <vector>

#include "GameProto/codec/RecordType.h"
#include "QorProtoBase/Json.h"

// One JSON object a row. Throws GameError for a text of neither form.
std::vector<JsonValue> ReadAuthoredRows(std::string_view text, const RecordType& type);
