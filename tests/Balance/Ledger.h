// What a role comes by and uses up, of every good, currency and hero card.
#pragma once

#include <cstdint>
#include <map>

#include "standin/play/Player.h"

namespace StandIn {

struct Turnover {
  int64_t came = 0;
  int64_t used = 0;
  int64_t melted = 0;  // in the furnace or into chips, for whatever the exchange sells
  int64_t Left() const { return came - used - melted; }
  STORED(Turnover, came, used, melted)
};

// By the item's id; a currency's is that of the item that shows it.
using Ledger = std::map<uint32_t, Turnover>;

// Enters whatever has changed since it was last asked. One that begins empty counts what the role has as come by.
void Enter(const Player& player, Ledger& ledger);

}  // namespace StandIn
