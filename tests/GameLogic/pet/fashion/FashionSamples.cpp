/*
 * Brings up the wardrobe's windows in chosen states, either through a script of taps and gm
 * commands or through a lambda that asks IFashionUI for an item's tips directly.
 */
#include "GameLogic/events/IFashionUI.h"
#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

// The part of a label after the dot sets apart another state of the same window. Begin::Newcomer
// starts from a fresh role, which is why that script opens functions and restarts first.
const WindowSamples kFashionSamples = {
    {"FashionUI", "m_btnEquip 衣柜"},
    {"FashionUI.weapons", "m_btnEquip 衣柜; 踏雪裘 DockTab[1] 赤霄"},
    {"FashionUI.newcomer", "gm openfunc 2 202; restart; m_btnEquip 衣柜", Begin::Newcomer},
    {"FashionYuanFenUI", "m_btnEquip 衣柜 m_btnYuanFen"},
    {"FashionItemTipsUI", [](Playthrough&) { IFashionUI::ShowFashionItemTipsUI(23304, 20); }},
    {"FashionItemTipsUI.weapon", [](Playthrough&) { IFashionUI::ShowFashionItemTipsUI(23318, 1); }},
    {"FashionItemTipsUI.skin", [](Playthrough&) { IFashionUI::ShowFashionItemTipsUI(23321, 1); }},
    {"FashionItemTipsUI.mount", [](Playthrough&) { IFashionUI::ShowFashionItemTipsUI(27223, 1); }},
    {"FashionItemTipsUI.wing", [](Playthrough&) { IFashionUI::ShowFashionItemTipsUI(24221, 1); }},
    {"FashionActiveUI", "m_btnEquip 衣柜 m_btnActive"},
    {"FashionActiveUI.skin", "m_btnEquip EquipPageEquipItem m_btnForge 幻化 m_btnActive"},
    {"UpStarUI.costume", "m_btnEquip 衣柜 m_btnUpStar"},
};

}  // namespace
}  // namespace TzGame
