/*
 * Each slot remembers its tune, but of the slots only the highest filled one keeps a live sound.
 * PlayBgm fills a slot, picks the winner, sets the levels and takes the first step of the fade;
 * Update repeats that step until the outgoing tune is freed. A filled slot is never emptied, so
 * m_current stays set while anything fades.
 */
#include "GameLogic/scene/audio/AudioBgmGroup.h"

#include "GameLogic/app/GameTime.h"

namespace TzGame {

void AudioBgmGroup::PlayBgm(const SoundItemConfig& config, AudioBgType bgmType) {
  // The enum begins at 1, so AudioBgUI, which is 2, takes index 1.
  AudioBgmPlayData& slot = m_listPlay.at(static_cast<size_t>(bgmType) - 1);
  slot.m_mute = false;
  if (std::exchange(slot.m_audioConfig, &config) != &config) Pause(slot);
  RefreshBgm();
  ApplyLevels();
  // Without this step a tune that replaces another would stand at its full share until the next
  // Update.
  Fade();
}

void AudioBgmGroup::SetMuteState(bool mute) {
  for (AudioBgmPlayData& slot : m_listPlay) {
    if (slot.m_audioConfig) slot.m_mute = mute;
  }
  ApplyLevels();
}

void AudioBgmGroup::SetAllBgmVolume(float ratio) {
  m_volumeRatio = ratio;
  ApplyLevels();
}

void AudioBgmGroup::Update() {
  if (m_current) m_current->m_playData->Update();
  Fade();
}

void AudioBgmGroup::RefreshBgm() {
  m_current = nullptr;
  for (size_t i = std::size(m_listPlay); i-- > 0;) {
    AudioBgmPlayData& slot = m_listPlay[i];
    if (m_current) {
      Pause(slot);
    } else if (slot.m_audioConfig) {
      m_current = &slot;
    }
  }
  if (!m_current || m_current->m_playData) return;
  m_current->m_playData = AudioPlayData::Start(m_current->m_mixType, *m_current->m_audioConfig, LevelNow());
}

AudioLevel AudioBgmGroup::LevelNow() const { return {m_current->m_mute, m_volumeRatio}; }

// The outgoing tune obeys too, or a player who has switched the music off would hear it at every change.
void AudioBgmGroup::ApplyLevels() const {
  if (!m_current) return;
  m_current->m_playData->SetLevel(LevelNow());
  if (m_toStopPlay) m_toStopPlay->SetLevel(LevelNow());
}

void AudioBgmGroup::Pause(AudioBgmPlayData& slot) {
  if (!slot.m_playData) return;
  // Only one tune can fade out. If B replaces A and C replaces B 0.4 seconds later, B is freed at
  // once, while A goes on from 0.6 and C joins at 0.4.
  if (m_toStopPlay) return GameMemPool::Instance().Free(std::move(slot.m_playData));
  m_toStopPlay = std::move(slot.m_playData);
  m_toStopStartTime = GameTime::unscaledTime;
}

// Not on game time: music plays on in a pause, where both tunes would stay half faded.
void AudioBgmGroup::Fade() {
  constexpr float kFadeSeconds = 1;
  if (!m_toStopPlay) return;
  const float share = std::min((GameTime::unscaledTime - m_toStopStartTime) / kFadeSeconds, 1.0f);
  m_current->m_playData->SetSwitchRatio(share);
  m_toStopPlay->SetSwitchRatio(1 - share);
  if (share == 1) GameMemPool::Instance().Free(std::move(m_toStopPlay));
}

}  // namespace TzGame
