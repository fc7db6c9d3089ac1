// The red marks on the ground as content/Effect draws them; a test compares.
#pragma once

#include <array>
#include <string_view>

#include "QorFixLib/FP.h"

namespace BattleRunner {

// All that lies within the radius of its line, which begins at who casts it and points ahead. In metres.
struct WarningMark {
  std::string_view effect;
  BattleCore::FP radius, length;
};

inline constexpr auto kWarningMarks = std::to_array<WarningMark>({
    {"eff_warn_circle", BattleCore::FP::One * 8 / 5, 0},
    {"eff_warn_circle_slow", BattleCore::FP::One * 8 / 5, 0},
    {"eff_warn_lane", BattleCore::FP::One * 11 / 10, 6},
    {"eff_warn_lane_wide", BattleCore::FP::One * 3 / 2, 6},
    {"eff_warn_lane_long", BattleCore::FP::One * 3 / 2, BattleCore::FP::One * 91 / 10},
});

}  // namespace BattleRunner
