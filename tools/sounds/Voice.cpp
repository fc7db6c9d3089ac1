#include "sounds/Voice.h"

#include <algorithm>
#include <numbers>

#include "Engine/Math/Blend.h"
#include "Engine/Sound/SoundClip.h"
#include "Engine/Template/SourceText.h"
#include "QorProtoBase/GameError.h"
#include "QorProtoBase/Text.h"

namespace Synth {
namespace {

using Engine::Dice;

constexpr float kFramesPerSecond = Engine::SoundClip::kFramesPerSecond;
constexpr float kTurn = 2 * std::numbers::pi_v<float>;

struct Partial {
  float multiple;
  float strength;
};

// From `first` to `last`, evenly for the ear.
struct Glide {
  float StepOver(size_t frames) const { return std::pow(last / first, 1 / static_cast<float>(frames)); }

  float first, last;
};

// A burst of noise that runs round a string and loses its brightness.
std::vector<float> Pluck(float hz, size_t frames, Dice& dice) {
  const float period = kFramesPerSecond / hz - .5f;
  const auto whole = static_cast<size_t>(period);
  const size_t burst = whole + 2;
  std::vector<float> wave(std::max(frames, burst));
  float soft = 0, sum = 0;
  for (size_t i = 0; i < burst; ++i) {
    soft += (dice.Signed() * 2 - soft) * .13f;
    wave[i] = soft;
    sum += soft;
  }
  for (size_t i = 0; i < burst; ++i) wave[i] -= sum / static_cast<float>(burst);
  for (size_t i = burst; i < frames; ++i) {
    const float* past = &wave[i - whole];
    wave[i] = Engine::Lerp(past[0] + past[-1], past[-1] + past[-2], period - static_cast<float>(whole)) * .499f;
  }
  wave.resize(frames);
  return wave;
}

// What passes a band about the pitch; the higher `q`, the narrower.
std::vector<float> Noise(Glide pitch, float q, size_t frames, Dice& dice) {
  const float damping = 1 / std::max(q, 1.0f), glide = pitch.StepOver(frames);
  std::vector<float> wave(frames);
  float hz = pitch.first, low = 0, band = 0;
  for (float& sample : wave) {
    const float step = kTurn * hz / kFramesPerSecond;
    low += step * band;
    band += step * (dice.Signed() - low - damping * band);
    sample = band * std::sqrt(damping / step);
    hz *= glide;
  }
  return wave;
}

std::vector<float> Tone(const std::vector<Partial>& partials, Glide pitch, float vibrato, size_t frames) {
  constexpr float kVibratoHz = 5.5f;
  const float glide = pitch.StepOver(frames);
  std::vector<float> wave(frames);
  double turns = 0;
  float hz = pitch.first;
  for (size_t i = 0; i < frames; ++i, hz *= glide) {
    const float time = static_cast<float>(i) / kFramesPerSecond;
    turns += hz * (1 + vibrato * std::min(1.0f, time * 3) * std::sin(kTurn * kVibratoHz * time)) / kFramesPerSecond;
    for (const auto& [multiple, strength] : partials) {
      if (multiple * hz >= kFramesPerSecond / 2) continue;
      const double phase = turns * multiple;
      wave[i] += strength * std::sin(kTurn * static_cast<float>(phase - std::floor(phase)));
    }
  }
  return wave;
}

}  // namespace

Settings::Settings(std::span<const std::string> words, std::string_view keys) {
  const std::vector<std::string> known = Split(keys, ' ');
  for (const std::string& word : words) {
    const auto [key, value] = Engine::SplitKeyValue(word);
    if (word.starts_with('"')) {
      notes = Engine::Unquote(word);
      continue;
    }
    if (value.empty() || std::ranges::count(known, key) == 0) throw GameError("unknown word " + word);
    const std::vector<float>& numbers = m_values[std::string(key)] = Engine::ReadNumbers(value);
    if (key != "pan" && std::ranges::min(numbers) < 0) throw GameError(word + " must not be negative");
  }
}

float Settings::First(const std::string& key, float otherwise) const {
  return m_values.contains(key) ? m_values.at(key).front() : otherwise;
}

float Settings::Last(const std::string& key, float otherwise) const {
  return m_values.contains(key) ? m_values.at(key).back() : otherwise;
}

std::vector<float> Oscillate(const std::string& kind, const Settings& voice, float pitch, size_t frames, Dice& dice) {
  static const std::map<std::string, std::vector<Partial>> kTones{
      {"sine", {{1, 1}}},
      {"flute", {{1, .8f}, {2, .22f}, {3, .1f}}},
      {"reed", {{1, .5f}, {2, .3f}, {3, .25f}, {4, .15f}, {5, .12f}, {7, .06f}}},
      {"bell", {{1, .6f}, {2.01f, .25f}, {2.76f, .22f}, {5.4f, .08f}}}};
  const Glide hz{voice.First("hz", 440) * pitch, voice.Last("hz", 440) * pitch};
  if (std::min(hz.first, hz.last) < 20 || std::max(hz.first, hz.last) > 7000) {
    throw GameError("a pitch lies from 20 to 7000 Hz");
  }
  if (kind == "pluck") return Pluck(hz.first, frames, dice);
  if (kind == "noise") return Noise(hz, voice.First("q", 1), frames, dice);
  if (!kTones.contains(kind)) throw GameError("expected sine, flute, reed, bell, pluck or noise, not " + kind);
  return Tone(kTones.at(kind), hz, voice.First("vibrato", 0), frames);
}

}  // namespace Synth
