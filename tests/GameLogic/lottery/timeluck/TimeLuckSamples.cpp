/*
 * Lists the time-luck windows with the commands and taps that lead to them. Activity 71 is started
 * first; newcomers are also raised to level 6 and restarted before they tap its button.
 */
#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

const WindowSamples kTimeLuckSamples = {
    {"TimeLuckActUI", "gm startact 71; wait 1; m_btnTimeLuck"},
    {"TimeLuckActUI.introduction", "gm startact 71; gm setlevel 6; restart; m_btnTimeLuck", Begin::Newcomer},
    {"TimeLuckActRewardSelectUI", "gm startact 71; wait 1; m_btnTimeLuck m_btnAwardSetting 奇珍"},
    {"TimeLuckActRewardSelectUI.empty", "gm startact 71; gm setlevel 6; restart; m_btnTimeLuck m_btnOpenSelect; wait 1",
     Begin::Newcomer},
    {"OddsUI.timeLuck", "gm startact 71; wait 1; m_btnTimeLuck m_btnRule"},
};

}  // namespace
}  // namespace TzGame
