// The state of sound.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include <cstdint>

#include "GameLogic/scene/audio/SysEffectSoundID.h"

namespace TzGame {

class AudioMgr {
 public:
  // Answers the play id, 0 when nothing plays.
  uint32_t PlayUISoundEffect(SysEffectSoundID) { return 0; }
  void StopAudioClip(uint32_t /*playId*/) {}
  void PlayUiBgm(int /*soundResId*/) {}
  void StopOrStartAllBgm(bool /*isStop*/) {}
  void InitVolume() {}
};

}  // namespace TzGame
