/*
 * Pairs the windows of a hell chapter with the steps that bring each of them up.
 */
#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

const WindowSamples kHellSamples = {
    {"HellLevelLearnSkillUI", "chapter 1 3; await HellLevelLearnSkillUI"},
    {"BattleHellLevelPage", "chapter 1 3; m_btnStart; wait 6"},
    {"PauseUI.hell", "chapter 1 3; m_btnStart m_btnPause"},
};

}  // namespace
}  // namespace TzGame
