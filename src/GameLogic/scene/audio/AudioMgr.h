// Plays the music and the sound effects of the interface and of the scene: AudioSys::Instance().GameMgr().
#pragma once

#include <memory>

#include "Engine/Math/Vector.h"
#include "GameLogic/scene/audio/AudioMixMgr.h"
#include "GameLogic/scene/audio/Music.h"
#include "GameLogic/scene/audio/SysEffectSoundID.h"

namespace Engine {
class Transform;
}

namespace TzGame {

class AudioBgmGroup;
class AudioEffectGroup;
struct SoundItemConfig;

// Sound ids are those of SoundBaseConfig; an unknown one is logged. A play id is 0 when nothing plays.
class AudioMgr {
 public:
  AudioMgr();
  ~AudioMgr();

  uint32_t PlayUISoundEffect(SysEffectSoundID soundType);
  // Once, at a place in the scene. A looping sound is refused.
  uint32_t PlayWorldSoundEffect(GameAudioMixType mixType, int soundResId, Vector3 pos,
                                const Transform* followTrans = nullptr);
  // An id that is unknown, or whose sound is over, does nothing.
  void StopAudioClip(uint32_t audioGID);
  // Counts the effects that have not been released yet.
  size_t PlayingCount() const;

  // Muted if the player's switch says so.
  void PlayMusic(Music music);
  // Unmuted: the caller applies the player's switch next.
  void PlayUiBgm(int soundResId);
  void StopOrStartAllBgm(bool isStop);
  // 1 leaves the rows' volumes as they are.
  void SetAllBgmVolume(float val);

  // Mutes the groups of effects, the world's too, that have played so far ...
  void StopOrStartAllUIEffect(bool isStop);
  // ... and this decides for those that have not.
  void SetSoundEffectState(bool open) { m_effectOpen = open; }
  bool GetEffectMuteState() const { return !m_effectOpen; }
  void SetAllUIEffectVolume(float val);

  // Takes both volumes and the switch of the effects from the saved settings.
  void InitVolume();
  void Update();

 private:
  enum class AudioEffectGroupType { UIEffect, WorldEffect };

  static const SoundItemConfig* GetSoundConfig(int soundResId);
  AudioEffectGroup& GetOrCreateEffectGroup(AudioEffectGroupType type);

  std::unique_ptr<AudioBgmGroup> m_bgmGroup;
  std::array<std::unique_ptr<AudioEffectGroup>, 2> m_listGroup;
  bool m_effectOpen = true;
  float m_effectVolume = 1;
};

}  // namespace TzGame
