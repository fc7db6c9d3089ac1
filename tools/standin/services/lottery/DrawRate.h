// The odds that a lottery shows are those that it draws by.
#pragma once

#include <string>

#include "standin/rules/Draws.h"

namespace StandIn {

// "12.5%"
std::string RateOf(const Prize& prize, const PrizePool& pool);

}  // namespace StandIn
