/*
 * Each window of the theme event is paired with its steps: skip a day, tap m_btnTheme, then choose
 * a tab or claim something.
 */
#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

const WindowSamples kThemeEventSamples = {
    {"ThemeActivityUI", "skip 1d; m_btnTheme"},
    {"ThemeActivityTaskPageUI", "skip 1d; m_btnTheme ClaimRow[0]/m_btnGet; 375,20"},
    {"ThemeActivityGiftPageUI", "skip 1d; m_btnTheme 礼包 GiftRow[3]/m_btnBuy; 375,20"},
    {"ThemeActivityRankPageUI", "skip 1d; m_btnTheme 榜单"},
    {"ThemeActivityRankAwardPageUI", "skip 1d; m_btnTheme 榜单豪礼"},
};

}  // namespace
}  // namespace TzGame
