// A sound in memory, in the one form that the mixing works with.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "Engine/Io/Bytes.h"

namespace Engine {

class VorbisReader;

struct SoundClip {
  static constexpr int kFramesPerSecond = 44100;
  static constexpr int kChannels = 2;

  // Null for bytes that are no Ogg Vorbis sound. A short one is decoded aside; who plays it meanwhile hears it from
  // then on, whole.
  static std::shared_ptr<SoundClip> FromVorbis(SharedBytes bytes);

  size_t Frames() const { return samples.empty() ? undecodedFrames : samples.size() / kChannels; }
  double Seconds() const { return static_cast<double>(Frames()) / kFramesPerSecond; }
  bool IsBeingDecoded() const { return samples.empty() && packed.IsEmpty() && undecodedFrames > 0; }
  // Null for a damaged one, which is logged once.
  std::unique_ptr<VorbisReader> OpenTune() const;

  std::vector<float> samples;  // left and right by turns, from -1 to 1
  // A tune has these instead, and is decoded while it plays.
  SharedBytes packed;
  size_t undecodedFrames = 0;
  std::string name;
  mutable bool isKnownAsDamaged = false;
};

}  // namespace Engine
