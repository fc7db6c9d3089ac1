/*
 * Lists the cave hunt's windows, each with the taps that lead to it from the start. The sealed
 * cave needs a newcomer, who is raised to level 20 and restarted before his tap.
 */
#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

const WindowSamples kDongFuXunBaoSamples = {
    {"DongFuXunBaoUI", "m_btnDongFu"},
    {"DongFuXunBaoUI.sealed", "gm setlevel 20; restart; m_btnDongFu", Begin::Newcomer},
    {"DongFuXunBaoBuyGiftUI", "m_btnDongFu m_btnFindGiftBag"},
    {"DongFuXunBaoBuyGiftUI.supplies", "m_btnDongFu m_btnFindGiftBag 日常补给"},
    {"DongFuXunBaoBuyGiftUI.tasks", "m_btnDongFu m_btnFindGiftBag 洞府历练"},
    {"DongFuXunBaoGetGiftUI", "m_btnDongFu m_btnGetMore"},
    {"DongFuXunBaoTimesGiftUI", "m_btnDongFu m_btnTimesReward"},
    {"DongFuXunBaoFinalAwardChooseUI", "m_btnDongFu m_btnSelectGift"},
    {"DongFuXunBaoAwardPreViewUI", "m_btnDongFu m_btnRewardPreview"},
};

}  // namespace
}  // namespace TzGame
