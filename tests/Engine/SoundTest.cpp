#include <gtest/gtest.h>

#include "Engine/Frame/Clock.h"
#include "Engine/Frame/Frame.h"
#include "Engine/Scene/SceneObject.h"
#include "Engine/Sound/SoundSource.h"
#include "QorProtoBase/Text.h"

namespace Engine {
namespace {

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
  Frame::Step(0.9);
  EXPECT_TRUE(once.IsPlaying());
  Frame::Step(0.2);
  EXPECT_FALSE(once.IsPlaying());
  EXPECT_TRUE(looping.IsPlaying());
}

TEST(Sound, AGroupScalesTheGroupsBelowIt) {
  const Mixer mixer(std::vector<std::string>{"Scene/Skill", "Scene/SkillVoice"});
  ASSERT_EQ(mixer.FindMatchingGroups("Scene").size(), 3u);
  ASSERT_EQ(mixer.FindMatchingGroups("Scene/Skill").size(), 1u);
  mixer.FindMatchingGroups("Scene").front()->volume = 0.5f;
  SoundSource& source = PlayOneSecond();
  source.group = mixer.FindMatchingGroups("Scene/Skill").front();
  float samples[2] = {};
  source.MixInto(samples);
  EXPECT_FLOAT_EQ(samples[1], 0.4f);
}

TEST(Sound, ReadsWavFilesAndRefusesOthers) {
  using namespace std::string_literals;
  const std::string twoMonoSamples =
      "RIFF\x28\0\0\0WAVEfmt \x10\0\0\0\1\0\1\0\x44\xAC\0\0\x88\x58\1\0\2\0\x10\0data\4\0\0\0\0\x40\0\xC0"s;
  const auto clip = SoundClip::FromWav(AsBytes(twoMonoSamples));
  ASSERT_TRUE(clip);
  EXPECT_EQ(clip->samples, (std::vector{0.5f, 0.5f, -0.5f, -0.5f}));
  EXPECT_FALSE(SoundClip::FromWav(AsBytes("no sound")));
}

}  // namespace
}  // namespace Engine
