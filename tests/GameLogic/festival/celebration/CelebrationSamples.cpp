/*
 * Pairs the celebration's windows with the scripts that lead to them. Each script starts activity
 * 49 itself and, where a window needs a later day, skips ahead.
 */
#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

const WindowSamples kCelebrationSamples = {
    {"ImmortalCelebrationMainUI", "gm startact 49; wait 1; m_btnCelebration"},
    {"SevenSignPage", "gm startact 49; skip 3d; m_btnCelebration"},
    {"SevenSignPage.signed", "gm startact 49; wait 1; m_btnCelebration m_btnSign; 375,1300"},
    {"SevenSignRetroActiveUI", "gm startact 49; skip 3d; m_btnCelebration DayCell[1]"},
    {"TaskLiftPage", "gm startact 49; skip 1d; m_btnCelebration 精进"},
    {"ShotArrowPage", "gm startact 49; wait 1; m_btnCelebration 射艺"},
    {"WelfareGiftPage", "gm startact 49; wait 1; m_btnCelebration 礼包"},
};

}  // namespace
}  // namespace TzGame
