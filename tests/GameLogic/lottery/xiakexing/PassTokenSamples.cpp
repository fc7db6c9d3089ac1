/*
 * Opens the token's window through its event instead of taps, then gives it a second to appear.
 */
#include "GameLogic/events/IXiaKeXingUI.h"
#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

void OfferToken(Playthrough& play) {
  IXiaKeXingUI::ShowBuyXiaKeLingUI();
  play.Wait(1);
}

const WindowSamples kPassTokenSamples = {{"BuyXiaKeLingUI", OfferToken}};

}  // namespace
}  // namespace TzGame
