#include "Support/startup/WindowSamples.h"

namespace TzGame {

const WindowSamples kSettingSamples = {
    {"PersonSettingUI", "m_btnClickIcon; wait 1"},
    {"FeedBackUI", "m_btnClickIcon m_btnFeedback"},
    {"ExChangeGiftUI", "m_btnClickIcon m_btnExchange"},
};

}  // namespace TzGame
