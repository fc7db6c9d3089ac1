/*
 * Keeps the effects in one list and hands each new one the shared level, so a sound begun while
 * the group is muted is muted too. Stopping only starts the sound's own fade; the entry leaves the
 * list when Update finds it finished.
 */
#include "GameLogic/scene/audio/AudioEffectGroup.h"

#include <algorithm>

#include "GameLogic/app/DLogger.h"

namespace TzGame {

uint32_t AudioEffectGroup::PlayOneShot(GameAudioMixType mixType, const SoundItemConfig& config,
                                       const AudioPlace& place) {
  if (!config.IsLoop()) return Play(mixType, config, place);
  DLogger::EditorFatal("PlayOneShot failed, audio is loop audio: {0}", config.m_audioResId);
  return 0;
}

uint32_t AudioEffectGroup::Play(GameAudioMixType mixType, const SoundItemConfig& config,
                                const std::optional<AudioPlace>& place) {
  return m_listPlayData.emplace_back(AudioPlayData::Start(mixType, config, m_level, place))->AudioGID();
}

void AudioEffectGroup::StopAudio(uint32_t audioGID) {
  const auto found = std::ranges::find(m_listPlayData, audioGID, &AudioPlayData::AudioGID);
  if (found != m_listPlayData.end()) (*found)->FadeOut();
}

void AudioEffectGroup::Update() {
  for (size_t i = 0; i < m_listPlayData.size();) {
    if (m_listPlayData[i]->Status() == AudioPlayStatus::Finish) {
      GameMemPool::Instance().Free(std::move(m_listPlayData[i]));
      // The next sound slides into this place, so i stays. One that finishes during its own Update
      // below is released on the next pass.
      m_listPlayData.erase(m_listPlayData.begin() + static_cast<std::ptrdiff_t>(i));
    } else {
      m_listPlayData[i++]->Update();
    }
  }
}

void AudioEffectGroup::SetLevel(AudioLevel level) {
  m_level = level;
  for (const auto& sound : m_listPlayData) sound->SetLevel(level);
}

}  // namespace TzGame
