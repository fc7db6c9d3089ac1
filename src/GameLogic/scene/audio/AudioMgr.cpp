/*
 * Turns sound ids into table items and passes them to the music group or to one of two effect
 * groups, which do the playing. An effect group is made at the first sound that needs it and takes
 * the switch and volume held here; a later change of volume is stored here and also sent to the
 * groups that exist. Update has to be called regularly, since it moves the fades and pauses along
 * and releases finished effects.
 */
#include "GameLogic/scene/audio/AudioMgr.h"

#include "GameLogic/app/DLogger.h"
#include "GameLogic/app/save/ClientSaveData.h"
#include "GameLogic/app/save/SaveRecords.h"
#include "GameLogic/scene/audio/AudioBgmGroup.h"
#include "GameLogic/scene/audio/AudioEffectGroup.h"

namespace TzGame {

AudioMgr::AudioMgr() : m_bgmGroup(std::make_unique<AudioBgmGroup>()) {}

// Defined here because the header only declares the group types, and unique_ptr needs them
// complete to delete them.
AudioMgr::~AudioMgr() = default;

uint32_t AudioMgr::PlayUISoundEffect(SysEffectSoundID soundType) {
  const SoundItemConfig* config = GetSoundConfig(static_cast<int>(soundType));
  if (!config) return 0;
  const bool isClick = soundType == SysEffectSoundID::SysSoundClick || soundType == SysEffectSoundID::SysSoundBtnClick;
  const GameAudioMixType mixType = isClick ? GameAudioMixType::UIButton : GameAudioMixType::UIEffect;
  // Play, unlike PlayOneShot, takes looping sounds too; such a sound lasts until the returned id
  // is stopped.
  return GetOrCreateEffectGroup(AudioEffectGroupType::UIEffect).Play(mixType, *config);
}

uint32_t AudioMgr::PlayWorldSoundEffect(GameAudioMixType mixType, int soundResId, Vector3 pos,
                                        const Transform* followTrans) {
  const SoundItemConfig* config = GetSoundConfig(soundResId);
  if (!config) return 0;
  return GetOrCreateEffectGroup(AudioEffectGroupType::WorldEffect).PlayOneShot(mixType, *config, {pos, followTrans});
}

void AudioMgr::StopAudioClip(uint32_t audioGID) {
  // The id does not tell its group. Both groups draw from one counter, so it is enough to ask each
  // that exists.
  for (const auto& group : m_listGroup) {
    if (group) group->StopAudio(audioGID);
  }
}

size_t AudioMgr::PlayingCount() const {
  size_t count = 0;
  for (const auto& group : m_listGroup) count += group ? group->Count() : 0;
  return count;
}

void AudioMgr::PlayMusic(Music music) {
  PlayUiBgm(static_cast<int>(music));
  const auto& settings = ClientSaveData::Instance().GetSaveData<SystemSaveData>();
  // Comes after PlayUiBgm, which unmutes the slot; the other way round, music that is switched off
  // would be heard.
  StopOrStartAllBgm(settings.settingParams[SystemSaveData::kMusicOn] != 1);
}

void AudioMgr::PlayUiBgm(int soundResId) {
  if (const SoundItemConfig* config = GetSoundConfig(soundResId)) m_bgmGroup->PlayBgm(*config, AudioBgType::AudioBgUI);
}

void AudioMgr::StopOrStartAllBgm(bool isStop) { m_bgmGroup->SetMuteState(isStop); }

void AudioMgr::SetAllBgmVolume(float val) { m_bgmGroup->SetAllBgmVolume(val); }

void AudioMgr::StopOrStartAllUIEffect(bool isStop) {
  for (const auto& group : m_listGroup) {
    if (group) group->SetMuteState(isStop);
  }
}

void AudioMgr::SetAllUIEffectVolume(float val) {
  m_effectVolume = val;
  for (const auto& group : m_listGroup) {
    if (group) group->SetAllEffectVolume(val);
  }
}

void AudioMgr::InitVolume() {
  // A setting of 50 gives 1, 25 gives 0.5 and 100 gives 2.
  constexpr float kNormalPercent = 50;
  const std::vector<int>& settings = ClientSaveData::Instance().GetSaveData<SystemSaveData>().settingParams;
  SetAllBgmVolume(static_cast<float>(settings[SystemSaveData::kMusicVolume]) / kNormalPercent);
  SetAllUIEffectVolume(static_cast<float>(settings[SystemSaveData::kSoundVolume]) / kNormalPercent);
  m_effectOpen = settings[SystemSaveData::kSoundOn] > 0;
}

void AudioMgr::Update() {
  m_bgmGroup->Update();
  for (const auto& group : m_listGroup) {
    if (group) group->Update();
  }
}

const SoundItemConfig* AudioMgr::GetSoundConfig(int soundResId) {
  const SoundItemConfig* config = AudioConfigMgr::Instance().GetSoundItemCfg(soundResId);
  if (!config) DLogger::Error("PlayWorldSoundEffect failed, soundType: {0}", soundResId);
  return config;
}

AudioEffectGroup& AudioMgr::GetOrCreateEffectGroup(AudioEffectGroupType type) {
  std::unique_ptr<AudioEffectGroup>& group = m_listGroup[static_cast<size_t>(type)];
  // The switch is read at this moment only; a group that already exists keeps its own mute state.
  if (!group) group = std::make_unique<AudioEffectGroup>(AudioLevel{GetEffectMuteState(), m_effectVolume});
  return *group;
}

}  // namespace TzGame
