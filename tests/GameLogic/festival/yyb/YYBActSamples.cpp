#include "Support/startup/SampleHost.h"
#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

// The login asks for the gift, on its channel alone.
void ShowStoreGift(Playthrough& game) {
  SampleHost::Install();
  game.Restart();
  game.Tap("m_btnStoreGift");
}

const WindowSamples kStoreGiftSamples = {{"YYBActUI", &ShowStoreGift}};

}  // namespace
}  // namespace TzGame
