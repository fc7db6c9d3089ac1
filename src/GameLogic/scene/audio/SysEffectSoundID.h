// The state of sound.
#pragma once

#include <cstdint>

namespace TzGame {

enum class SysEffectSoundID : uint32_t {
  SysSoundGetGold = 250,
  SysSoundGetDiamond = 251,
  SysSoundPopWindow = 256,
  SysSoundPopWindowLoop = 257,
  SysSoundGetRewardUI = 288,
};

}  // namespace TzGame
