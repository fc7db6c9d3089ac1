/*
 * Lists the snatch lottery's windows for sampling. Five are reached by taps from the start, while
 * the list of drawn numbers is opened directly and filled with a made-up record.
 */
#include "GameLogic/lottery/snatch/MyTreasureNumUI.h"
#include "GameLogic/ui/UISys.h"
#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

// 40 numbers fill the list, and 10222 is 10000 + 6 * 37, so the winning number is the seventh of
// them.
void ListDrawnNumbers(Playthrough&) {
  net::CsDuoBaoPlayerRecordEntry entry{.AwardNum = 10222};
  for (int i = 0; i < 40; ++i) entry.RandNumList.push_back(10000 + i * 37);
  UISys::Mgr().ShowWindow<MyTreasureNumUI>()->Init(entry);
}

const WindowSamples kSnatchTreasureSamples = {
    {"MyTreasureNumUI", ListDrawnNumbers},
    {"SnatchTreasureUI", "m_btnConsumeSnatch"},
    {"TreasureEnterUI", "m_btnConsumeSnatch SnatchTreasureItem[1]/m_btnEnterSnatch"},
    {"TreasureResultUI", "m_btnConsumeSnatch SnatchTreasureItem[1]/m_btnEnterSnatch m_btnMax m_btnEnter"},
    {"TreasureRecordUI", "m_btnConsumeSnatch m_btnMyTreasure"},
    {"TreasureRecordPageUI", "m_btnConsumeSnatch m_btnMyTreasure SheetTab[1]"},
};

}  // namespace
}  // namespace TzGame
