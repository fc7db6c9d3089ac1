/*
 * Pairs the pages of 法宝 and their states with the steps that open them. The newcomer's sample
 * needs commands and a restart before its first tap.
 */
#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

// Adjacent string literals are joined, so FABAO "神通" becomes "m_btnEquip 法宝 神通". The space at the
// end keeps the steps apart.
#define FABAO "m_btnEquip 法宝 "

const WindowSamples kFaBaoSamples = {
    {"FaBaoUI", FABAO},
    {"FaBaoUI.newcomer", "gm setlevel 12; gm openfunc 2 221; restart; " FABAO, Begin::Newcomer},
    {"FaBaoUI.inactive", FABAO "UnitCell[4]"},
    {"FaBaoUI.skills", FABAO "神通"},
    {"FaBaoUI.inactiveSkills", FABAO "UnitCell[4] 神通"},
    {"FaBaoFuHunPageUI", FABAO "UnitCell[1] 附魂"},
    {"FaBaoFuHunPageUI.empty", FABAO "UnitCell[2] 附魂"},
    {"FaBaoFuHunChooseUI", FABAO "附魂 FaBaoFuHunCondiItem[4]"},
    {"FaBaoQiHunPageUI", FABAO "祈魂"},
    {"FabaoHunLingTipsUI", FABAO "UnitCell[1] 附魂 FaBaoFuHunCondiItem[0]"},
    {"FabaoHunLingTipsUI.bag", FABAO "祈魂 FaBaoFuHunCondiItem[12]/m_goActive"},
    {"FaBaoHunLingCompoundUI",
     FABAO "祈魂 FaBaoFuHunCondiItem[3]/m_goActive m_btnDevour FaBaoFuHunCondiItem[5] FaBaoFuHunCondiItem[6]"},
};

#undef FABAO

}  // namespace
}  // namespace TzGame
