/*
 * Reaches XiaKeRoadUI in two states: as it first opens, and after a team's chapter has been played
 * to its end, so that the progress earned there is shown.
 */
#include "Support/startup/WindowSamples.h"

namespace TzGame {

const WindowSamples kXiaKeRoadSamples = {
    {"XiaKeRoadUI", "m_btnXiaKeRoad"},
    {"XiaKeRoadUI.earned",
     "m_btnXiaKeRoad m_toggleTeam m_btnClose m_btnInfo m_itemElite; drag m_scrollChapter 200,0; wait 1; "
     "drag m_scrollChapter 200,0; wait 1; drag m_scrollChapter 200,0; wait 1; "
     "m_btnSelect m_itemMakeTeam/m_btnInvite m_btnOperation; wait 5; chapter 2 2; stage 7; win; gate; await "
     "BattleResultUIMulti; m_btnClose; "
     "await TargetGiftUI; TargetGiftUI/m_btnClose m_btnXiaKeRoad"},
};

}  // namespace TzGame
