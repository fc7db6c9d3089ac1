// Plays one clip at its object's place, and the ear that hears it.
#pragma once

#include <span>

#include "Engine/Scene/Component.h"
#include "Engine/Sound/Mixer.h"
#include "Engine/Sound/SoundClip.h"

namespace Engine {

class SoundSource : public Component {
 public:
  static constexpr std::string_view kTypeName = "SoundSource";

  // From the clip's start. It runs in real time, whatever the time scale; disabling the source stops it.
  void Play();
  void Stop() { m_playing = false; }
  bool IsPlaying() const { return m_playing; }
  // Adds its next stretch to the samples.
  void MixInto(std::span<float> samples);
  // Moves on as far, unheard.
  void Skip(size_t sampleCount);

  void ListFields(Fields& fields) override;
  void OnDisabled() override { Stop(); }

  std::shared_ptr<const SoundClip> clip;
  std::shared_ptr<const MixerGroup> group;
  float volume = 1;
  bool mute = false;
  bool loop = false;
  float spatialBlend = 0;  // 0 sounds the same everywhere, 1 fades with the listener's distance
  float fullVolumeDistance = 10;

 private:
  float Gain() const;

  bool m_playing = false;
  size_t m_nextSample = 0;
};

// The one that was enabled last counts.
class SoundListener : public Component {
 public:
  static constexpr std::string_view kTypeName = "SoundListener";

  void OnEnabled() override;
};

}  // namespace Engine
