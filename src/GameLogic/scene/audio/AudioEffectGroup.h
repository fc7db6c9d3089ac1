// Sound effects that are muted and turned down together. It owns them until they end or are stopped.
#pragma once

#include "GameLogic/scene/audio/AudioPlayData.h"

namespace TzGame {

class AudioEffectGroup {
 public:
  explicit AudioEffectGroup(AudioLevel level) : m_level(level) {}

  // Both answer the play id. A looping sound is no one-shot: it is refused, with 0.
  uint32_t PlayOneShot(GameAudioMixType mixType, const SoundItemConfig& config, const AudioPlace& place);
  uint32_t Play(GameAudioMixType mixType, const SoundItemConfig& config, const std::optional<AudioPlace>& place = {});
  // It fades out. An id that is not one of its own does nothing.
  void StopAudio(uint32_t audioGID);
  void SetMuteState(bool mute) { SetLevel({mute, m_level.volumeRatio}); }
  void SetAllEffectVolume(float ratio) { SetLevel({m_level.mute, ratio}); }
  void Update();
  size_t Count() const { return m_listPlayData.size(); }

 private:
  void SetLevel(AudioLevel level);

  std::vector<std::unique_ptr<AudioPlayData>> m_listPlayData;
  AudioLevel m_level;
};

}  // namespace TzGame
