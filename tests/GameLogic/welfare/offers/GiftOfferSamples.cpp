#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

// It offers itself only once a day.
void OpenDailyGift(Playthrough& game) {
  game.Gm("startact 70");
  game.Wait(1);
  if (!game.IsShown("FestivalActivityGiftUI")) game.Tap("m_btnDailyGift");
}

const WindowSamples kGiftOfferSamples = {
    {"TargetGiftUI", "gm setlevel 7; restart; gm setlevel 8; await TargetGiftUI", Begin::Newcomer},
    {"FestivalActivityGiftUI", OpenDailyGift},
};

}  // namespace
}  // namespace TzGame
