#include "Engine/Sound/SoundDevice.h"

#include <SDL.h>

#include "Engine/Frame/Clock.h"
#include "Engine/Math/Blend.h"
#include "Engine/Sound/SoundSource.h"

namespace Engine::SoundDevice {
namespace {

constexpr int kTakenAtOnce = 1024;  // by the loudspeaker
constexpr float kLongestSilentStepSeconds = 10;
constexpr int kBytesPerFrame = SoundClip::kChannels * sizeof(float);

SDL_AudioDeviceID g_loudspeaker = 0;
bool g_isLost = false;
double g_nextOpening = 0;
std::vector<Ref<SoundSource>> g_sources;
std::vector<float> g_mix;
Delegate<void(std::span<const float>)> g_recorder;
float g_limiterGain = 1;
float g_wantedVolume = 1;
float g_volume = 1;

// Many sounds at once would be cut off and crackle. Instead the whole is turned down at once, and slowly up again.
void Limit(std::span<float> samples) {
  constexpr float kCeiling = 0.95f;
  constexpr float kRecoveryPerSample = 4.0f / (SoundClip::kFramesPerSecond * SoundClip::kChannels);
  for (float& sample : samples) {
    g_limiterGain += (1 - g_limiterGain) * kRecoveryPerSample;
    if (std::abs(sample) * g_limiterGain > kCeiling) g_limiterGain = kCeiling / std::abs(sample);
    sample *= g_limiterGain;
  }
}

// Without the click of a cut.
void GlideToVolume(std::span<float> samples) {
  const float from = std::exchange(g_volume, g_wantedVolume);
  if (samples.empty() || (from == 1 && g_volume == 1)) return;
  const float step = (g_volume - from) / static_cast<float>(samples.size());
  for (size_t i = 0; i < samples.size(); ++i) samples[i] *= from + step * static_cast<float>(i + 1);
}

int ToFrames(float seconds) { return static_cast<int>(std::lround(seconds * SoundClip::kFramesPerSecond)); }

// So much is kept queued at the loudspeaker: enough to bridge a picture that takes twice as long as usual, little
// enough not to be heard late.
int FramesAhead() {
  constexpr float kLeastSeconds = .06f, kMostSeconds = .25f, kNewShare = .1f;
  static float usualSeconds = 0;
  usualSeconds = Lerp(usualSeconds, std::min(Clock::UnscaledDelta(), kMostSeconds), kNewShare);
  return std::clamp(ToFrames(2 * usualSeconds) + kTakenAtOnce, ToFrames(kLeastSeconds), ToFrames(kMostSeconds));
}

size_t FramesDue() {
  if (g_loudspeaker == 0) return ToFrames(std::min(Clock::UnscaledDelta(), kLongestSilentStepSeconds));
  return std::max(FramesAhead() - static_cast<int>(SDL_GetQueuedAudioSize(g_loudspeaker) / kBytesPerFrame), 0);
}

// A sound server that ends, or a headset that is pulled out, stops the device for good.
void ReplaceLostLoudspeaker() {
  constexpr double kSecondsBetweenAttempts = 2;
  if (g_loudspeaker != 0 && SDL_GetAudioDeviceStatus(g_loudspeaker) == SDL_AUDIO_STOPPED) {
    SDL_CloseAudioDevice(std::exchange(g_loudspeaker, 0));
    g_isLost = true;
  }
  if (!g_isLost || Clock::Real() < g_nextOpening) return;
  g_nextOpening = Clock::Real() + kSecondsBetweenAttempts;
  g_isLost = !Open();
}

}  // namespace

bool Open() {
  if (g_loudspeaker != 0) return true;
  if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0) return false;
  SDL_AudioSpec format{};
  format.freq = SoundClip::kFramesPerSecond;
  format.format = AUDIO_F32SYS;
  format.channels = SoundClip::kChannels;
  format.samples = kTakenAtOnce;
  g_loudspeaker = SDL_OpenAudioDevice(nullptr, /*iscapture=*/0, &format, nullptr, /*allowed_changes=*/0);
  if (g_loudspeaker != 0) SDL_PauseAudioDevice(g_loudspeaker, /*pause_on=*/0);
  return g_loudspeaker != 0;
}

void SetMuted(bool muted) { g_wantedVolume = muted ? 0.0f : 1.0f; }

void SetRecorder(const Delegate<void(std::span<const float>)>& recorder) { g_recorder = recorder; }

void Add(SoundSource& source) {
  if (std::ranges::find(g_sources, &source, &Ref<SoundSource>::Get) == g_sources.end()) g_sources.emplace_back(source);
}

void Advance() {
  ReplaceLostLoudspeaker();
  std::erase_if(g_sources, [](const Ref<SoundSource>& source) { return !source || !source->IsPlaying(); });
  if (g_sources.empty() && !g_recorder) return;
  const size_t sampleCount = FramesDue() * SoundClip::kChannels;
  if (g_loudspeaker == 0 && !g_recorder) {
    for (const Ref<SoundSource>& source : g_sources) source->Skip(sampleCount);
    return;
  }
  g_mix.assign(sampleCount, 0);
  for (const Ref<SoundSource>& source : g_sources) source->MixInto(g_mix);
  Limit(g_mix);
  GlideToVolume(g_mix);
  g_recorder(g_mix);
  if (g_loudspeaker == 0) return;
  SDL_QueueAudio(g_loudspeaker, g_mix.data(), static_cast<Uint32>(g_mix.size() * sizeof(float)));
}

}  // namespace Engine::SoundDevice
