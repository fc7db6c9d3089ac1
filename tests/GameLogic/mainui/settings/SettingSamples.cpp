#include "GameLogic/mainui/settings/FeedBackUI.h"
#include "GameLogic/ui/UISys.h"
#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

// In the build for the United States the button leads to the host's own page.
void GiveFeedback(Playthrough& game) {
  game.Tap("m_btnClickIcon");
  UISys::Mgr().ShowWindow<FeedBackUI>();
}

}  // namespace

const WindowSamples kSettingSamples = {
    {"PersonSettingUI", "m_btnClickIcon; wait 1"},
    {"FeedBackUI", GiveFeedback},
    {"ExChangeGiftUI", "m_btnClickIcon m_btnExchange"},
};

}  // namespace TzGame
