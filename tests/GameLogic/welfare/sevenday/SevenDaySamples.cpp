#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

const WindowSamples kSevenDaySamples = {
    {"SevenDayHappyUI", "m_btnSevenDay"},
    {"SevenDayHappyUI.gifts", "gm nextday 4; wait 2; m_btnSevenDay SevenDayHappyUIDayItem[4] 今日赠礼"},
    {"SevenDayHappyUI.newcomer", "gm setlevel 2; restart; m_btnSevenDay", Begin::Newcomer},
};

}  // namespace
}  // namespace TzGame
