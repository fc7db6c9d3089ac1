/*
 * Gives the treasury and its odds window as samples, with their taps.
 */
#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

const WindowSamples kXianJunBaoKuSamples = {
    {"XianJunBaoKuUI", "m_btnXianJunBaoKu"},
    {"OddsUI.treasury", "m_btnXianJunBaoKu m_btnTip"},
};

}  // namespace
}  // namespace TzGame
