#include "Engine/Sound/SoundClip.h"

#include <SDL.h>

#include "QorProtoBase/ScopeExit.h"

namespace Engine {
namespace {

// The form of our own sounds. The general converter takes several times as long, which a tune makes felt.
std::shared_ptr<SoundClip> FromPlainSamples(std::span<const int16_t> samples, int channels) {
  auto clip = std::make_shared<SoundClip>();
  const size_t copies = channels == 1 ? SoundClip::kChannels : 1;
  clip->samples.resize(samples.size() * copies);
  for (size_t i = 0; i < clip->samples.size(); ++i) {
    clip->samples[i] = static_cast<float>(samples[channels == 1 ? i / SoundClip::kChannels : i]) / 32768;
  }
  return clip;
}

}  // namespace

std::shared_ptr<SoundClip> SoundClip::FromWav(std::span<const uint8_t> bytes) {
  SDL_AudioSpec format{};
  Uint8* data = nullptr;
  Uint32 size = 0;
  SDL_RWops* file = SDL_RWFromConstMem(bytes.data(), static_cast<int>(bytes.size()));
  if (file == nullptr || SDL_LoadWAV_RW(file, /*freesrc=*/1, &format, &data, &size) == nullptr) return nullptr;
  const ScopeExit freeData([data] { SDL_FreeWAV(data); });
  if (format.format == AUDIO_S16SYS && format.freq == kFramesPerSecond && format.channels <= kChannels) {
    return FromPlainSamples({reinterpret_cast<const int16_t*>(data), size / sizeof(int16_t)}, format.channels);
  }

  const std::unique_ptr<SDL_AudioStream, void (*)(SDL_AudioStream*)> converter(
      SDL_NewAudioStream(format.format, format.channels, format.freq, AUDIO_F32SYS, kChannels, kFramesPerSecond),
      SDL_FreeAudioStream);
  if (!converter || SDL_AudioStreamPut(converter.get(), data, static_cast<int>(size)) != 0) return nullptr;
  SDL_AudioStreamFlush(converter.get());

  auto clip = std::make_shared<SoundClip>();
  const int convertedSize = SDL_AudioStreamAvailable(converter.get());
  clip->samples.resize(convertedSize / sizeof(float));
  SDL_AudioStreamGet(converter.get(), clip->samples.data(), convertedSize);
  return clip;
}

}  // namespace Engine
