#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

const WindowSamples kWelfareSamples = {
    {"WelfareUI", "m_btnWelfare"},
    {"TotalChargGiftUI", "m_btnWelfare 累计充值"},
    {"LimitChargUI", "m_btnWelfare 累计消费"},
    {"ContinuouLoginUI", "m_btnWelfare 佳节登录"},
};

}  // namespace
}  // namespace TzGame
