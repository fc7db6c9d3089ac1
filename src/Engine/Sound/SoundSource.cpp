/*
 * Adds a clip's sound to a shared buffer, stretch by stretch, with a gain for each ear. Play sets
 * the start and picks the way: plain samples are read in place, a packed tune through a reader
 * opened for this source. From then on MixInto, or Skip for a stretch that isn't heard, moves
 * m_nextFrame on and stops the source at the clip's end unless it loops. The listener that was
 * enabled last serves all sources through one global reference.
 */
#include "Engine/Sound/SoundSource.h"

#include <algorithm>

#include "Engine/Math/Blend.h"
#include "Engine/Scene/Fields.h"
#include "Engine/Scene/Transform.h"
#include "Engine/Sound/SoundDevice.h"

namespace Engine {
namespace {
Ref<SoundListener> g_listener;
}

void SoundListener::OnEnabled() { g_listener = this; }

void SoundSource::Play() {
  m_nextFrame = 0;
  m_gains.reset();
  m_readerIsBehind = false;
  const bool isTune = clip && !clip->packed.IsEmpty();
  m_reader = isTune ? clip->OpenTune() : nullptr;
  // A tune that can't be opened doesn't start. A source without a clip does, and its first MixInto
  // or Skip stops it.
  m_playing = IsActiveAndEnabled() && (m_reader || !isTune);
  if (m_playing) SoundDevice::Add(*this);
}

void SoundSource::MixInto(std::span<float> samples) {
  if (!clip || clip->Frames() == 0) return Stop();
  // Returns before the position or the gains are touched, so the clip isn't cut short by the wait.
  if (clip->IsBeingDecoded()) return;
  const Gains gains = GainsNow();
  // The first stretch after Play has no gains to come from, so it starts at its full gain instead
  // of gliding in.
  const Glide glide = {m_gains.value_or(gains), gains, samples.size()};
  m_gains = gains;
  if (!(m_reader ? MixPacked(samples, glide) : MixSamples(samples, glide))) Stop();
}

SoundSource::Gains SoundSource::Glide::At(size_t sample) const {
  const float share = static_cast<float>(sample) / static_cast<float>(sampleCount);
  return {Lerp(from.left, to.left, share), Lerp(from.right, to.right, share)};
}

bool SoundSource::MixSamples(std::span<float> samples, const Glide& glide) {
  const size_t frames = clip->Frames();
  for (size_t i = 0; i + 1 < samples.size(); i += SoundClip::kChannels) {
    if (m_nextFrame >= frames) {
      if (!loop) return false;
      m_nextFrame = 0;
    }
    const float* now = &clip->samples[m_nextFrame++ * SoundClip::kChannels];
    const Gains gains = glide.At(i);
    samples[i] += now[0] * gains.left;
    samples[i + 1] += now[1] * gains.right;
  }
  return true;
}

bool SoundSource::MixPacked(std::span<float> samples, const Glide& glide) {
  static std::vector<float> piece;
  // Skip moves the count alone; the reader catches up here with one seek, however many stretches
  // were skipped.
  if (std::exchange(m_readerIsBehind, false)) m_reader->GoTo(m_nextFrame);
  size_t mixed = 0;
  while (mixed < samples.size()) {
    piece.resize(samples.size() - mixed);
    const size_t read = m_reader->Read(piece);
    for (size_t i = 0; i + 1 < read; i += SoundClip::kChannels) {
      const Gains gains = glide.At(mixed + i);
      samples[mixed + i] += piece[i] * gains.left;
      samples[mixed + i + 1] += piece[i + 1] * gains.right;
    }
    mixed += read;
    m_nextFrame += read / SoundClip::kChannels;
    if (mixed == samples.size()) break;
    // A sound that begins with its end would go round for ever.
    if (!loop || m_nextFrame == 0) return false;
    m_nextFrame = 0;
    m_reader->GoTo(0);
  }
  return true;
}

void SoundSource::Skip(size_t sampleCount) {
  if (!clip || clip->Frames() == 0) return Stop();
  const size_t frames = clip->Frames();
  m_nextFrame += sampleCount / SoundClip::kChannels;
  if (m_nextFrame >= frames) {
    if (!loop) return Stop();
    // With 100 frames, a source at 90 that skips 40 samples, which are 20 frames, goes on at 10.
    m_nextFrame %= frames;
  }
  m_readerIsBehind = true;
}

SoundSource::Gains SoundSource::GainsNow() const {
  // Nothing is heard from one side alone.
  constexpr float kWidth = 5, kFurthestSide = .6f;
  if (mute) return {0, 0};
  // Without a listener the way is zero, so the sound is neither faded nor moved to a side.
  const Vector3 way = g_listener ? GetTransform().Position() - g_listener->GetTransform().Position() : Vector3{};
  const float distance = way.Length();
  // With a full volume distance of 10, a sound 20 away fades to .5; at a spatialBlend of .5 that
  // makes .75.
  const float fading = distance > fullVolumeDistance ? fullVolumeDistance / distance : 1;
  const float gain = volume * (group ? group->Gain() : 1) * Lerp(1.0f, fading, spatialBlend);
  // Sides go by the world's x axis, whichever way the listener faces. At 5 or more to the right,
  // fully spatial, side is .6: the left ear gets .4 of the gain and the right ear all of it.
  const float side = std::clamp(way.x / kWidth, -1.0f, 1.0f) * kFurthestSide * spatialBlend;
  return {gain * std::min(1 - side, 1.0f), gain * std::min(1 + side, 1.0f)};
}

void SoundSource::ListFields(Fields& fields) {
  fields("clip", clip);
  fields("group", group);
  fields("volume", volume);
  fields("mute", mute);
  fields("loop", loop);
  fields("spatialBlend", spatialBlend);
  fields("fullVolumeDistance", fullVolumeDistance);
}

}  // namespace Engine
