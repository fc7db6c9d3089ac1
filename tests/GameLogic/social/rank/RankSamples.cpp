/*
 * Lists samples of the rank window by name, with the taps from m_btnRank onwards that lead to the
 * tabs or to a chosen list.
 */
#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

const WindowSamples kRankSamples = {
    {"PlayerRankUI", "m_btnRank m_btnChangeRank 战力榜"},
    {"PlayerRankUI.tabs", "m_btnRank m_btnChangeRank"},
    {"PlayerRankUI.chapters", "m_btnRank m_btnChangeRank 闯关榜"},
    {"PlayerRankUI.realms", "m_btnRank m_btnChangeRank 境界榜"},
    {"PlayerRankUI.matches", "m_btnRank m_btnChangeRank 论剑榜"},
};

}  // namespace
}  // namespace TzGame
