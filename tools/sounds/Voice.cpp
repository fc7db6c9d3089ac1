/*
 * Turns a kind of voice and its settings into a row of samples for one tone, on a single side and
 * without attack or release, which the caller adds. Settings reads the words of a line into
 * numbers by key, and Oscillate works out the pitch from them and picks the generator. Most
 * generators add up sines whose phase is summed from sample to sample, so a moving pitch makes no
 * jump; the pluck instead feeds a short burst back into itself, and noise goes through a filter.
 * Where chance is wanted it comes from the caller's dice, so the order of the calls affects the
 * result.
 */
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

// A sine of `multiple` times the pitch, which dies away at its own pace.
struct Partial {
  float multiple;
  float strength;
  float fall = 0;  // per second
};

// From `first` to `last`, evenly for the ear.
struct Glide {
  // The factor for one frame. From 200 to 800 Hz the pitch passes 400 halfway, an octave in each
  // half. With no frames the result is useless, but then no loop uses it.
  float StepOver(size_t frames) const { return std::pow(last / first, 1 / static_cast<float>(frames)); }

  float first, last;
};

float InCents(float cents) { return std::exp2(cents / 1200); }

// What a finger that lets go of a string leaves on it: one period of a bent string, with a little of the nail.
std::vector<float> PluckedPeriod(float period, Dice& dice) {
  constexpr float kPluckedAt = .13f, kNail = .03f, kLoudness = .35f;
  std::vector<float> wave(static_cast<size_t>(std::lround(period)));
  // Partial k makes k / period turns per sample, and above half a turn it would fold back as a
  // false lower tone. The limit of 40 bounds the work for low strings.
  const int partials = static_cast<int>(std::min(40.0f, period / 2));
  for (int k = 1; k <= partials; ++k) {
    const auto number = static_cast<float>(k);
    // A partial that has a point of rest where the string is plucked is hardly stirred: for the
    // eighth, 8 * .13 is close to 1, and the sine is near zero.
    const float strength = std::sin(kTurn / 2 * number * kPluckedAt) / std::pow(number, 1.2f);
    for (size_t i = 0; i < wave.size(); ++i) {
      wave[i] += strength * std::sin(kTurn * number * static_cast<float>(i) / period);
    }
  }
  // Dividing by the root of the mean power gives each pluck the same loudness whatever the dice
  // threw. The factor for pitch is 1 at 220 Hz and about 1.27 an octave higher.
  float power = 0;
  for (float& sample : wave) {
    sample += kNail * dice.Signed();
    power += sample * sample;
  }
  // High strings die sooner, so they begin louder.
  const float scale = kLoudness * std::pow(220 * static_cast<float>(wave.size()) / kFramesPerSecond, -.35f) /
                      std::sqrt(power / static_cast<float>(wave.size()));
  for (float& sample : wave) sample *= scale;
  return wave;
}

// The period runs round the string, loses its brightness and some strength each time, and begins a little sharp.
std::vector<float> Pluck(float hz, size_t frames, Dice& dice) {
  constexpr float kSharpCents = 15, kSettleSeconds = .06f;
  const float period = kFramesPerSecond / hz;
  // 2.5 seconds at 220 Hz, twice that at 55 Hz and half of it at 880 Hz.
  const float ringSeconds = 2.5f * std::sqrt(220 / hz);
  // The loss per round that leaves a thousandth after ringSeconds. At 220 Hz there are 550 rounds
  // in that time, so each keeps about .9875.
  const float kept = std::pow(10.0f, -3 / (hz * ringSeconds));
  std::vector<float> wave = PluckedPeriod(period, dice);
  const size_t burst = wave.size();
  // Room for the whole burst even when the tone is shorter than one period; the end is cut to size
  // afterwards.
  wave.resize(std::max(frames, burst));
  for (size_t i = burst; i < wave.size(); ++i) {
    const float sharp = std::max(0.0f, 1 - static_cast<float>(i) / (kSettleSeconds * kFramesPerSecond));
    // The mean of two neighbours comes half a sample late.
    const float delay = std::max(1.0f, period / InCents(kSharpCents * sharp) - .5f);
    const auto whole = static_cast<size_t>(delay);
    // The first rounds reach back a little beyond the start of the burst, where there is silence.
    const auto past = [&](size_t back) { return back <= i ? wave[i - back] : 0; };
    const float part = delay - static_cast<float>(whole);
    // Blends two means to get a delay between whole samples. For a settled period of 100.75 the
    // delay is 100.25, so the mean of 100 and 101 back counts .75 and that of 101 and 102 back
    // counts .25, which together lie 100.75 back.
    wave[i] = kept * .5f * Engine::Lerp(past(whole) + past(whole + 1), past(whole + 1) + past(whole + 2), part);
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
    // This must use the low value just updated. With both taken from the old state, the swing
    // would grow by itself whenever the step exceeds the damping.
    band += step * (dice.Signed() - low - damping * band);
    // The power of the band grows with step / damping, so this keeps the noise about equally loud
    // as pitch and width change.
    sample = band * std::sqrt(damping / step);
    hz *= glide;
  }
  return wave;
}

