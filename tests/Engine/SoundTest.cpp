/*
 * Plays short generated clips through scene objects and checks the mixed samples, the moment a
 * clip ends and how the output device opens and recovers. The mixing tests call MixInto on a
 * source directly, while the device tests step frames and let the engine feed the sound. A packed
 * clip goes through two stages: background work decodes it, and its samples arrive once the main
 * queue is drained. The SDL variables and the background runner belong to the whole process, so
 * the driver is chosen before the device opens and the runner before a clip is made.
 */
#include <fcntl.h>
#include <gmock/gmock.h>
#include <signal.h>
#include <stdlib.h>
#include <sys/stat.h>
#include <unistd.h>

#include <chrono>
#include <thread>

#include "Engine/Frame/Clock.h"
#include "Engine/Frame/Frame.h"
#include "Engine/Frame/MainQueue.h"
#include "Engine/Io/Background.h"
#include "Engine/Io/Files.h"
#include "Engine/Scene/SceneObject.h"
#include "Engine/Sound/SoundDevice.h"
#include "Engine/Sound/SoundSource.h"
#include "Engine/Sound/VorbisSound.h"
#include "QorProtoBase/Text.h"
#include "Support/TempFolder.h"

namespace Engine {
namespace {

// The samples are interleaved stereo at a steady 0.8, so a mix yields 0.8 times whatever volumes
// apply. The source belongs to its scene object; callers hold a mere reference.
SoundSource& PlayOneSecond() {
  SoundSource& source = SceneObject::Create("speaker").Add<SoundSource>();
  source.clip = std::make_shared<SoundClip>(SoundClip{std::vector(2 * SoundClip::kFramesPerSecond, 0.8f)});
  source.Play();
  return source;
}

TEST(Sound, TheSilentDeviceEndsClipsAlsoWhileTheGameIsPaused) {
  Clock::SetScale(0);
  const SoundSource& once = PlayOneSecond();
  SoundSource& looping = PlayOneSecond();
  looping.loop = true;
  // Game time stands still at scale 0, yet the clips have run 0.9 s after this step and 1.1 s
  // after the next, which is past their one second.
  Frame::Step(0.9);
  EXPECT_TRUE(once.IsPlaying());
  Frame::Step(0.2);
  EXPECT_FALSE(once.IsPlaying());
  EXPECT_TRUE(looping.IsPlaying());
}

// The library gives the thread that feeds it a small stack, where everything that each thread keeps must fit too.
TEST(Sound, TheLoudspeakerOpens) {
  setenv("SDL_AUDIODRIVER", "dummy", /*overwrite=*/1);
  EXPECT_TRUE(SoundDevice::Open());
}

TEST(Sound, SlowPicturesDoNotTearTheSoundApart) {
  constexpr double kSecondsOfPicture = 0.08;
  setenv("SDL_AUDIODRIVER", "dummy", /*overwrite=*/1);
  ASSERT_TRUE(SoundDevice::Open());
  size_t queued = 0;
  // The recorder holds a reference to the local counter, so it has to be taken off again before
  // the test returns.
  SoundDevice::SetRecorder([&queued](std::span<const float> samples) { queued += samples.size(); });
  for (int picture = 0; picture < 50; ++picture) Frame::Step(kSecondsOfPicture);
  SoundDevice::SetRecorder(nullptr);
  // The bound is 0.12 s of stereo sound: one and a half pictures of 0.08 s, more than a supply of
  // just one picture would give.
  EXPECT_GT(queued, 1.5 * kSecondsOfPicture * SoundClip::kFramesPerSecond * SoundClip::kChannels);
}

// Writing into a pipe that nobody reads any more ends that device, as a sound server does that stops.
TEST(Sound, ALostLoudspeakerIsReplaced) {
  const TempFolder folder;
  const std::string pipe = folder.Path("pipe");
  const std::string played = folder.Path("played");
  signal(SIGPIPE, SIG_IGN);
  ASSERT_EQ(mkfifo(pipe.c_str(), 0600), 0);
  // Opening a pipe for writing waits for a reader, so one is opened first, without blocking. Once
  // it is closed, writes fail, and with SIGPIPE ignored that is an error instead of the end of the
  // process.
  const int reader = open(pipe.c_str(), O_RDONLY | O_NONBLOCK);
  setenv("SDL_AUDIODRIVER", "disk", /*overwrite=*/1);
  setenv("SDL_DISKAUDIOFILE", pipe.c_str(), /*overwrite=*/1);
  ASSERT_TRUE(SoundDevice::Open());
  close(reader);
  // The new path is set after the first device has opened on the pipe, so this file can appear
  // only if a device is opened again.
  setenv("SDL_DISKAUDIOFILE", played.c_str(), /*overwrite=*/1);
  PlayOneSecond().loop = true;
  // The pause gives the audio thread real time to hit the error, as stepped time costs it none;
  // the count bounds the wait at 200 frames.
  for (int frame = 0; frame < 200 && !Files::Exists(played); ++frame) {
    Frame::Step(0.05);
    std::this_thread::sleep_for(std::chrono::milliseconds(10));
  }
  EXPECT_TRUE(Files::Exists(played));
}

TEST(Sound, AGroupScalesTheGroupsBelowIt) {
  const Mixer mixer(std::vector<std::string>{"Scene/Skill", "Scene/SkillVoice"});
  // The parent counts as a match beside its two children. Matching goes by whole path parts, since
  // Scene/Skill does not find Scene/SkillVoice below.
  ASSERT_EQ(mixer.FindMatchingGroups("Scene").size(), 3u);
  ASSERT_EQ(mixer.FindMatchingGroups("Scene/Skill").size(), 1u);
  mixer.FindMatchingGroups("Scene").front()->volume = 0.5f;
  SoundSource& source = PlayOneSecond();
  source.group = mixer.FindMatchingGroups("Scene/Skill").front();
  float samples[2] = {};
  source.MixInto(samples);
  // The sample 0.8 times the parent's volume 0.5 gives 0.4, although the source plays in the child
  // group.
  EXPECT_FLOAT_EQ(samples[1], 0.4f);
}

TEST(Sound, AVolumeThatChangesBetweenFramesGlidesWithoutAClick) {
  SoundSource& source = PlayOneSecond();
  std::vector<float> heard(2000);
  source.MixInto(std::span(heard).first(1000));
  source.volume = 0.5f;
  source.MixInto(std::span(heard).last(1000));
  float greatestStep = 0;
  // Neighbours of one channel lie two samples apart. A fall from 0.8 to 0.4 at once would be a
  // step of 0.4; spread over the 500 frames of the second call it is 0.0008 a frame.
  for (size_t i = 2; i < heard.size(); ++i) greatestStep = std::max(greatestStep, std::abs(heard[i] - heard[i - 2]));
  EXPECT_LT(greatestStep, 0.002f);
  EXPECT_NEAR(heard.back(), 0.4f, 0.002f);
}

// A tone of so many seconds, louder on the left.
SoundClip Tone(int seconds) {
  SoundClip clip;
  for (int i = 0; i < seconds * SoundClip::kFramesPerSecond; ++i) {
    const float wave = std::sin(static_cast<float>(i) * 0.05f);
    clip.samples.insert(clip.samples.end(), {wave * 0.6f, wave * 0.3f});
  }
  return clip;
}

// The work runs inside the call that hands it over, so no test has to wait for a thread. Its
// result still comes in through MainQueue::Drain.
void DecodeInline() {
  Background::RunInline([](const Background::Work& work) { work(); });
}

TEST(Sound, PackedSoundsPlayAsTheyWereAlsoRoundTheirEnd) {
  DecodeInline();
  for (const int seconds : {1, 6}) {  // a tune is decoded while it plays
    const SoundClip original = Tone(seconds);
    SoundSource& source = SceneObject::Create("speaker").Add<SoundSource>();
    source.clip = SoundClip::FromVorbis(EncodeVorbis(original));
    ASSERT_TRUE(source.clip);
    MainQueue::Drain();
    ASSERT_EQ(source.clip->Frames(), original.Frames());
    source.loop = true;
    source.Play();
    // Playing starts 1000 samples before the end, so heard[500] is the original's sample 500 from
    // the end, and heard[1500] is its sample 500 after the loop. Odd and even places cover both
    // channels, and the tolerance allows for lossy packing.
    source.Skip(original.samples.size() - 1000);
    std::vector<float> heard(2000);
    source.MixInto(heard);
    for (const size_t i : {100, 101, 500, 501, 1500, 1501}) {
      EXPECT_NEAR(heard[i], original.samples[(original.samples.size() - 1000 + i) % original.samples.size()], 0.06f)
          << seconds << " s, sample " << i;
    }
  }
  EXPECT_FALSE(SoundClip::FromVorbis(ToBytes("no sound")));
}

TEST(Sound, WhoPlaysASoundBeforeItIsDecodedHearsItWhole) {
  DecodeInline();
  const SoundClip original = Tone(1);
  SoundSource& source = SceneObject::Create("speaker").Add<SoundSource>();
  source.clip = SoundClip::FromVorbis(EncodeVorbis(original));
  EXPECT_EQ(source.clip->Frames(), original.Frames());
  source.Play();
  std::vector<float> heard(2000);
  source.MixInto(heard);
  // Before the queue is drained the source gives silence and keeps its place, so the next mix
  // starts at sample 0. The length is known even earlier.
  EXPECT_THAT(heard, testing::Each(0));
  EXPECT_TRUE(source.IsPlaying());
  MainQueue::Drain();
  source.MixInto(heard);
  for (const size_t i : {100, 101, 500, 501}) EXPECT_NEAR(heard[i], original.samples[i], 0.06f) << i;
}

// The head, which tells the size of the pieces, is all that a flipped bit of it leaves unreadable.
TEST(Sound, ADamagedSoundIsSilentAndEnds) {
  DecodeInline();
  for (const int seconds : {1, 6}) {
    Bytes file = EncodeVorbis(Tone(seconds));
    constexpr size_t kPieceSizesPlace = 56;
    file[kPieceSizesPlace] ^= 0x40;
    SoundSource& source = SceneObject::Create("speaker").Add<SoundSource>();
    source.clip = SoundClip::FromVorbis(file);
    ASSERT_TRUE(source.clip);
    MainQueue::Drain();
    // A looping source does not stop at the end of its clip, so stopping here shows that the
    // damage ended it.
    source.loop = true;
    source.Play();
    std::vector<float> heard(2000);
    if (source.IsPlaying()) source.MixInto(heard);
    EXPECT_FALSE(source.IsPlaying()) << seconds << " s";
  }
}

TEST(Sound, AShortSoundTakesNoMoreMemoryThanItsLastPageTells) {
  DecodeInline();
  Bytes file = EncodeVorbis(Tone(6));
  constexpr size_t kHeadBytes = 58, kGranulePlace = 6;
  // The head is copied out first, because inserting a range of a vector into itself is not
  // allowed.
  const Bytes head(file.begin(), file.begin() + kHeadBytes);
  file.insert(file.end(), head.begin(), head.end());
  // The copied head now serves as the last page, and its position field tells 200 frames. Two
  // channels make that 400 samples, though six seconds of sound come before it.
  file[file.size() - kHeadBytes + kGranulePlace] = 200;
  const std::shared_ptr<SoundClip> clip = SoundClip::FromVorbis(file);
  ASSERT_TRUE(clip);
  MainQueue::Drain();
  EXPECT_EQ(clip->samples.size(), 400u);
}

}  // namespace
}  // namespace Engine
