#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

const WindowSamples kWelfareSamples = {
    {"WelfareUI", "m_btnWelfare"},
    {"TotalChargGiftUI", "m_btnWelfare 累计充值"},
    {"LimitChargUI", "m_btnWelfare 累计消耗"},
    {"ContinuouLoginUI", "m_btnWelfare 佳节登录"},
    {"CollectWordsUI", "m_btnWelfare 集字"},
    {"DailySuperValueGiftUI", "m_btnSuperValue"},
    {"AddQQGroupUI", "m_btnWelfare 江湖会馆"},
    {"GameMainUI.webGame", "m_btnWebGame"},
    {"UserPrivacyUI.survey", "m_btnQuestion"},
};

}  // namespace
}  // namespace TzGame
