// The music. Of its slots the highest that holds a tune plays, and one tune fades into the next within a second.
#pragma once

#include "GameLogic/scene/audio/AudioPlayData.h"

namespace TzGame {

enum class AudioBgType { AudioBgLevel = 1, AudioBgUI };

class AudioBgmGroup {
 public:
  // Unmutes the slot. The tune that it holds already plays on.
  void PlayBgm(const SoundItemConfig& config, AudioBgType bgmType);
  // These two reach only the slots that hold a tune.
  void SetMuteState(bool mute);
  void SetAllBgmVolume(float ratio);
  void Update();

 private:
  struct AudioBgmPlayData {
    GameAudioMixType m_mixType;
    const SoundItemConfig* m_audioConfig = nullptr;
    // Null while a higher slot plays.
    std::unique_ptr<AudioPlayData> m_playData = {};
    bool m_mute = false;
  };

  void RefreshBgm();
  AudioLevel LevelNow() const;
  void ApplyLevels() const;
  void Pause(AudioBgmPlayData& slot);
  void Fade();

  std::array<AudioBgmPlayData, 2> m_listPlay{{{GameAudioMixType::LevelBgm}, {GameAudioMixType::UIBgm}}};
  AudioBgmPlayData* m_current = nullptr;
  float m_volumeRatio = 1;
  // The tune that is fading out.
  std::unique_ptr<AudioPlayData> m_toStopPlay;
  float m_toStopStartTime = 0;
};

}  // namespace TzGame
