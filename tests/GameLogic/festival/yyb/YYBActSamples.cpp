#include "Support/startup/WindowSamples.h"
#include "startup/host/DesktopChannel.h"

namespace TzGame {
namespace {

// The login asks for the gift, on its channel alone.
void ShowStoreGift(Playthrough& game) {
  DesktopChannel::statisticsName = "13403701";
  game.Restart();
  game.Tap("m_btnStoreGift");
  DesktopChannel::statisticsName.clear();
}

const WindowSamples kStoreGiftSamples = {{"YYBActUI", &ShowStoreGift}};

}  // namespace
}  // namespace TzGame
