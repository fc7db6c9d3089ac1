#include "GameLogic/scene/audio/AudioEffectGroup.h"

#include <algorithm>

#include "GameLogic/app/DLogger.h"
#include "GameLogic/app/GameTime.h"

namespace TzGame {
namespace {
constexpr float kSameTimeSeconds = .08f;
}

uint32_t AudioEffectGroup::PlayOneShot(GameAudioMixType mixType, const SoundItemConfig& config,
                                       const AudioPlace& place) {
  if (!config.IsLoop()) return Play(mixType, config, place);
  DLogger::EditorFatal("PlayOneShot failed, audio is loop audio: {0}", config.m_audioResId);
  return 0;
}

uint32_t AudioEffectGroup::Play(GameAudioMixType mixType, const SoundItemConfig& config,
                                const std::optional<AudioPlace>& place) {
  // Blows differ a little; those of the interface are all the same.
  const int most = place ? 3 : 1;
  if (!config.IsLoop() && IsCrowded(config, most)) return 0;
  return m_listPlayData.emplace_back(AudioPlayData::Start(mixType, config, m_level, place))->AudioGID();
}

// More of one sound at the same time only makes it louder and blurred.
bool AudioEffectGroup::IsCrowded(const SoundItemConfig& config, int most) {
  const float now = GameTime::unscaledTime;
  std::erase_if(m_recent, [now](const auto& shot) { return now - shot.time > kSameTimeSeconds; });
  if (std::ranges::count(m_recent, &config, &Shot::config) >= most) return true;
  m_recent.push_back({&config, now});
  return false;
}

void AudioEffectGroup::StopAudio(uint32_t audioGID) {
  const auto found = std::ranges::find(m_listPlayData, audioGID, &AudioPlayData::AudioGID);
  if (found == m_listPlayData.end()) return;
  GameMemPool::Instance().Free(std::move(*found));
  m_listPlayData.erase(found);
}

void AudioEffectGroup::Update() {
  for (size_t i = 0; i < m_listPlayData.size();) {
    if (m_listPlayData[i]->Status() == AudioPlayStatus::Finish) {
      StopAudio(m_listPlayData[i]->AudioGID());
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
