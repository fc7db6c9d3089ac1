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
  // Quieter for a moment, so that what sounds now is heard.
  void MakeRoom();
  // Quieter until a tune is asked for again.
  void StandBack() { m_standsBack = true; }
  // Whether a tune that does not go round has come to its end.
  bool IsOver() const;
  void Update();

 private:
  struct AudioBgmPlayData {
    GameAudioMixType m_mixType;
    const SoundItemConfig* m_audioConfig = nullptr;
    // Null while a higher slot plays, and until its time comes.
    std::unique_ptr<AudioPlayData> m_playData = {};
    bool m_mute = false;
  };

  void RefreshBgm();
  void StartWhenDue();
  AudioLevel LevelNow() const;
  void ApplyLevels() const;
  void Pause(AudioBgmPlayData& slot);
  void Fade();
  void FillRoom();

  std::array<AudioBgmPlayData, 2> m_listPlay{{{GameAudioMixType::LevelBgm}, {GameAudioMixType::UIBgm}}};
  AudioBgmPlayData* m_current = nullptr;
  float m_volumeRatio = 1;
  float m_roomRatio = 1;
  float m_roomUntil = 0;
  bool m_standsBack = false;
  float m_filledAt = 0;
  // The tune that is fading out.
  std::unique_ptr<AudioPlayData> m_toStopPlay;
  float m_toStopStartTime = 0;
};

}  // namespace TzGame
