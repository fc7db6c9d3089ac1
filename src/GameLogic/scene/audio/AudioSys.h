// Owns the ear, the mixer and the one sound player, and gives buttons their click.
#pragma once

#include "Engine/Scene/SceneObject.h"
#include "GameLogic/app/BaseLogicSys.h"
#include "GameLogic/scene/audio/AudioMgr.h"
#include "GameProto/ResDef/SpecialBgSoundType.h"

namespace TzGame {

class AudioSys : public BaseLogicSys<AudioSys> {
 public:
  bool OnInit() override;
  void OnUpdate() override { m_gameAudioMgr.Update(); }

  AudioMgr& GameMgr() { return m_gameAudioMgr; }
  AudioMixMgr& MixMgr() { return m_mixMgr; }
  SceneObject* GetAudioSourceRoot() const { return m_audioSourceRoot; }
  // Never 0.
  uint32_t AllocNextClipGID();
  void SetSoundEffectState(bool isOpen) { m_gameAudioMgr.SetSoundEffectState(isOpen); }
  // Screens choose their music through GameMgr().PlayUiBgm; these occasions have none of their own.
  void PlaySpecialMusic(ResDef::SpecialBgSoundType) {}

 private:
  void OnClickButtonSound(int clickAudioType);

  Ref<SceneObject> m_audioSourceRoot;
  uint32_t m_nextAudioGID = 1;
  AudioMixMgr m_mixMgr;
  AudioMgr m_gameAudioMgr;
};

}  // namespace TzGame
