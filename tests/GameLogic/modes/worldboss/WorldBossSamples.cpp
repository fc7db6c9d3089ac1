/*
 * Lists the world boss windows with the taps that open them. One entry ends activity 12 first to
 * show the closed state. The result entry fights for a while, then goes back and confirms, without
 * defeating the boss.
 */
#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

const WindowSamples kWorldBossSamples = {
    {"WorldBossMainUI", "m_btnJiangHu m_itemSJG"},
    {"WorldBossMainUI.closed", "gm endact 12; m_btnJiangHu m_itemSJG"},
    {"WorldBossAwardUI", "m_btnJiangHu m_itemSJG m_btnAward"},
    {"WorldBossRankAwardPage", "m_btnJiangHu m_itemSJG m_btnAward"},
    {"WorldBossLevelAwardPage", "m_btnJiangHu m_itemSJG m_btnAward SheetTab[1]"},
    {"WorldBossLearnSkillUI", "m_btnJiangHu m_itemSJG m_btnFight; await WorldBossLearnSkillUI"},
    {"WorldBossResultUI",
     "m_btnJiangHu m_itemSJG m_btnFight; await WorldBossLearnSkillUI; m_btnStart; gate; fight 20; m_btnBack;"
     " ButtonTipTitleConfirmUI/Confirm; await WorldBossResultUI"},
};

}  // namespace
}  // namespace TzGame