std::vector<float> Tone(const std::vector<Partial>& partials, Glide pitch, float vibrato, size_t frames) {
  constexpr float kVibratoHz = 5.5f, kVibratoAfterSeconds = .25f;
  const float glide = pitch.StepOver(frames);
  std::vector<float> wave(frames);
  // Counted in double, and only the fraction goes to the sine, since a float would lose precision
  // as the turns of a long tone add up.
  double turns = 0;
  float hz = pitch.first;
  for (size_t i = 0; i < frames; ++i, hz *= glide) {
    const float time = static_cast<float>(i) / kFramesPerSecond;
    // The vibrato is absent for the first .25 seconds and then grows to its full width in a third
    // of a second.
    const float swing = vibrato * Engine::Clamp01((time - kVibratoAfterSeconds) * 3);
    turns += hz * (1 + swing * std::sin(kTurn * kVibratoHz * time)) / kFramesPerSecond;
    for (const auto& [multiple, strength, fall] : partials) {
      // Above half the sampling rate a partial would be heard as a false lower one. The test is
      // made for each sample because the pitch may glide across the limit.
      if (multiple * hz >= kFramesPerSecond / 2) continue;
      const double phase = turns * multiple;
      wave[i] += strength * (fall > 0 ? std::exp(-fall * time) : 1) *
                 std::sin(kTurn * static_cast<float>(phase - std::floor(phase)));
    }
  }
  return wave;
}

// A player finds his note from a little below, or slides there from the one before, and one hears his breath.
std::vector<float> Flute(Glide pitch, float from, float vibrato, size_t frames, Dice& dice) {
  constexpr float kFindSeconds = .07f, kBreath = .09f;
  static const std::vector<Partial> kPartials{{1, .8f}, {2, .22f}, {3, .1f}, {4, .03f}};
  // Limited to the length of the tone, so that a very short note still comes close to its pitch.
  const size_t finding = std::min(frames, static_cast<size_t>(kFindSeconds * kFramesPerSecond));
  const float glide = pitch.StepOver(frames);
  const std::vector<float> breath = Noise(pitch, /*q=*/6, frames, dice);
  std::vector<float> wave(frames);
  double turns = 0;
  float hz = pitch.first;
  for (size_t i = 0; i < frames; ++i, hz *= glide) {
    const float time = static_cast<float>(i) / kFramesPerSecond;
    const float missing = 1 - Engine::Clamp01(static_cast<float>(i) / static_cast<float>(finding));
    const float swing = vibrato * Engine::Clamp01((time - .25f) * 3) * std::sin(kTurn * 5.2f * time);
    // The ratio is whole at the start, where missing is 1, and gone when missing is 0. Coming from
    // an octave below, halfway through the exponent is .25 and the pitch is at .84 of its goal.
    turns += hz * std::pow(from / pitch.first, missing * missing) * (1 + swing) / kFramesPerSecond;
    for (const auto& [multiple, strength, fall] : kPartials) {
      const double phase = turns * multiple;
      // The louder the breath, the brighter the note.
      const float bright = multiple == 1 ? 1 : .7f + 12 * std::abs(swing);
      wave[i] += strength * bright * std::sin(kTurn * static_cast<float>(phase - std::floor(phase)));
    }
    // The breath is five times as strong at the very start as it is once the note is found.
    wave[i] += breath[i] * kBreath * (1 + 4 * missing);
  }
  return wave;
}

// Each partial sounds from two places of the rim, a hair apart, so that it beats.
std::vector<float> Bell(Glide pitch, size_t frames) {
  static const std::vector<Partial> kPartials = [] {
    constexpr float kApart = 1.0015f;
    constexpr Partial kRim[] = {{.5f, .16f, .6f}, {1, .5f, 1.1f},   {1.26f, .2f, 1.7f}, {1.5f, .12f, 2.4f},
                                {2, .25f, 3.2f},  {2.74f, .16f, 5}, {3.76f, .1f, 8}};
    std::vector<Partial> doubled;
    // At 440 Hz the two copies of the partial at 1 lie .66 Hz apart, so it swells about every 1.5
    // seconds. Their shares add up to 1 but differ, so the beat never silences it.
    for (const auto& [multiple, strength, fall] : kRim) {
      doubled.push_back({multiple, strength * .55f, fall});
      doubled.push_back({multiple * kApart, strength * .45f, fall});
    }
    return doubled;
  }();
  return Tone(kPartials, pitch, 0, frames);
}

