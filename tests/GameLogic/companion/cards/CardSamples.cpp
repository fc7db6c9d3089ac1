#include "GameLogic/events/IQunYingLuUI.h"
#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

#define NEWCOMER "gm setlevel 8; gm openfunc 1 109 110; restart; m_btnJiangHu "

const WindowSamples kCardSamples = {
    {"QunYingLuUI", "m_btnJiangHu m_itemQXL"},
    {"QunYingChapterUI", "m_btnJiangHu m_itemQXL"},
    {"QunYingChapterUI.newcomer", NEWCOMER "m_itemQXL", Begin::Newcomer},
    {"QunYingLevelInfoUI", "m_btnJiangHu m_itemQXL QunYingChapterItem[1]"},
    {"QunYingLevelInfoUI.complete", "m_btnJiangHu m_itemQXL QunYingChapterItem[0]"},
    {"QunYingWineUI", "m_btnJiangHu m_itemJS"},
    {"QunYingAwardUI", "m_btnJiangHu m_itemJS; m_itemHigh/m_btnDrinkFive; wait 3"},
    {"QunYingAwardUI.one", "m_btnJiangHu m_itemJS; m_itemLow/m_btnDrinkOne; wait 2"},
    {"QunYingBagUI", "m_btnJiangHu m_itemQXL DockTab[2]"},
    {"QunYingBagUI.none", NEWCOMER "m_itemQXL; DockTab[2]; m_toggleHadCard", Begin::Newcomer},
    {"CardInfoTipUI", "m_btnJiangHu m_itemQXL DockTab[2] QunYingBagTabItem[2] QunYingBagItem[0]"},
    {"CardInfoTipUI.promised", [](Playthrough&) { IQunYingLuUI::ShowCardInfoTipUI(26115, /*isResolve=*/false); }},
    {"CardResolveUI", "m_btnJiangHu m_itemQXL DockTab[2] QunYingBagItem[2] m_btnResolve"},
    {"QunYingChangeUI", "m_btnJiangHu m_itemQXL DockTab[3]"},
};

#undef NEWCOMER

}  // namespace
}  // namespace TzGame
