/*
 * Opens the windows of the spending and charging ranks. A gm command first starts the activity
 * behind the rank's button; where the role needs an amount of its own to be ranked by, it then
 * spends or charges.
 */
#include "Support/startup/WindowSamples.h"
#include "standin/play/Player.h"

namespace TzGame {
namespace {

void BeginToSpend(Playthrough& game) {
  game.Play("gm startact 22; gm startact 31");
  // Grants exactly what is paid right after, so the balance ends where it began while 4280
  // diamonds have been spent.
  game.Act([](StandIn::Player& player) {
    player.Grant(ResDef::CurrencyType::CURRENCY_DIAMOND, 4280);
    player.Pay(ResDef::CurrencyType::CURRENCY_DIAMOND, 4280);
  });
  game.Wait(1);
}

const WindowSamples kAmountRankSamples = {
    {"ConsumptionRankUI",
     [](Playthrough& game) {
       BeginToSpend(game);
       game.Tap("m_btnConsumeRank");
     }},
    {"ConsumptionRankUI.all",
     [](Playthrough& game) {
       BeginToSpend(game);
       game.Tap("m_btnCrossConsumeRank");
     }},
    {"AmountRankPage", "gm startact 22; wait 1; m_btnConsumeRank"},
    {"AmountRankAwardPage", "gm startact 22; wait 1; m_btnConsumeRank 榜单豪礼"},
    {"ChargeRankUI", "gm startact 61; gm charge 12003; 375,20; m_btnChargeRank"},
    {"ChargeRankUI.all", "gm startact 62; gm charge 12003; 375,20; m_btnCrossChargeRank"},
};

}  // namespace
}  // namespace TzGame
