/*
 * Looks up the card back by floor, counted from 1: floor 1 takes the first name, 5 the last, while
 * 0 and 6 give an empty view.
 */
#include "GameLogic/modes/cellar/FiveElemCellarConfigMgr.h"

#include <iterator>

std::string_view TzGame::FiveElemCellarConfigMgr::GetCardBackImg(int floor) {
  constexpr std::string_view kBacks[] = {"wk_kp_lv_01", "wk_kp_lan_01", "wk_kp_zi_01", "wk_kp_cheng_01",
                                         "wk_kp_hong_01"};
  return floor >= 1 && floor <= std::ssize(kBacks) ? kBacks[floor - 1] : std::string_view();
}
