// The windows that show how a battle has ended. They belong to several systems, and so are named.
#pragma once

#include <string_view>

namespace TzGame {

inline constexpr std::string_view kResultWindows[] = {
    "BattleResultUI",    "BattleResultUIMulti",  "PvpBattleResultUI",
    "WorldBossResultUI", "CustomBossResultUI",   "FiveElementCellarBossResultUI",
    "MiJingResultUI",    "XianYuanBossResultUI", "ShouWeiShanJiResultUI"};

}  // namespace TzGame