// A skin that is hit sounds higher while it is stretched; the stick's knock comes first. A phone has little below 300
// Hz, so the upper partials must carry the beat.
std::vector<float> Drum(float hz, size_t frames, Dice& dice) {
  constexpr float kStretchedCents = 500;
  static const std::vector<Partial> kPartials{{1, .6f, 7},       {1.59f, .4f, 11}, {2.14f, .3f, 14},
                                              {2.65f, .25f, 16}, {3.6f, .25f, 18}, {4.9f, .2f, 20}};
  // At 60 Hz the knock runs from 840 down to 300 Hz, though it has mostly died away before it gets
  // there.
  const std::vector<float> knock = Noise({hz * 14, hz * 5}, /*q=*/1.5f, frames, dice);
  std::vector<float> wave(frames);
  double turns = 0;
  for (size_t i = 0; i < frames; ++i) {
    const float time = static_cast<float>(i) / kFramesPerSecond;
    // The pitch begins 500 cents up, about a third higher in Hz, and after .1 seconds only 25
    // cents are left.
    turns += hz * InCents(kStretchedCents * std::exp(-time * 30)) / kFramesPerSecond;
    for (const auto& [multiple, strength, fall] : kPartials) {
      const double phase = turns * multiple;
      wave[i] += strength * std::exp(-fall * time) * std::sin(kTurn * static_cast<float>(phase - std::floor(phase)));
    }
    // After .05 seconds e^-3, or 5 percent, of the knock remains.
    wave[i] += knock[i] * .6f * std::exp(-time * 60);
  }
  return wave;
}

}  // namespace

Settings::Settings(std::span<const std::string> words, std::string_view keys) {
  const std::vector<std::string> known = Split(keys, ' ');
  for (const std::string& word : words) {
    const auto [key, value] = Engine::SplitKeyValue(word);
    // The notes have no key, so they must be taken before the test for known keys, which would
    // refuse them.
    if (word.starts_with('"')) {
      notes = Engine::Unquote(word);
      continue;
    }
    // The keys differ between callers, and a misspelt one is refused here where it would otherwise
    // silently leave the default.
    if (value.empty() || std::ranges::count(known, key) == 0) throw GameError("unknown word " + word);
    const std::vector<float>& numbers = m_values[std::string(key)] = Engine::ReadNumbers(value);
    if (key != "pan" && std::ranges::min(numbers) < 0) throw GameError(word + " must not be negative");
  }
}

float Settings::First(const std::string& key, float otherwise) const {
  return m_values.contains(key) ? m_values.at(key).front() : otherwise;
}

// With two numbers under a key, First and Last are the ends of a glide. A single number is both,
// which gives a steady pitch.
float Settings::Last(const std::string& key, float otherwise) const {
  return m_values.contains(key) ? m_values.at(key).back() : otherwise;
}

std::vector<float> Oscillate(const std::string& kind, const Settings& voice, Note note, size_t frames, Dice& dice) {
  static const std::map<std::string, std::vector<Partial>> kTones{
      {"sine", {{1, 1}}}, {"reed", {{1, .5f}, {2, .3f}, {3, .25f}, {4, .15f}, {5, .12f}, {7, .06f}}}};
  // The note scales both ends, so a voice that glides keeps the same interval on every note.
  const Glide hz{voice.First("hz", 440) * note.pitch, voice.Last("hz", 440) * note.pitch};
  // Tested before any generator runs, as they divide by the pitch and take its ratio.
  if (std::min(hz.first, hz.last) < 20 || std::max(hz.first, hz.last) > 7000) {
    throw GameError("a pitch lies from 20 to 7000 Hz");
  }
  // A pluck and a drum take only the first pitch, as each bends it in its own way.
  if (kind == "pluck") return Pluck(hz.first, frames, dice);
  if (kind == "noise") return Noise(hz, voice.First("q", 1), frames, dice);
  if (kind == "bell") return Bell(hz, frames);
  if (kind == "drum") return Drum(hz.first, frames, dice);
  if (kind == "flute") {
    // Dividing by the note's own factor gives the base pitch back, and the former note's factor
    // then gives the pitch to slide from: 660 Hz at 1.5 after a note at 1 starts from 440. A note
    // that isn't joined starts 40 cents low.
    const float from = note.joinedFrom ? hz.first * *note.joinedFrom / note.pitch : hz.first * InCents(-40);
    return Flute(hz, from, voice.First("vibrato", 0), frames, dice);
  }
  if (!kTones.contains(kind)) throw GameError("expected sine, flute, reed, bell, drum, pluck or noise, not " + kind);
  return Tone(kTones.at(kind), hz, voice.First("vibrato", 0), frames);
}

}  // namespace Synth
