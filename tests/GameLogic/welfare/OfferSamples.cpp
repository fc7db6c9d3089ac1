#include "GameLogic/events/IWelfareUI.h"
#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

const WindowSamples kOfferSamples = {
    {"LianXuChargeUI", "m_btnWelfare 连续充值"},
    {"LianXuChargeUI.days", "skip 2d; m_btnWelfare 连续充值; gm charge 12003; 375,20; 60"},
    {"SuccessiveDayChargeUI", "m_btnWelfare 每日续充"},
    {"SuperGiftUI", "m_btnWelfare 限购礼包"},
    {"SuperCashGiftUI", "m_btnWelfare 超值礼包"},
    {"FreeBuyUI", "m_btnFreeBuy"},
    {"FirstChargeUI", "gm openfunc 307; m_btnFirstCharge", Begin::Newcomer},
    {"SecondChargeUI", "m_btnSecondCharge"},
    {"PingLunActUI", "m_btnPingLun"},
    {"BindAccountActUI", "m_btnBindAccount"},
};

}  // namespace
}  // namespace TzGame
