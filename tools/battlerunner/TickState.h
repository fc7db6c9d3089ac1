// The state of a battle after one tick, as a row of numbers that can be hashed, stored and compared.
#pragma once

#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <vector>

namespace BattleCore {
class BattleContext;
}

namespace BattleRunner {

// The battle's own fields and then each actor's; fixed-point numbers stand raw.
using TickState = std::vector<int64_t>;

TickState CaptureState(const BattleCore::BattleContext& context);
uint64_t HashOf(std::span<const TickState> ticks);
// Names the first field that differs, with both values.
std::optional<std::string> FirstDifference(const TickState& recorded, const TickState& replayed);

}  // namespace BattleRunner
