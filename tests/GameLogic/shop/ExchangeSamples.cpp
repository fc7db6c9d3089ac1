/*
 * Lists two samples of the exchange window, one with a line of names, one opened by an event.
 */
#include "GameLogic/events/IMenPaiUI.h"
#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

const WindowSamples kExchangeSamples = {
    {"MenPaiExchangeUI", "m_btnEquip 分解 m_btnExchange"},
    {"MenPaiExchangeUI.merit",
     [](Playthrough&) { IMenPaiUI::ShowMenPaiExchangeUI(net::ExchangeShopType::EXCHANGE_SHOP_MERIT); }},
};

}  // namespace
}  // namespace TzGame
