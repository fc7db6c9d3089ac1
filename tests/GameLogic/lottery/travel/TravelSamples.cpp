/*
 * Lists the dice hunt's windows with the commands and taps that lead to them. Activity 73 is
 * started first; the newcomer is also raised to level 20 and restarted. The dice window changes
 * with time, so the wait picks its moment: 0.7 seconds after the tap for rolling dice, 2.5 for the
 * later view.
 */
#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

const WindowSamples kTravelSamples = {
    {"TreasureHuntTravelUI", "gm startact 73; wait 1; m_btnDiceBoard"},
    {"TreasureHuntTravelUI.newcomer", "gm startact 73; gm setlevel 20; restart; m_btnDiceBoard", Begin::Newcomer},
    {"TreasureHuntTravelRollDiceUI", "gm startact 73; wait 1; m_btnDiceBoard m_btnPlay; wait 2.5"},
    {"TreasureHuntTravelRollDiceUI.ten", "gm startact 73; wait 1; m_btnDiceBoard m_btnPlayTenTimes; wait 2.5"},
    {"TreasureHuntTravelRollDiceUI.rolling", "gm startact 73; wait 1; m_btnDiceBoard m_btnPlayTenTimes; wait 0.7"},
    {"TreasureHuntTravelGiftUI", "gm startact 73; wait 1; m_btnDiceBoard m_btnGetMore"},
    {"TreasureHuntTravelGiftUI.gifts", "gm startact 73; wait 1; m_btnDiceBoard m_btnGetMore 行囊礼包"},
    {"TreasureHuntTravelGiftUI.exchanges", "gm startact 73; wait 1; m_btnDiceBoard m_btnGetMore 以物易物"},
};

}  // namespace
}  // namespace TzGame
