/*
 * Both windows of activity 21 are reached by starting it, waiting a second and tapping
 * m_btnZhaoCai.
 */
#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

const WindowSamples kZhaoCaiSamples = {
    {"ZhaoCaiUI", "gm startact 21; wait 1; gm charge 12002; 375,1250; m_btnZhaoCai"},
    {"ZhaoCaiChanceUI", "gm startact 21; wait 1; m_btnZhaoCai m_btnChance"},
};

}  // namespace
}  // namespace TzGame
