#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

const WindowSamples kMergeServerSamples = {
    {"MergeServerUI",
     "gm startact 19; wait 1; skip 2d; wait 2; m_btnWelfare 合服庆典 MergeDayRow[2]/m_btnGet 375,1250"},
    {"LuckyBagUI", "gm startact 19; wait 1; skip 2d; wait 2; m_btnWelfare 合服庆典 m_btnFudai"},
};

}  // namespace
}  // namespace TzGame
