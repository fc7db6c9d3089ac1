#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

const WindowSamples kAmountRankSamples = {
    {"ConsumptionRankUI", "m_btnConsumeRank"}, {"ConsumptionRankUI.all", "m_btnCrossConsumeRank"},
    {"AmountRankPage", "m_btnConsumeRank"},    {"AmountRankAwardPage", "m_btnConsumeRank 榜单豪礼"},
    {"ChargeRankUI", "m_btnChargeRank"},       {"ChargeRankUI.all", "m_btnCrossChargeRank"},
};

}  // namespace
}  // namespace TzGame
