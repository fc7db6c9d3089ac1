#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

const WindowSamples kTravelSamples = {
    {"TreasureHuntTravelUI", "m_btnDiceBoard"},
    {"TreasureHuntTravelUI.newcomer", "gm setlevel 20; restart; m_btnDiceBoard", Begin::Newcomer},
    {"TreasureHuntTravelRollDiceUI", "m_btnDiceBoard m_btnPlay; wait 2.5"},
    {"TreasureHuntTravelRollDiceUI.ten", "m_btnDiceBoard m_btnPlayTenTimes; wait 2.5"},
    {"TreasureHuntTravelRollDiceUI.rolling", "m_btnDiceBoard m_btnPlayTenTimes; wait 0.7"},
    {"TreasureHuntTravelGiftUI", "m_btnDiceBoard m_btnGetMore"},
    {"TreasureHuntTravelGiftUI.gifts", "m_btnDiceBoard m_btnGetMore 行囊礼包"},
    {"TreasureHuntTravelGiftUI.exchanges", "m_btnDiceBoard m_btnGetMore 以物易物"},
};

}  // namespace
}  // namespace TzGame
