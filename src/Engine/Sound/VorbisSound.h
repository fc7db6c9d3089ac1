// Sounds as Ogg Vorbis, which takes about a tenth of their plain size.
#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <span>

#include "Engine/Sound/SoundClip.h"
#include "QorProtoBase/Text.h"

namespace Engine {

// The same clip always gives the same bytes.
Bytes EncodeVorbis(const SoundClip& clip);

// From its first and its last page alone, as to open the sound takes much longer. None for bytes that are no such
// sound, or one of another rate or of more than two channels.
std::optional<size_t> CountVorbisFrames(std::span<const uint8_t> bytes);

// Decodes a sound piece by piece, for as long as `bytes` live.
class VorbisReader {
 public:
  // Null for bytes that are no such sound, or one of another rate or of more than two channels.
  static std::unique_ptr<VorbisReader> Open(std::span<const uint8_t> bytes);
  ~VorbisReader();

  // Fills as much of `samples`, left and right by turns, as the sound still has, and says how much that was.
  size_t Read(std::span<float> samples);
  void GoTo(size_t frame);

 private:
  struct Stream;
  explicit VorbisReader(std::unique_ptr<Stream> stream);

  std::unique_ptr<Stream> m_stream;
};

}  // namespace Engine
