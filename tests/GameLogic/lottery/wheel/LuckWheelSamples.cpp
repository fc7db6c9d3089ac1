/*
 * Names the wheel windows to sample with the taps that open each; the newcomer's must first be
 * unlocked by command and restart.
 */
#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

const WindowSamples kLuckWheelSamples = {
    {"LuckWheelUI", "m_btnWheel"},
    {"DarenWheelPanel", "m_btnWheel 侠缘"},
    {"ChargeWheelPanel", "m_btnWheel 天选"},
    {"OddsUI", "m_btnWheel m_btnTip"},
    {"LuckWheelUI.newcomer", "gm openfunc 52; restart; m_btnWheel", Begin::Newcomer},
};

}  // namespace
}  // namespace TzGame
