// One sound from its request to its end: it chooses a row, loads the clip, plays it, and goes on if its mode says so.
#pragma once

#include <optional>

#include "Engine/Scene/Transform.h"
#include "Engine/Sound/SoundSource.h"
#include "GameLogic/app/GameMemPool.h"
#include "GameLogic/scene/audio/AudioConfigMgr.h"
#include "GameLogic/scene/audio/AudioMixMgr.h"
#include "QorProtoBase/BAsyncOper.h"

namespace TzGame {

enum class AudioPlayStatus { Init, WaitNextLoop, Loading, Playing, Finish };

// What the player's settings make of a row's volume.
struct AudioLevel {
  bool mute = false;
  float volumeRatio = 1;
};

struct AudioPlace {
  Vector3 pos;
  // The sound stays where this last was when it is destroyed.
  Ref<const Transform> follow = {};
};

class AudioPlayData : public IMemPoolObject {
 public:
  // Without a place it sounds the same everywhere. The clip may arrive inside this call.
  static std::unique_ptr<AudioPlayData> Start(GameAudioMixType mixType, const SoundItemConfig& config, AudioLevel level,
                                              const std::optional<AudioPlace>& place = {});

  uint32_t AudioGID() const { return m_audioGID; }
  AudioPlayStatus Status() const { return m_status; }
  void SetLevel(AudioLevel level);
  // A tune that comes or goes has a part of its volume, from 0 to 1.
  void SetSwitchRatio(float ratio);
  // Finishes within a tenth of a second: a sudden end clicks.
  void FadeOut();
  void Update();

  std::string_view TypeName() const override { return "AudioPlayData"; }
  void InitFromPool() override;
  void Destroy() override;

 private:
  void SetStatus(AudioPlayStatus status);
  float SecondsInStatus() const;
  void Fade();
  const ResDef::SoundBaseConfig* SelectSound();
  void PlaySound();
  void OnAudioClipLoaded(std::shared_ptr<const SoundClip> clip);
  SoundSource* GetOrCreateAudioSource();
  void ApplyLevel() const;
  void OnAudioPlayEnd();

  uint32_t m_audioGID = 0;
  GameAudioMixType m_mixType = GameAudioMixType::Skill;
  std::optional<AudioPlace> m_place;
  AudioLevel m_level;
  float m_switchRatio = 1;
  float m_fadeRatio = 1;
  std::optional<float> m_fadesSince;
  const SoundItemConfig* m_currAudioItem = nullptr;
  const ResDef::SoundBaseConfig* m_currSound = nullptr;
  int m_currSoundIndex = -1;
  AudioPlayStatus m_status = AudioPlayStatus::Init;
  float m_statusTime = 0;
  Ref<SoundSource> m_audioSource;
  BAsyncOper m_oper;
};

}  // namespace TzGame
