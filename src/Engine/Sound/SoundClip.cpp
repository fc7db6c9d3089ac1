#include "Engine/Sound/SoundClip.h"

#include <SDL.h>

#include "QorProtoBase/ScopeExit.h"

namespace Engine {

std::shared_ptr<SoundClip> SoundClip::FromWav(std::span<const uint8_t> bytes) {
  SDL_AudioSpec format{};
  Uint8* data = nullptr;
  Uint32 size = 0;
  SDL_RWops* file = SDL_RWFromConstMem(bytes.data(), static_cast<int>(bytes.size()));
  if (file == nullptr || SDL_LoadWAV_RW(file, /*freesrc=*/1, &format, &data, &size) == nullptr) return nullptr;
  const ScopeExit freeData([data] { SDL_FreeWAV(data); });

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
