/*
 * Makes sounds from short texts and measures the samples: pitch by zero crossings or by likeness
 * one period later, loudness by power, and timing by the first audible frame of a note. Mistakes
 * are checked by the message of the GameError. The last test goes through the .snd files of the
 * content folder and checks their loudness and how their ends meet.
 */
#include <gmock/gmock.h>

#include "Engine/Io/Files.h"
#include "QorProtoBase/Format.h"
#include "QorProtoBase/GameError.h"
#include "Support/Paths.h"
#include "sounds/Synth.h"

namespace Synth {
namespace {

using Engine::SoundClip;

SoundClip Make(const std::string& text) { return Synthesise("a.snd", text).at("a"); }

// Only the first of the two alternating channels is looked at. A sine rises through zero once a
// cycle, so one second gives its hertz. The caller must keep the span inside the clip, since the
// samples are read unchecked.
int RisesThroughZero(const SoundClip& clip, double from, double to) {
  int count = 0;
  for (auto i = static_cast<size_t>(from * SoundClip::kFramesPerSecond); i + 1 < to * SoundClip::kFramesPerSecond;
       ++i) {
    count += clip.samples[2 * i] < 0 && clip.samples[2 * i + 2] >= 0;
  }
  return count;
}

TEST(Synth, NotesHaveTheirPitchAndTheirTime) {
  const SoundClip clip = Make("sound a beat=1\n  sine hz=200 fall=0 \"1 0 | 5 - 1'\"");
  EXPECT_DOUBLE_EQ(clip.Seconds(), 5);
  const int hzBySecond[] = {200, 0, 300, 300, 400};
  for (int second = 0; second < 5; ++second)
    EXPECT_NEAR(RisesThroughZero(clip, second, second + 1), hzBySecond[second], 2);
}

TEST(Synth, PhrasesStandForTheirNotes) {
  const std::string plain = "sound a beat=.1\n  sine hz=300 \"1 3 0 0 1 3 1 3\"";
  const std::string named = "sound a beat=.1\n  phrase Up \"1 3\"\n  sine hz=300 \"Up 0*2 | Up*2\"";
  // Up becomes 1 3, 0*2 becomes two rests, and Up*2 becomes 1 3 1 3. The samples must be exactly
  // equal, so a phrase may change neither the timing nor the loudness of its notes.
  EXPECT_EQ(Make(plain).samples, Make(named).samples);
}

// The ear measures a string by its first round trips; one note must not drown the next.
TEST(Synth, StringsHaveTheirPitchAndAnEvenLevel) {
  std::vector<float> levels;
  for (const int hz : {110, 147, 185, 220, 294, 440, 587}) {
    // The sine starts when the string's second is over and is far louder, so the peak of the clip
    // comes from it. Otherwise each string would be scaled to the same peak, and their levels
    // could not be compared.
    const SoundClip clip =
        Make(Format("sound a peak=.01\n  pluck hz={0} for=1 fall=0\n  sine hz=1000 at=1 gain=20", hz));
    // One period of the wanted pitch, in frames. If the string has that pitch, the samples one
    // period later are nearly the same, and likeness / power comes close to 1.
    const auto period = static_cast<size_t>(std::lround(SoundClip::kFramesPerSecond / static_cast<float>(hz)));
    const size_t start = SoundClip::kFramesPerSecond / 8;
    float power = 0, likeness = 0;
    for (size_t i = start; i < start + 4000; ++i) {
      power += clip.samples[2 * i] * clip.samples[2 * i];
      likeness += clip.samples[2 * i] * clip.samples[2 * (i + period)];
    }
    EXPECT_GT(likeness / power, .9f) << hz;
    levels.push_back(10 * std::log10(power));
  }
  // The levels are in decibels, so the strongest string may have about 2.5 times the power of the
  // weakest.
  EXPECT_LT(std::ranges::max(levels) - std::ranges::min(levels), 4);
}

// Equal notes exactly on the beat sound like a machine; notes far from it sound wrong.
TEST(Synth, ABarHasItsAccentsAndStaysNearTheBeat) {
  const SoundClip clip = Make("sound a loop=1.6 beat=.2\n  sine hz=500 for=.1 fall=0 bar=4 \"1\"");
  std::vector<float> peaks, starts;
  for (size_t note = 0; note < 8; ++note) {
    // A beat of .2 seconds puts five notes in a second, and the loop of 1.6 seconds holds eight of
    // them, two bars of four. The one written note is repeated to fill it.
    const size_t first = note * SoundClip::kFramesPerSecond / 5;
    const auto at = [&](size_t frame) { return std::abs(clip.samples.at(2 * (first + frame))); };
    float peak = 0;
    for (size_t frame = 0; frame < SoundClip::kFramesPerSecond / 10; ++frame) peak = std::max(peak, at(frame));
    // A note starts at the first frame that reaches a hundredth of its peak. The search ends at
    // the peak at the latest, and at once if the note is silent.
    size_t start = 0;
    while (at(start) < .01f * peak) ++start;
    peaks.push_back(peak);
    starts.push_back(static_cast<float>(start) / SoundClip::kFramesPerSecond);
  }
  // In each bar the first beat is the loudest, the third comes next, and the third is still over
  // 1.2 times as loud as the second and the fourth.
  for (const size_t bar : {0, 4}) {
    EXPECT_GT(peaks[bar], peaks[bar + 2]);
    EXPECT_GT(peaks[bar + 2], std::max(peaks[bar + 1], peaks[bar + 3]) * 1.2f);
  }
  // No note comes 10 ms late or more, but the earliest and the latest must lie more than 2 ms
  // apart.
  EXPECT_LT(std::ranges::max(starts), .01f);
  EXPECT_GT(std::ranges::max(starts) - std::ranges::min(starts), .002f);
}

TEST(Synth, AMistakeNamesItsLine) {
  const std::pair<const char*, const char*> cases[] = {
      {"  horn", "a.snd:2: expected sine"},        {"  sine loud=1", "a.snd:2: unknown word"},
      {"  sine hz=9000", "a.snd:2: a pitch"},      {"  sine for=-1", "a.snd:2: for=-1 must not"},
      {"  sine at=1e9", "a.snd:2: a sound lasts"}, {"  sine \"8\"", "a.snd:2: not a note"},
      {"sound a", "a.snd:2: there is another"},    {"sound b peak=2", "a.snd:2: a peak"},
  };
  for (const auto& [line, message] : cases) {
    EXPECT_THAT([faulty = line] { Make(std::string("sound a\n") + faulty); },
                testing::ThrowsMessage<GameError>(testing::HasSubstr(message)));
  }
}

// A sound that ends away from where it begins cracks, whether it stops there or goes round.
TEST(Synth, TheGamesSoundsAreAudibleAndEndWithoutACrack) {
  const std::string folder = TestPaths::Content() + "/Sound/";
  for (const std::string& file : Engine::Files::List(folder)) {
    if (!file.ends_with(".snd")) continue;
    for (const auto& [name, clip] : Synthesise(file, AsText(Engine::Files::Read(folder + file)))) {
      ASSERT_GT(clip.Seconds(), 0.02) << name;
      EXPECT_GT(std::ranges::max(clip.samples), 0.05f) << name;
      EXPECT_NEAR(clip.samples.back(), clip.samples[1], 0.03f) << name;
    }
  }
}

}  // namespace
}  // namespace Synth
