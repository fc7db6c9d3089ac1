#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

// The festival begins after two weeks.
const WindowSamples kHolidaySamples = {
    {"HolidayActUI", "skip 14d; m_btnHoliday"},
    {"HolidayTotalChargGiftUI", "skip 14d; gm charge 12003; 375,20; m_btnHoliday 累计充值"},
    {"HolidayLimitConsumeUI", "skip 14d; m_btnHoliday 限购礼包 GiftRow[1]/m_btnBuy; 375,20; 累计消耗"},
    {"HolidayLianXuChargeUI", "skip 14d; gm charge 12003; 375,20; skip 1d; m_btnHoliday 连续充值 SheetTab[1]"},
    {"HolidayLevelLimitGiftUI", "skip 14d; m_btnHoliday 限购礼包"},
    {"HolidayCollectWordsUI", "skip 14d; m_btnHoliday 集字"},
};

}  // namespace
}  // namespace TzGame
