/*
 * Names the states in which the spirit pool's windows are sampled, each with the script of taps
 * that leads there.
 */
#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

const WindowSamples kLingGenSamples = {
    {"LingGenSysUI", "m_btnEquip 灵根"},
    {"LingChiPage.newcomer", "gm setlevel 9; gm openfunc 2 222; restart; m_btnEquip 灵根", Begin::Newcomer},
    {"LingChiItemTipUI", "m_btnEquip 灵根 wood"},
    {"SoulPage.roots", "m_btnEquip 灵根 灵魄"},
};

}  // namespace
}  // namespace TzGame
