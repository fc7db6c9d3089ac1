// Plays one clip at its object's place, and the ear that hears it.
#pragma once

#include <optional>
#include <span>

#include "Engine/Scene/Component.h"
#include "Engine/Sound/Mixer.h"
#include "Engine/Sound/SoundClip.h"
#include "Engine/Sound/VorbisSound.h"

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
  float spatialBlend = 0;  // 0 sounds the same everywhere, 1 fades with the listener's distance, and from its side
  float fullVolumeDistance = 10;

 private:
  struct Gains {
    float left, right;
  };
  // A volume that jumps from one stretch to the next clicks, so it glides.
  struct Glide {
    Gains At(size_t sample) const;

    Gains from, to;
    size_t sampleCount;
  };
  Gains GainsNow() const;
  // Both go on at the start if it loops; false at the end.
  bool MixSamples(std::span<float> samples, const Glide& glide);
  bool MixPacked(std::span<float> samples, const Glide& glide);

  bool m_playing = false;
  size_t m_nextFrame = 0;
  std::optional<Gains> m_gains;  // at the end of the last stretch
  std::unique_ptr<VorbisReader> m_reader;
  bool m_readerIsBehind = false;  // after a stretch that nobody heard
};

// The one that was enabled last counts.
class SoundListener : public Component {
 public:
  static constexpr std::string_view kTypeName = "SoundListener";

  void OnEnabled() override;
};

}  // namespace Engine
