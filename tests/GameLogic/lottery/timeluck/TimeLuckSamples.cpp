#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

const WindowSamples kTimeLuckSamples = {
    {"TimeLuckActUI", "m_btnTimeLuck"},
    {"TimeLuckActUI.introduction", "gm setlevel 6; restart; m_btnTimeLuck", Begin::Newcomer},
    {"TimeLuckActRewardSelectUI", "m_btnTimeLuck m_btnAwardSetting 奇珍"},
    {"TimeLuckActRewardSelectUI.empty", "gm setlevel 6; restart; m_btnTimeLuck m_btnOpenSelect; wait 1",
     Begin::Newcomer},
    {"OddsUI.timeLuck", "m_btnTimeLuck m_btnRule"},
};

}  // namespace
}  // namespace TzGame
