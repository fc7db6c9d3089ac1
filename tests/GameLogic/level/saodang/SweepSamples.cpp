/*
 * Pairs the sweep windows with the steps that lead to each of them.
 */
#include "Support/startup/WindowSamples.h"

namespace TzGame {

const WindowSamples kSweepSamples = {
    {"ButtonTipTitleConfirmUI.sweep", "m_btnSaoDang"},
    {"SaoDangUI", "m_btnSaoDang Confirm; wait 1"},
    {"SaoDangUI.batch", "m_btnSaoDang Confirm m_btnSaoAll; wait 3"},
};

}  // namespace TzGame
