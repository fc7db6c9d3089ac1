/*
 * Names the states in which the talent windows are sampled, each with the script of taps that
 * leads there.
 */
#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

// The closing space parts these taps from the ones joined on after them.
#define TIANFU "m_btnEquip 天赋 "

const WindowSamples kTianFuSamples = {
    {"TianFuUI", TIANFU},
    {"QiYuanPageUI", TIANFU "m_btnTen TianFuBagItem[1]"},
    {"QiYuanPageUI.high", TIANFU "m_btnHighLv m_btnHighLv m_btnHighLv"},
    {"TianFuPageUI", TIANFU "m_tfTabNode/天赋"},
    {"TianFuPageUI.empty", "gm setlevel 12; gm openfunc 2; restart; " TIANFU "m_tfTabNode/天赋", Begin::Newcomer},
    {"TianFuSelectEquipUI", TIANFU "m_tfTabNode/天赋 pos11"},
    {"TianFuTipsUI", TIANFU "m_tfTabNode/天赋 pos2"},
    {"TianFuTipsUI.qihun", TIANFU "m_tfTabNode/天赋 pos1"},
    {"TianFuTipsUI.bag", TIANFU "m_tfTabNode/天赋 TianFuBagItem[4]"},
};

#undef TIANFU

}  // namespace
}  // namespace TzGame
