// The state of sound.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/BaseLogicSys.h"
#include "GameLogic/scene/audio/AudioMgr.h"
#include "GameProto/ResDef/SpecialBgSoundType.h"

namespace TzGame {

class AudioSys : public BaseLogicSys<AudioSys> {
 public:
  AudioMgr& GameMgr() { return m_gameMgr; }
  void PlaySpecialMusic(ResDef::SpecialBgSoundType) {}

 private:
  AudioMgr m_gameMgr;
};

}  // namespace TzGame
