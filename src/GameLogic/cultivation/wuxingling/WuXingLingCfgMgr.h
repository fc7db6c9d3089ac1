// The levels of resonance, which the five tokens reach together.
#pragma once

#include <string>

#include "GameProto/ResDef/FiveElemResonanceConfig.h"

namespace TzGame {
namespace WuXingLingCfgMgr {

// The first level; 0 without any.
int MinGongMingLv();
// Its bonus and its skill, a line each. Empty when the library lacks the skill.
std::string EffectText(const ResDef::FiveElemResonanceConfig& resonance);

}  // namespace WuXingLingCfgMgr
}  // namespace TzGame
