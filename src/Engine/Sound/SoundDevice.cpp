#include "Engine/Sound/SoundDevice.h"

#include <SDL.h>

#include "Engine/Frame/Clock.h"
#include "Engine/Sound/SoundSource.h"

namespace Engine::SoundDevice {
namespace {

// So much is kept queued at the loudspeaker: enough to bridge a slow frame, little enough not to hear it late.
constexpr int kQueuedFrames = SoundClip::kFramesPerSecond * 6 / 100;
constexpr float kLongestSilentStepSeconds = 10;
constexpr int kBytesPerFrame = SoundClip::kChannels * sizeof(float);

SDL_AudioDeviceID g_loudspeaker = 0;
std::vector<Ref<SoundSource>> g_sources;
std::vector<float> g_mix;

size_t FramesDue() {
  if (g_loudspeaker == 0) {
    return std::lround(std::min(Clock::UnscaledDelta(), kLongestSilentStepSeconds) * SoundClip::kFramesPerSecond);
  }
  return std::max(kQueuedFrames - static_cast<int>(SDL_GetQueuedAudioSize(g_loudspeaker) / kBytesPerFrame), 0);
}

}  // namespace

bool Open() {
  if (g_loudspeaker != 0) return true;
  if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0) return false;
  SDL_AudioSpec format{};
  format.freq = SoundClip::kFramesPerSecond;
  format.format = AUDIO_F32SYS;
  format.channels = SoundClip::kChannels;
  format.samples = 1024;
  g_loudspeaker = SDL_OpenAudioDevice(nullptr, /*iscapture=*/0, &format, nullptr, /*allowed_changes=*/0);
  if (g_loudspeaker != 0) SDL_PauseAudioDevice(g_loudspeaker, /*pause_on=*/0);
  return g_loudspeaker != 0;
}

void Add(SoundSource& source) {
  if (std::ranges::find(g_sources, &source, &Ref<SoundSource>::Get) == g_sources.end()) g_sources.emplace_back(source);
}

void Advance() {
  std::erase_if(g_sources, [](const Ref<SoundSource>& source) { return !source || !source->IsPlaying(); });
  if (g_sources.empty()) return;
  g_mix.assign(FramesDue() * SoundClip::kChannels, 0);
  for (const Ref<SoundSource>& source : g_sources) source->MixInto(g_mix);
  if (g_loudspeaker == 0) return;
  for (float& sample : g_mix) sample = std::clamp(sample, -1.0f, 1.0f);
  SDL_QueueAudio(g_loudspeaker, g_mix.data(), static_cast<Uint32>(g_mix.size() * sizeof(float)));
}

}  // namespace Engine::SoundDevice
