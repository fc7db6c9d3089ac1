// What a role does between its fights, through the protocol alone: it takes what is free and raises whatever it can.
#pragma once

#include <map>
#include <string>

#include "Support/GameNative/ServedRole.h"

namespace StandIn {

enum class Spending {
  OnEverything,
  OnBasics,  // gear, pet, realm and arts
};

// How often each thing has been raised.
using Gains = std::map<std::string, int>;

// Mails, sign-in, tasks, idle gains, free draws, and all that can be opened.
void TakeGifts(ServedRole& role);

// Raises one thing after another by one step each, until all requests are refused.
Gains Spend(ServedRole& role, Spending spending);

}  // namespace StandIn
