/*
 * Tells how to bring the windows of a sect on screen: a name, sometimes with a state after the
 * dot, and the taps and commands that lead there. Begin::Newcomer is for the windows seen before
 * joining.
 */
#include "GameLogic/events/IMenPaiUI.h"
#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

const WindowSamples kMenPaiSamples = {
    {"MenPaiPage", "m_btnMenpai; wait 1"},
    {"MenPaiMainUI.story", "m_btnMenpai; wait 1; m_btnInfo"},
    {"MenPaiJoinUI", "gm finchapter 1; restart; m_btnMenpai; wait 1", Begin::Newcomer},
    {"MenPaiEnterTipsUI", "gm finchapter 1; restart; m_btnMenpai; wait 1; MenPaiJoinUIItem", Begin::Newcomer},
    {"MenPaiDonateUI", "m_btnMenpai; wait 1; m_btnDonate"},
    {"MenPaiTaskUI", "m_btnMenpai; wait 1; m_btnTask"},
    {"MenPaiTaskUI.running", "m_btnMenpai; wait 1; m_btnTask MenPaiTaskUIItem/m_btnStart; wait 1.5"},
    {"MenPaiFengluUI", "m_btnMenpai; wait 1; m_btnFenglu"},
    {"MenPaiUpOfficeUI",
     [](Playthrough& game) {
       // The page has to be up first; then the window's event is raised directly instead of by a
       // tap.
       game.Play("m_btnMenpai; wait 1");
       IMenPaiUI::ShowMenPaiUpOfficeUI();
     }},
};

}  // namespace
}  // namespace TzGame
