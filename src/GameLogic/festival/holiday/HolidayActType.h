// The tabs of the festival's window.
#pragma once

#include <span>

namespace TzGame {

struct ActivityTab;

enum class HolidayActType : int {
  HolidayAct_CONSUME_GIFT,
  HolidayAct_CHARGE_GIFT,
  HolidayAct_LIANXU_CHARGE,
  HolidayAct_FESTIVAL_EXCHANGE,
  HolidayAct_LEVEL_LIMIT_GIFT
};

std::span<const ActivityTab> HolidayTabs();

}  // namespace TzGame
