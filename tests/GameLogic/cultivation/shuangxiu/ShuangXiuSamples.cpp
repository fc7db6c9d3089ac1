/*
 * Registers the taps that lead to the ShuangXiu page, at rest and in practice, and to its records.
 */
#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

const WindowSamples kShuangXiuSamples = {
    {"ShuangXiuPage", "m_btnJiangHu; wait 1; m_itemHY 双修"},
    {"ShuangXiuPage.practice", "m_btnJiangHu; wait 1; m_itemHY 双修 m_btnstart; wait 5"},
    {"ShuangXiuRecordUI", "m_btnJiangHu; wait 1; m_itemHY 双修 m_btnRecord"},
};

}  // namespace
}  // namespace TzGame
