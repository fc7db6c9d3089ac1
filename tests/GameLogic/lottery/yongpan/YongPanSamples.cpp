#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

const WindowSamples kYongPanSamples = {
    {"YongPanUI", "m_btnYongPan"},
    {"YongPanUI.unfolded", "m_btnYongPan m_itemLayer5/m_btnShowReward"},
    {"OddsUI.peak", "m_btnYongPan m_btnRule"},
    {"OddsUI.peakOdds", "m_btnYongPan m_btnRule 奖品概率"},
};

}  // namespace
}  // namespace TzGame
