#include "Engine/Sound/SoundClip.h"

#include "Engine/Io/Background.h"
#include "Engine/Sound/VorbisSound.h"

namespace Engine {
namespace {

std::vector<float> Decode(std::span<const uint8_t> bytes) {
  const std::unique_ptr<VorbisReader> reader = VorbisReader::Open(bytes);
  std::vector<float> samples(reader->Frames() * SoundClip::kChannels);
  samples.resize(reader->Read(samples));
  return samples;
}

void DecodeAside(const std::shared_ptr<SoundClip>& clip, std::span<const uint8_t> bytes) {
  const auto samples = std::make_shared<std::vector<float>>();
  Background::Run([samples, packed = std::vector(bytes.begin(), bytes.end())] { *samples = Decode(packed); },
                  [samples, wanted = std::weak_ptr(clip)] {
                    const std::shared_ptr<SoundClip> waiting = wanted.lock();
                    if (!waiting) return;
                    waiting->samples = std::move(*samples);
                    waiting->undecodedFrames = 0;
                  });
}

}  // namespace

std::shared_ptr<SoundClip> SoundClip::FromVorbis(std::span<const uint8_t> bytes) {
  constexpr size_t kLongestUnpackedFrames = 4 * kFramesPerSecond;
  const std::unique_ptr<VorbisReader> reader = VorbisReader::Open(bytes);
  if (!reader) return nullptr;
  auto clip = std::make_shared<SoundClip>();
  clip->undecodedFrames = reader->Frames();
  if (reader->Frames() > kLongestUnpackedFrames) {
    clip->packed.assign(bytes.begin(), bytes.end());
  } else {
    DecodeAside(clip, bytes);
  }
  return clip;
}

}  // namespace Engine
