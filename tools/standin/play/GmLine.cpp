/*
 * Reads one word of a GM line as a 32-bit number.
 */
#include "standin/play/GmLine.h"

#include "QorProtoBase/Format.h"
#include "QorProtoBase/Text.h"
#include "standin/Refusal.h"

namespace StandIn {

int64_t GmLine::Number(size_t index, std::optional<int64_t> fallback) const {
  // The fallback stands in for a missing word only; an unreadable one is still refused.
  if (index >= words.size() && fallback) return *fallback;
  const std::optional<int32_t> number = ParseNumber<int32_t>(index < words.size() ? words[index] : "");
  if (!number) Refuse(Format("argument {0} must be a number", index + 1));
  return *number;
}

}  // namespace StandIn
