/*
 * Leads by taps to the practice window before, during and after a practice, which the skip of 70
 * seconds outlasts, and to the arts that the first NPC teaches.
 */
#include "GameLogic/events/IMenPaiUI.h"
#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

const WindowSamples kPracticeSamples = {
    {"MenPaiXiuLianUI", "m_btnMenpai; wait 1; m_btnXiulian; wait 0.5"},
    {"MenPaiXiuLianUI.busy", "m_btnMenpai; wait 1; m_btnXiulian m_btnSelf; wait 2"},
    {"MenPaiXiuLianUI.done", "m_btnMenpai; wait 1; m_btnXiulian m_btnSelf; skip 70; wait 2"},
    {"MenPaiGongFaUI", "m_btnMenpai; wait 1; m_itemNpc1 求艺"},
    {"MenPaiGongFaUI.tips", "m_btnMenpai; wait 1; m_itemNpc1 求艺 MenPaiGongFaUIItem[0]"},
};

}  // namespace
}  // namespace TzGame
