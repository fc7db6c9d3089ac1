// Reading the JSON of the login's web services.
#pragma once

#include <string>
#include <string_view>

#include "GameBase/json/DJsonData.h"
#include "QorProtoBase/GameError.h"

namespace TzGame::ServiceReply {

// Empty for a missing key; throws GameError for a value of another kind.
std::string Text(const DJsonData& json, std::string_view key);

// These three answer nothing for a value of another kind.
std::string TextOrEmpty(const DJsonData& json, std::string_view key);
DJsonDataPtr NodeOrNull(const DJsonData& json, std::string_view key);
DJsonDataPtr ObjectAt(const DJsonData& list, int index);

// For the numbers that the services send as texts. Throws GameError.
template <class Number>
Number Decimal(const OptionalText& text) {
  if (const auto number = ParseNumber<Number>(text.value_or(""))) return *number;
  throw GameError("a number's text is not decimal");
}

}  // namespace TzGame::ServiceReply
