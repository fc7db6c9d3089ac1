#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

const WindowSamples kAchieveSamples = {
    {"AchieveUI", "m_btnAchieve"},
    {"AchieveUI.new", "gm setlevel 5; gm openfunc 312; restart; m_btnAchieve", Begin::Newcomer},
    {"AchievePageUI.personal", "m_btnAchieve 游历"},
    {"AchievePageUI.competition", "m_btnAchieve 争锋"},
    {"AchievePageUI.social", "m_btnAchieve DockTab[3]"},
};

}  // namespace
}  // namespace TzGame
