#include "Support/startup/WindowSamples.h"
#include "standin/play/Player.h"

namespace TzGame {
namespace {

void ShowDiamondReturn(Playthrough& game) {
  game.Play("gm startact 52; wait 1; gm charge 12004; 375,1250");
  game.Act([](StandIn::Player& player) { player.Pay(ResDef::CurrencyType::CURRENCY_DIAMOND, 4360); });
  game.Tap("m_btnXianYuHuiKui");
}

const WindowSamples kXianYuHuiKuiSamples = {{"XianYuHuiKuiUI", &ShowDiamondReturn}};

}  // namespace
}  // namespace TzGame
