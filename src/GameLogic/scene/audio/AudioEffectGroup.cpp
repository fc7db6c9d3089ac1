#include "GameLogic/scene/audio/AudioEffectGroup.h"

#include <algorithm>

#include "GameLogic/app/DLogger.h"
#include "GameLogic/app/GameTime.h"

namespace TzGame {
namespace {
constexpr float kSameTimeSeconds = .08f;
// What stands back keeps this share of its volume.
constexpr float kBehind = .3f;
}  // namespace

uint32_t AudioEffectGroup::PlayOneShot(GameAudioMixType mixType, const SoundItemConfig& config,
                                       const AudioPlace& place) {
  if (!config.IsLoop()) return Play(mixType, config, place);
  DLogger::EditorFatal("PlayOneShot failed, audio is loop audio: {0}", config.m_audioResId);
  return 0;
}

uint32_t AudioEffectGroup::Play(GameAudioMixType mixType, const SoundItemConfig& config,
                                const std::optional<AudioPlace>& place) {
  if (!config.IsLoop() && IsCrowded(mixType, config, /*isInScene=*/place.has_value())) return 0;
  AudioPlayData& sound = *m_listPlayData.emplace_back(AudioPlayData::Start(mixType, config, m_level, place));
  if (GameTime::unscaledTime < m_standsBackUntil) sound.SetSwitchRatio(kBehind);
  return sound.AudioGID();
}

void AudioEffectGroup::PlayInFront(GameAudioMixType mixType, const SoundItemConfig& config, const AudioPlace& place) {
  constexpr float kSeconds = 1;
  for (const auto& sound : m_listPlayData) sound->SetSwitchRatio(kBehind);
  m_standsBackUntil = 0;
  PlayOneShot(mixType, config, place);
  m_standsBackUntil = GameTime::unscaledTime + kSeconds;
}

// More of one sound at the same time only makes it louder and blurred, and so do more blows than an ear tells apart.
// One that a swarm of swords repeats without a pause becomes a rattle.
bool AudioEffectGroup::IsCrowded(GameAudioMixType mixType, const SoundItemConfig& config, bool isInScene) {
  constexpr GameAudioMixType kBlow = GameAudioMixType::Skill;
  constexpr int kMostBlows = 4;
  constexpr float kSwarmSeconds = .5f;
  constexpr int kMostInSwarm = 3;
  // Blows differ a little; those of the interface are all the same.
  const int most = isInScene ? 2 : 1;
  const float now = GameTime::unscaledTime;
  std::erase_if(m_recent, [now](const Shot& shot) { return now - shot.time > kSwarmSeconds; });
  int inSwarm = 0, same = 0, blows = 0;
  for (const Shot& shot : m_recent) {
    const bool isSameTime = now - shot.time <= kSameTimeSeconds;
    inSwarm += shot.config == &config;
    same += isSameTime && shot.config == &config;
    blows += isSameTime && shot.mixType == kBlow;
  }
  if (same >= most || (isInScene && inSwarm >= kMostInSwarm) || (mixType == kBlow && blows >= kMostBlows)) return true;
  m_recent.push_back({&config, mixType, now});
  return false;
}

void AudioEffectGroup::StopAudio(uint32_t audioGID) {
  const auto found = std::ranges::find(m_listPlayData, audioGID, &AudioPlayData::AudioGID);
  if (found != m_listPlayData.end()) (*found)->FadeOut();
}

void AudioEffectGroup::Update() {
  for (size_t i = 0; i < m_listPlayData.size();) {
    if (m_listPlayData[i]->Status() == AudioPlayStatus::Finish) {
      GameMemPool::Instance().Free(std::move(m_listPlayData[i]));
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
