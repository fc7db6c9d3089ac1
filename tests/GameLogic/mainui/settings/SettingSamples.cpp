#include "Support/startup/WindowSamples.h"

namespace TzGame {

const WindowSamples kSettingSamples = {
    {"PersonSettingUI", "m_itemHead; wait 1"},
    {"FeedBackUI", "m_itemHead m_btnFeedback"},
    {"ExChangeGiftUI", "m_itemHead m_btnExchange"},
};

}  // namespace TzGame
