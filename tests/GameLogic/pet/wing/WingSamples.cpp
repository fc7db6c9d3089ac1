/*
 * Tap scripts that reach the wings' pages and the suit window through 羽翼, each ending in a wait
 * before the window is sampled.
 */
#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

const WindowSamples kWingSamples = {
    {"WingMainUI", "m_btnEquip 羽翼; wait 1"},
    {"WornLevelPage", "m_btnEquip 羽翼; gm addmoney 2 100; wait 1"},
    {"WornAwakePage.wings", "m_btnEquip 羽翼 觉醒; wait 1"},
    {"SoulPage.wings", "m_btnEquip 羽翼 羽魂; wait 1"},
    {"CostumePage.wings", "m_btnEquip 羽翼 幻化 CostumeRow[3]; wait 1"},
    {"WingSuitAttrUI", "m_btnEquip 羽翼 m_btnQuality; wait 1"},
};

}  // namespace
}  // namespace TzGame
