/*
 * Makes sounds from short texts and measures the samples that come out: pitch by counting rises
 * through zero, a WAV round trip by comparing samples, and mistakes by the message of the
 * GameError. The last test takes the .snd files of the content folder instead and measures how
 * loud they are and how well their ends meet.
 */
#include <gmock/gmock.h>

#include "Engine/Io/Files.h"
#include "QorProtoBase/GameError.h"
#include "Support/Paths.h"
#include "sounds/Synth.h"

namespace Synth {
namespace {

using Engine::SoundClip;

SoundClip Make(const std::string& text) { return Synthesise("a.snd", text).at("a"); }

// A sine rises through zero once a cycle, so the count over one second is its pitch in hertz. The
// two channels alternate, so frame i of the first is samples[2 * i].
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
  // The fifth of 200 Hz is about 300, the dash holds it for another beat, and 1' lies an octave up
  // at 400. The 0 is a rest, and the bar line takes no time.
  const int hzBySecond[] = {200, 0, 300, 300, 400};
  for (int second = 0; second < 5; ++second)
    EXPECT_NEAR(RisesThroughZero(clip, second, second + 1), hzBySecond[second], 2);
}

TEST(Synth, AFileReadsBackAsItWasMadeWithOneChannelOrTwo) {
  for (const char* voice : {"sine", "sine pan=-.5"}) {
    const SoundClip clip = Make(std::string("sound a peak=1\n  ") + voice);
    EXPECT_THAT(SoundClip::FromWav(EncodeWav(clip))->samples,
                testing::Pointwise(testing::FloatNear(1e-4f), clip.samples));
  }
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
      // The last sample belongs to the second channel, so it is compared with that channel's
      // first, samples[1].
      EXPECT_NEAR(clip.samples.back(), clip.samples[1], 0.03f) << name;
    }
  }
}

}  // namespace
}  // namespace Synth
