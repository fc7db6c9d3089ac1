// How a role spends what it has between its fights, through the protocol alone: it raises whatever it can.
#pragma once

#include <map>
#include <string>

#include "Support/GameNative/ServedRole.h"

namespace StandIn {

enum class Spending {
  OnEverything,
  OnBasics,   // gear, pet, realm and arts
  WithPurse,  // on everything, and pays a little
};

// How often each thing has been raised.
using Gains = std::map<std::string, int>;

// Why each thing could be raised no further, with the number of its requests that were refused so.
using Refusals = std::map<std::string, Gains>;

struct Spent {
  Gains raised;
  Refusals refusals;
};

// Whether a step was refused for want of it.
bool IsShort(const Refusals& refusals, uint32_t itemId);

// Raises one thing after another by one step each, until all requests are refused.
Spent Spend(ServedRole& role, Spending spending);

// Gives the role plenty and raises everything to its end, which tells what the steps before it still take.
void TakeAllSteps(ServedRole& role);

}  // namespace StandIn
