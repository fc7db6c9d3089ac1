/*
 * Pairs the custom boss windows with the scripts of taps and waits that open them. The two result
 * entries play a fight: one wins and passes the gate after it, the other goes back and confirms
 * giving up.
 */
#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

const WindowSamples kCustomBossSamples = {
    {"CustomBossMainUI", "m_btnCustomBoss; wait 3"},
    {"CustomBossMainUI.hard", "m_btnCustomBoss m_btnRignt m_btnAll; wait 3"},
    {"CustomBossAwardUI", "m_btnCustomBoss m_btnAward"},
    {"CustomBossHistoryUI", "m_btnCustomBoss m_btnMoreInfo"},
    {"CustomBossResultUI",
     "m_btnCustomBoss m_btnFight; await WorldBossLearnSkillUI; m_btnStart; gate; win; gate; await CustomBossResultUI"},
    {"CustomBossResultUI.lost",
     "m_btnCustomBoss m_btnRignt m_btnRignt m_btnFight; await WorldBossLearnSkillUI; m_btnStart; gate;"
     " m_btnBack; ButtonTipTitleConfirmUI/Confirm; await CustomBossResultUI"},
};

}  // namespace
}  // namespace TzGame
