/*
 * Pairs states of the chapter window, one of them a newcomer's, with the steps that lead to them.
 */
#include "Support/startup/WindowSamples.h"

namespace TzGame {

const WindowSamples kChapterSamples = {
    {"SelectChapterUI", "m_btnSelectChapter m_itemElite"},
    {"SelectChapterUI.locked", "m_btnSelectChapter; drag m_scrollChapter -200,0; wait 1", Begin::Newcomer},
    {"SelectChapterUI.comingSoon", "m_btnSelectChapter; drag m_scrollChapter -200,0; wait 1"},
};

}  // namespace TzGame
