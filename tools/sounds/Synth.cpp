/*
 * Reads the text line by line: an unindented line opens a sound, and the indented ones below it
 * add phrases and voices to it. A voice becomes one tone or a line of notes, and each tone is
 * shaped and added at its place to a buffer that holds two samples per frame, one for each side.
 * When the text is read, each sound gets its echo, has its loop closed and is scaled to its peak,
 * in this order. A mistake on a line is thrown again with file and line number.
 */
#include "sounds/Synth.h"

#include <algorithm>
#include <optional>

#include "Engine/Math/Blend.h"
#include "Engine/Template/SourceText.h"
#include "QorProtoBase/GameError.h"
#include "QorProtoBase/Text.h"
#include "sounds/Voice.h"

namespace Synth {
namespace {

using Engine::Clamp01;
using Engine::SoundClip;

constexpr float kLongestSeconds = 120;
// The level divides by the attack, so it must not be zero, and a tone that begins at full strength
// would click.
constexpr float kShortestAttackSeconds = .002f;
constexpr float kReleaseSeconds = .02f;
constexpr size_t kEchoes = 3;

// The limit is tested before the conversion, so a slip in the text can't ask for a huge buffer.
size_t FramesIn(float seconds) {
  if (seconds > kLongestSeconds) throw GameError("a sound lasts two minutes at most");
  return static_cast<size_t>(seconds * SoundClip::kFramesPerSecond);
}

// 1 to 7 of the major scale; each ' is an octave up and each , an octave down.
float PitchOf(const std::string& note) {
  constexpr float kSemitones[] = {0, 2, 4, 5, 7, 9, 11};
  // An empty note fails here as well, since its first character reads as zero. Rests and ties are
  // no notes either, and the caller must sort them out before.
  if (note[0] < '1' || note[0] > '7' || note.find_first_not_of("',", 1) != note.npos) {
    throw GameError("not a note: " + note);
  }
  const auto octaves = static_cast<float>(std::ranges::count(note, '\'') - std::ranges::count(note, ','));
  // A factor on the voice's base pitch. For 5' it is 7 / 12 + 1 octaves, which makes about 3 times
  // the base.
  return std::exp2(kSemitones[note[0] - '1'] / 12 + octaves);
}

struct Touch {
  float lateSeconds = 0, strength = 1;
};

// A hand leans on the first note of a bar and on the middle one, and is never quite on time.
Touch TouchByHand(size_t place, size_t notesInBar, Engine::Dice& dice) {
  constexpr float kLatestSeconds = .008f;
  // In a bar of 8, place 0 gets 2 decibels, place 4 gets 1, places 2 and 6 get -1, and the odd
  // ones -2 less a throw of the dice. A bar of 3 has no middle note.
  const float weak = place % 2 == 0 ? -1 : -2 - dice.Share();
  const float decibels = place == 0 ? 2 : 2 * place == notesInBar ? 1 : weak;
  return {kLatestSeconds * dice.Share(), std::pow(10.0f, decibels / 20)};
}

class Recording {
 public:
  explicit Recording(std::span<const std::string> words)
      : m_head(words, "peak loop beat echo"),
        m_loopFrames(FramesIn(m_head.First("loop", 0))),
        m_echoFrames(FramesIn(m_head.First("echo", 0))) {
    if (m_head.First("peak", 0) > 1) throw GameError("a peak above 1 would be cut off");
  }

