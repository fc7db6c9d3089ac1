#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

const WindowSamples kOwnPackSamples = {
    {"PersonalDiyUI", "m_btnPersonalDiy"},
    {"DiamondDiyUI", "m_btnDiamondDiy"},
    {"OwnPackSelectUI", "m_btnDiamondDiy OwnPackRow[1]/PackSlotCell[1]"},
};

}  // namespace
}  // namespace TzGame
