/*
 * Pairs the idle reward windows with the steps that bring each of them up.
 */
#include "Support/startup/WindowSamples.h"

namespace TzGame {

const WindowSamples kIdleSamples = {
    {"GuaJiAwardUI", "m_btnIdleReward"},
    {"GuaJiAwardUI.waiting", "gm finchapter 1; restart; m_btnIdleReward", Begin::Newcomer},
    {"GuaJiExplainUI", "m_btnIdleReward m_btnInfo"},
};

}  // namespace TzGame