  void AddVoice(const std::string& kind, std::span<const std::string> words) {
    const Settings voice(words, "hz at for attack fall gain pan vibrato q beat bar");
    const std::vector<std::string> notes = Unfold(voice.notes);
    // Without notes the voice is a single tone at its own pitch.
    if (notes.empty()) return AddTone(kind, voice, {}, voice.First("at", 0), voice.First("for", .3f));

    const float beat = voice.First("beat", m_head.First("beat", .25f));
    // The beat is a divisor in the next step, and a tiny one would make an enormous count of
    // notes.
    if (beat < .001f) throw GameError("the beat is too short");
    // A short line repeats until the loop is full.
    const size_t count = std::max(notes.size(), static_cast<size_t>(std::lround(m_head.First("loop", 0) / beat)));
    const auto notesInBar = static_cast<size_t>(voice.First("bar", 0));
    std::optional<float> before;
    // A loop of 4 seconds with a beat of .25 has 16 places, so a line of 6 notes sounds twice and
    // then its first 4 once more.
    for (size_t i = 0; i < count; ++i) {
      const std::string& note = notes[i % notes.size()];
      // A rest breaks the line, so the next note doesn't slide from the one before it. A tie
      // leaves the link alone, as its note already counts it in its length.
      if (note == "0") before.reset();
      if (note == "-" || note == "0") continue;
      // A note lasts through the ties after it: 3 - - takes three beats. The count runs on into
      // the repeat, so a tie at the start of the line lengthens the last note of the round before.
      size_t beats = 1;
      while (i + beats < count && notes[(i + beats) % notes.size()] == "-") ++beats;
      const float pitch = PitchOf(note);
      const Touch touch = notesInBar > 0 ? TouchByHand(i % notesInBar, notesInBar, m_dice) : Touch{};
      AddTone(kind, voice, {pitch, before}, voice.First("at", 0) + static_cast<float>(i) * beat + touch.lateSeconds,
              voice.First("for", static_cast<float>(beats) * beat), touch.strength);
      before = pitch;
    }
  }

  // A name for notes that voices repeat.
  void AddPhrase(const std::string& name, const std::string& notes) {
    // The capital keeps a phrase from taking the name of a note, a rest, a tie or a bar line.
    if (name[0] < 'A' || name[0] > 'Z') throw GameError("a phrase begins with a capital: " + name);
    // Unfolded at once, a phrase may use those defined above it, and can't contain itself.
    m_phrases[name] = Unfold(notes);
  }

  SoundClip Finish() && {
    // The echo must come before the loop is closed, so that its tail wraps round too.
    AddEcho();
    // What rings past the end of a loop sounds at its start, so that it has no seam.
    if (const size_t end = 2 * m_loopFrames) {
      // The end is even, so the remainder keeps each sample on its side. With an end of 8, sample
      // 11 is added to sample 3.
      for (size_t i = end; i < m_samples.size(); ++i) m_samples[i % end] += m_samples[i];
      m_samples.resize(end);
    }
    // Starting above zero keeps a silent sound from dividing by zero.
    float peak = 1e-6f;
    for (const float sample : m_samples) peak = std::max(peak, std::abs(sample));
    const float gain = m_head.First("peak", .5f) / peak;
    for (float& sample : m_samples) sample *= gain;
    return {std::move(m_samples)};
  }

 private:
  // Phrases stand for their notes, and "x*3" for three times x.
  std::vector<std::string> Unfold(const std::string& text) const {
    std::vector<std::string> notes;
    for (const std::string& word : Split(text, ' ')) {
      if (word.empty() || word == "|") continue;
      const size_t star = word.find('*');
      const std::string name = word.substr(0, star);
      const float times = star == word.npos ? 1 : Engine::ReadNumbers(word.substr(star + 1)).front();
      if (times < 1 || times > 256) throw GameError("repeat from 1 to 256 times: " + word);
      // A word that names no phrase passes unchanged, and is only judged when PitchOf reads it.
      // With A as 1 2, the word A*2 gives 1 2 1 2.
      const auto phrase = m_phrases.find(name);
      const std::vector<std::string> part = phrase == m_phrases.end() ? std::vector{name} : phrase->second;
      for (int i = 0; i < static_cast<int>(times); ++i) notes.insert(notes.end(), part.begin(), part.end());
    }
    return notes;
  }

