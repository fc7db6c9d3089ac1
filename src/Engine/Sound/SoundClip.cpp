/*
 * Turns Ogg Vorbis bytes into a clip that is either decoded whole in the background or kept packed
 * and read while it plays. FromVorbis chooses by length. Until the samples arrive, undecodedFrames
 * supplies the clip's length.
 */
#include "Engine/Sound/SoundClip.h"

#include "Engine/Frame/Log.h"
#include "Engine/Io/Background.h"
#include "Engine/Sound/VorbisSound.h"

namespace Engine {
namespace {

std::vector<float> Decode(std::span<const uint8_t> bytes, size_t frames) {
  const std::unique_ptr<VorbisReader> reader = VorbisReader::Open(bytes);
  if (!reader) return {};
  std::vector<float> samples(frames * SoundClip::kChannels);
  // Cut to what was really read, which may be less than the frames counted beforehand.
  samples.resize(reader->Read(samples));
  return samples;
}

void DecodeAside(const std::shared_ptr<SoundClip>& clip, SharedBytes packed) {
  const auto samples = std::make_shared<std::vector<float>>();
  const size_t frames = clip->undecodedFrames;
  Background::Run([samples, frames, packed = std::move(packed)] { *samples = Decode(packed, frames); },
                  [samples, wanted = std::weak_ptr(clip)] {
                    // The clip is held weakly, so decoding does not keep it alive, and the result
                    // for one that is gone is dropped.
                    const std::shared_ptr<SoundClip> waiting = wanted.lock();
                    if (!waiting) return;
                    if (samples->empty()) Log::Error("a sound is damaged: " + waiting->name);
                    waiting->samples = std::move(*samples);
                    // Done after a failure too: with no samples, a count above zero would leave
                    // IsBeingDecoded true for good.
                    waiting->undecodedFrames = 0;
                  });
}

}  // namespace

std::shared_ptr<SoundClip> SoundClip::FromVorbis(SharedBytes bytes) {
  constexpr size_t kLongestUnpackedFrames = 4 * kFramesPerSecond;
  const std::optional<size_t> frames = CountVorbisFrames(bytes);
  if (!frames) return nullptr;
  auto clip = std::make_shared<SoundClip>();
  clip->undecodedFrames = *frames;
  // The limit is 4 * 44100 = 176400 frames; a sound of exactly that length is still decoded whole.
  if (*frames > kLongestUnpackedFrames) {
    clip->packed = std::move(bytes);
  } else {
    DecodeAside(clip, std::move(bytes));
  }
  return clip;
}

std::unique_ptr<VorbisReader> SoundClip::OpenTune() const {
  std::unique_ptr<VorbisReader> reader = VorbisReader::Open(packed);
  if (!reader && !std::exchange(isKnownAsDamaged, true)) Log::Error("a tune is damaged: " + name);
  return reader;
}

}  // namespace Engine
