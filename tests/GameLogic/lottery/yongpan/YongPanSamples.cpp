/*
 * Lists four views of the layered draw; each first starts the activity by command and waits a
 * second for its button.
 */
#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

const WindowSamples kYongPanSamples = {
    {"YongPanUI", "gm startact 76; wait 1; m_btnYongPan"},
    {"YongPanUI.unfolded", "gm startact 76; wait 1; m_btnYongPan m_itemLayer5/m_btnShowReward"},
    {"OddsUI.peak", "gm startact 76; wait 1; m_btnYongPan m_btnRule"},
    {"OddsUI.peakOdds", "gm startact 76; wait 1; m_btnYongPan m_btnRule 奖品概率"},
};

}  // namespace
}  // namespace TzGame
