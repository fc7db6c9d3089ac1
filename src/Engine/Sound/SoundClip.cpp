#include "Engine/Sound/SoundClip.h"

#include "Engine/Sound/VorbisSound.h"

namespace Engine {

std::shared_ptr<SoundClip> SoundClip::FromVorbis(std::span<const uint8_t> bytes) {
  constexpr size_t kLongestUnpackedFrames = 4 * kFramesPerSecond;
  const std::unique_ptr<VorbisReader> reader = VorbisReader::Open(bytes);
  if (!reader) return nullptr;
  auto clip = std::make_shared<SoundClip>();
  if (reader->Frames() > kLongestUnpackedFrames) {
    clip->packed.assign(bytes.begin(), bytes.end());
    clip->packedFrames = reader->Frames();
  } else {
    clip->samples.resize(reader->Frames() * kChannels);
    clip->samples.resize(reader->Read(clip->samples));
  }
  return clip;
}

}  // namespace Engine
