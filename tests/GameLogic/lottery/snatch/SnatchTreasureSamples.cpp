#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

const WindowSamples kSnatchTreasureSamples = {
    {"SnatchTreasureUI", "m_btnConsumeSnatch"},
    {"TreasureEnterUI", "m_btnConsumeSnatch SnatchTreasureItem[1]/m_btnEnterSnatch"},
    {"TreasureResultUI", "m_btnConsumeSnatch SnatchTreasureItem[1]/m_btnEnterSnatch m_btnMax m_btnEnter"},
    {"TreasureRecordUI", "m_btnConsumeSnatch m_btnMyTreasure"},
    {"TreasureRecordPageUI", "m_btnConsumeSnatch m_btnMyTreasure SheetTab[1]"},
};

}  // namespace
}  // namespace TzGame
