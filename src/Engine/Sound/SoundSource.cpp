#include "Engine/Sound/SoundSource.h"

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
  m_nextSample = 0;
  m_playing = IsActiveAndEnabled();
  if (m_playing) SoundDevice::Add(*this);
}

void SoundSource::MixInto(std::span<float> samples) {
  if (!clip || clip->samples.empty()) return Stop();
  const float gain = Gain();
  for (float& sample : samples) {
    if (m_nextSample >= clip->samples.size()) {
      if (!loop) return Stop();
      m_nextSample = 0;
    }
    sample += clip->samples[m_nextSample++] * gain;
  }
}

void SoundSource::Skip(size_t sampleCount) {
  if (!clip || clip->samples.empty()) return Stop();
  m_nextSample += sampleCount;
  if (m_nextSample <= clip->samples.size()) return;
  if (!loop) return Stop();
  m_nextSample %= clip->samples.size();
}

float SoundSource::Gain() const {
  if (mute) return 0;
  const float distance = g_listener ? (g_listener->GetTransform().Position() - GetTransform().Position()).Length() : 0;
  const float fading = distance > fullVolumeDistance ? fullVolumeDistance / distance : 1;
  return volume * (group ? group->Gain() : 1) * Lerp(1.0f, fading, spatialBlend);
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
