/*
 * Pairs each sample's name with the taps that reach it; the macro's trailing space keeps the
 * joined words of a line apart.
 */
#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

#define TIANGONG "m_btnEquip 天工 "

const WindowSamples kTianGongSamples = {
    {"TianGongUI", TIANGONG},
    {"TianGongUI.unbuilt", TIANGONG "UnitCell[3]"},
    {"TianGongJinJiePageUI", TIANGONG "进阶"},
    {"TianGongJinJiePageUI.first", TIANGONG "UnitCell[2] 进阶"},
    {"TianGongLianXiePageUI", TIANGONG "连携"},
};

#undef TIANGONG

}  // namespace
}  // namespace TzGame