  void AddTone(const std::string& kind, const Settings& voice, Note note, float start, float seconds,
               float strength = 1) {
    const std::vector<float> wave = Oscillate(kind, voice, note, FramesIn(seconds), m_dice);
    const size_t first = 2 * FramesIn(start);
    // The buffer only grows, as a later voice may well end before an earlier one.
    m_samples.resize(std::max(m_samples.size(), first + 2 * wave.size()));
    const float attack = std::max(voice.First("attack", 0), kShortestAttackSeconds), fall = voice.First("fall", 4);
    const float gain = strength * voice.First("gain", 1), pan = voice.First("pan", 0);
    for (size_t i = 0; i < wave.size(); ++i) {
      const float time = static_cast<float>(i) / SoundClip::kFramesPerSecond;
      // The fall is measured over the length of the tone and not per second: at the default of 4 a
      // tone has sunk to about e^-4, or 2 percent, at its end. The last .02 seconds then lead it
      // down to zero without a click.
      const float level = gain * Clamp01(time / attack) * Clamp01((seconds - time) / kReleaseSeconds) *
                          std::exp(-fall * std::max(0.0f, time - attack) / seconds);
      m_samples[first + 2 * i] += wave[i] * level * (1 - pan);
      m_samples[first + 2 * i + 1] += wave[i] * level * (1 + pan);
    }
  }

  // Every other repeat comes from the other side.
  void AddEcho() {
    if (m_echoFrames == 0) return;
    // The repeats are taken from this copy. Read from the growing buffer, they would echo one
    // another.
    const std::vector<float> dry = m_samples;
    m_samples.resize(dry.size() + kEchoes * 2 * m_echoFrames);
    float strength = 1;
    for (size_t repeat = 1; repeat <= kEchoes; ++repeat) {
      // With .3 and .5 as the numbers of the echo, repeats come .3, .6 and .9 seconds later with
      // strengths .5, .25 and .125.
      strength *= m_head.Last("echo", 0);
      const size_t delay = repeat * 2 * m_echoFrames;
      // The delay is even, so flipping the lowest bit on odd repeats swaps the two sides of a
      // frame and stays within the buffer.
      for (size_t i = 0; i < dry.size(); ++i) m_samples[(i + delay) ^ (repeat & 1)] += dry[i] * strength;
    }
  }

  // Must stay ahead of the two counts, whose initialisers read it; members are initialised in the
  // order of declaration.
  Settings m_head;
  size_t m_loopFrames, m_echoFrames;
  std::map<std::string, std::vector<std::string>> m_phrases;
  std::vector<float> m_samples;
  // Each sound has dice of its own with the same seed, so a change to one sound leaves the others
  // as they were.
  Engine::Dice m_dice{1};
};

}  // namespace

std::map<std::string, SoundClip> Synthesise(std::string_view fileName, std::string_view text) {
  std::map<std::string, Recording> recordings;
  // Stays valid while more sounds are added, because a map doesn't move its elements.
  Recording* current = nullptr;
  for (const Engine::SourceLine& line : Engine::ReadSourceLines(text)) {
    const std::span<const std::string> words = line.words;
    try {
      if (line.indentation > 0 && current && words[0] == "phrase" && words.size() == 3) {
        current->AddPhrase(words[1], Engine::Unquote(words[2]));
        continue;
      }
      if (line.indentation > 0 && current) {
        current->AddVoice(words[0], words.subspan(1));
        continue;
      }
      if (line.indentation > 0 || words[0] != "sound" || words.size() < 2) throw GameError("expected: sound NAME");
      const auto [added, isNew] = recordings.try_emplace(words[1], words.subspan(2));
      if (!isNew) throw GameError("there is another sound " + words[1]);
      current = &added->second;
    } catch (const GameError& error) {
      throw GameError(Engine::DescribeMistake(fileName, line.number, error.what()));
    }
  }
  std::map<std::string, SoundClip> sounds;
  for (auto& [name, recording] : recordings) sounds[name] = std::move(recording).Finish();
  return sounds;
}

}  // namespace Synth
