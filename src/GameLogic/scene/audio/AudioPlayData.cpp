/*
 * Carries a sound through its states: PlaySound picks a row and goes to Loading, the arriving clip
 * leads to Playing, and Update watches for the end. From there OnAudioPlayEnd finishes, plays the
 * next row at once, or first waits out the pause of the row just heard. At Finish the object does
 * nothing more by itself; its owner has to notice that status and give it back to the pool.
 * Waiting and loading are timed by GameTime::time, the closing fade by unscaledTime.
 */
#include "GameLogic/scene/audio/AudioPlayData.h"

#include "Engine/Math/Random.h"
#include "Engine/Scene/SceneObject.h"
#include "GameBase/services/DResources.h"
#include "GameLogic/app/DLogger.h"
#include "GameLogic/app/GameTime.h"
#include "GameLogic/app/QorUtil.h"
#include "GameLogic/scene/audio/AudioSys.h"

namespace TzGame {

namespace {

using ResDef::SoundPlayMode;

// A sound that comes later than this no longer belongs to its cause.
constexpr float kLongestLoadSeconds = 2;
// A pause no longer than this skips WaitNextLoop.
constexpr float kShortestPauseSeconds = 0.001f;

}  // namespace

std::unique_ptr<AudioPlayData> AudioPlayData::Start(GameAudioMixType mixType, const SoundItemConfig& config,
                                                    AudioLevel level, const std::optional<AudioPlace>& place) {
  std::unique_ptr<AudioPlayData> sound = GameMemPool::Instance().Alloc<AudioPlayData>();
  sound->m_mixType = mixType;
  sound->m_currAudioItem = &config;
  sound->m_level = level;
  sound->m_place = place;
  // Comes last, because the clip may arrive inside this call, and its handler reads the mix type,
  // level and place.
  sound->PlaySound();
  return sound;
}

void AudioPlayData::SetLevel(AudioLevel level) {
  m_level = level;
  ApplyLevel();
}

void AudioPlayData::SetSwitchRatio(float ratio) {
  m_switchRatio = ratio;
  ApplyLevel();
}

void AudioPlayData::FadeOut() {
  // A sound that is still loading or between two rows is silent, so it can end at once.
  if (m_status != AudioPlayStatus::Playing) return SetStatus(AudioPlayStatus::Finish);
  // A second stop must not start the fade anew.
  if (!m_fadesSince) m_fadesSince = GameTime::unscaledTime;
}

void AudioPlayData::Fade() {
  constexpr float kSeconds = .1f;
  if (!m_fadesSince) return;
  // After 0.04 seconds about 0.6 is left. The floor of 0 also makes the comparison below exact.
  m_fadeRatio = std::max(1 - (GameTime::unscaledTime - *m_fadesSince) / kSeconds, 0.0f);
  ApplyLevel();
  if (m_fadeRatio == 0) SetStatus(AudioPlayStatus::Finish);
}

void AudioPlayData::Update() {
  Fade();
  if (m_status == AudioPlayStatus::WaitNextLoop) {
    if (SecondsInStatus() >= m_currSound->EndPauseTime) PlaySound();
  } else if (m_status == AudioPlayStatus::Loading) {
    if (SecondsInStatus() > kLongestLoadSeconds) SetStatus(AudioPlayStatus::Finish);
  } else if (m_status == AudioPlayStatus::Playing) {
    if (!m_audioSource) return SetStatus(AudioPlayStatus::Finish);
    if (!m_audioSource->IsPlaying()) return OnAudioPlayEnd();
    if (m_place && m_place->follow) m_audioSource->GetTransform().SetPosition(m_place->follow->Position());
  }
}

void AudioPlayData::InitFromPool() {
  m_audioGID = AudioSys::Instance().AllocNextClipGID();
  m_switchRatio = 1;
  m_fadeRatio = 1;
  m_fadesSince.reset();
  // From -1 the first step of a sequence lands on row 0; three rows then go 0, 1, 2, 0.
  m_currSoundIndex = -1;
  SetStatus(AudioPlayStatus::Init);
}

void AudioPlayData::Destroy() {
  // The load holds a callback to this object, which must not come once the sound is given back.
  m_oper.Cancel();
  if (m_audioSource) QorUtil::SafeDestroy(&m_audioSource->Object());
  m_audioSource = nullptr;
  m_currAudioItem = nullptr;
  m_currSound = nullptr;
  SetStatus(AudioPlayStatus::Init);
}

void AudioPlayData::SetStatus(AudioPlayStatus status) {
  m_status = status;
  m_statusTime = GameTime::time;
  // The end is final, also for a clip that is still on its way.
  if (status == AudioPlayStatus::Finish) m_oper.Cancel();
}

float AudioPlayData::SecondsInStatus() const { return GameTime::time - m_statusTime; }

const ResDef::SoundBaseConfig* AudioPlayData::SelectSound() {
  const std::vector<const ResDef::SoundBaseConfig*>& rows = m_currAudioItem->m_listList;
  const int count = static_cast<int>(rows.size());
  if (count == 0) return nullptr;
  switch (m_currAudioItem->m_mode) {
    case SoundPlayMode::SOUND_PLAY_ONCE: return rows.front();
    case SoundPlayMode::SOUND_PLAY_LOOP_SEQ:
      m_currSoundIndex = (m_currSoundIndex + 1) % count;
      return rows[m_currSoundIndex];
    case SoundPlayMode::SOUND_PLAY_LOOP_RANDOM:
    case SoundPlayMode::SOUND_PLAY_RANDOM_ONCE_LOOP: return rows[Random::Range(0, count)];
  }
  return nullptr;
}

void AudioPlayData::PlaySound() {
  m_currSound = SelectSound();
  if (!m_currSound) {
    SetStatus(AudioPlayStatus::Finish);
    return DLogger::EditorFatal("play sound failed, AudioID: {0}", m_currAudioItem->m_audioResId);
  }
  m_oper.Begin();
  // Set before the request: a clip that arrives inside the call sets Playing, which Loading would
  // otherwise overwrite.
  SetStatus(AudioPlayStatus::Loading);
  DResources::LoadResourceAssetAsync<SoundClip>(m_currSound->SoundName, Bind<&AudioPlayData::OnAudioClipLoaded>(this),
                                                &m_oper);
}

void AudioPlayData::OnAudioClipLoaded(std::shared_ptr<const SoundClip> clip) {
  if (!clip) {
    SetStatus(AudioPlayStatus::Finish);
    return DLogger::EditorFatal("load audio clip failed: {0}", m_currSound->SoundName);
  }
  SoundSource* source = GetOrCreateAudioSource();
  SetStatus(source ? AudioPlayStatus::Playing : AudioPlayStatus::Finish);
  if (!source) return;
  source->group = AudioSys::Instance().MixMgr().GetGroup(m_mixType);
  if (m_place) source->GetTransform().SetPosition(m_place->pos);
  source->spatialBlend = m_place ? 1 : 0;
  // Read from the chosen row, whereas SelectSound goes by the mode of the item. A looping source
  // repeats this one clip by itself, without a new choice of row.
  source->loop = static_cast<SoundPlayMode>(m_currSound->PlayerMode) == SoundPlayMode::SOUND_PLAY_RANDOM_ONCE_LOOP;
  source->clip = std::move(clip);
  // Done before Play, so that a new row does not begin with the volume of the one before.
  ApplyLevel();
  source->Play();
}

SoundSource* AudioPlayData::GetOrCreateAudioSource() {
  if (m_audioSource) return m_audioSource;
  SceneObject* player = DResources::AllocObject("Media/AudioPlayer", AudioSys::Instance().GetAudioSourceRoot());
  m_audioSource = player ? player->Get<SoundSource>() : nullptr;
  if (!m_audioSource) QorUtil::SafeDestroy(player);
  return m_audioSource;
}

void AudioPlayData::ApplyLevel() const {
  // Until the first clip arrives there is no source; the values wait in their fields and are
  // applied then.
  if (!m_audioSource || !m_currSound) return;
  m_audioSource->mute = m_level.mute;
  // A row of 0.8 with the setting at 0.5, halfway through its closing fade, gives 0.8 * 0.5 * 1 *
  // 0.5 = 0.2.
  m_audioSource->volume = m_currSound->Volume * m_level.volumeRatio * m_switchRatio * m_fadeRatio;
}

void AudioPlayData::OnAudioPlayEnd() {
  const SoundPlayMode mode = m_currAudioItem->m_mode;
  // A sequence that has been stopped must not go on to its next row.
  if (m_fadesSince) return SetStatus(AudioPlayStatus::Finish);
  if (mode != SoundPlayMode::SOUND_PLAY_LOOP_SEQ && mode != SoundPlayMode::SOUND_PLAY_LOOP_RANDOM) {
    return SetStatus(AudioPlayStatus::Finish);
  }
  m_currSound->EndPauseTime > kShortestPauseSeconds ? SetStatus(AudioPlayStatus::WaitNextLoop) : PlaySound();
}

}  // namespace TzGame
