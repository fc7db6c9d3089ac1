#include "standin/play/GmLine.h"

#include "QorProtoBase/Format.h"
#include "QorProtoBase/Text.h"
#include "standin/Refusal.h"

namespace StandIn {

int64_t GmLine::Number(size_t index, std::optional<int64_t> fallback) const {
  std::optional<int64_t> number = fallback;
  if (index < words.size()) number = ParseNumber<int32_t>(words[index]);
  Require(number.has_value(), Format("argument {0} must be a number", index + 1));
  return *number;
}

}  // namespace StandIn
