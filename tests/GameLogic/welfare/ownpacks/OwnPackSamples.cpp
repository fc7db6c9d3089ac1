#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

const WindowSamples kOwnPackSamples = {
    {"PersonalDiyUI", "m_btnPersonalDiy"},
    {"DiamondDiyUI", "gm startact 39; wait 1; m_btnDiamondDiy"},
    {"OwnPackSelectUI", "gm startact 39; wait 1; m_btnDiamondDiy OwnPackRow[1]/PackSlotCell[1]"},
};

}  // namespace
}  // namespace TzGame
