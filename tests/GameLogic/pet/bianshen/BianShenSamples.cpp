/*
 * Names states of the transformation windows and of a battle with a transformed hero, each with
 * the taps and commands that lead there.
 */
#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

const WindowSamples kBianShenSamples = {
    {"BianShenUI", "m_btnEquip 变身"},
    {"BianShenUI.locked", "m_btnEquip 变身 UnitCell[4]"},
    {"BianShenUI.skills", "m_btnEquip 变身 神通"},
    {"BianShenUI.break", "m_btnEquip 变身 突破"},
    {"BianShenBondPageUI", "m_btnEquip 变身 羁绊"},
    {"BattleMainUI.transformed", "chapter 3; stage 9; m_itemLeftBianShen; fight 1.5"},
};

}  // namespace
}  // namespace TzGame
