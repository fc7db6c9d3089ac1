#include "standin/services/lottery/DrawRate.h"

#include "QorProtoBase/Format.h"

namespace StandIn {

std::string RateOf(const Prize& prize, const PrizePool& pool) {
  int total = 0;
  for (const Prize& each : pool.prizes) total += each.weight;
  const int64_t tenths = total == 0 ? 0 : int64_t{prize.weight} * 1000 / total;
  return tenths % 10 == 0 ? Format("{0}%", tenths / 10) : Format("{0}.{1}%", tenths / 10, tenths % 10);
}

}  // namespace StandIn
