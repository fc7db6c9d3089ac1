#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

const WindowSamples kIslandSamples = {
    {"IslandGiftUI",
     "gm startact 15; wait 1; m_btnWelfare 海岛寻宝 m_itemDraw/m_itemButton; await GetRewardUI; 375,1250; "
     "m_itemDraw/m_itemButton; await GetRewardUI; 375,1250"},
};

}  // namespace
}  // namespace TzGame
