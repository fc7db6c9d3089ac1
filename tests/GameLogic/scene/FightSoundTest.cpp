/*
 * Runs a scripted fight against ten monsters and measures the samples that the sound device puts
 * out. The recorder is set once the monsters stand and the music is off.
 */
#include <gmock/gmock.h>

#include "Engine/Sound/SoundDevice.h"
#include "GameLogic/scene/audio/AudioSys.h"
#include "QorProtoBase/Format.h"
#include "Support/startup/ShownBattle.h"

namespace TzGame {
namespace {

using FightSound = ShownBattle;

// Without the music, which would hide that the fight itself is silent.
TEST_F(FightSound, TenSecondsOfARealFightAreNeitherSilentNorClipped) {
  script = BattleRunner::Script::Parse("hp 900000\nattack 60\nmp 100\n30 skill 1004\n60 skill 1003\n90 skill 1005");
  BeginBattle();
  for (const uint32_t monsterId : {11, 12, 13, 14, 15, 16, 17, 18, 21, 22}) Spawn(monsterId);
  AudioSys::Instance().GameMgr().StopOrStartAllBgm(true);

  int audibleFrames = 0, frames = 0;
  float peak = 0;
  SoundDevice::SetRecorder([&](std::span<const float> samples) {
    float loudest = 0;
    for (const float sample : samples) loudest = std::max(loudest, std::abs(sample));
    ++frames;
    // Each call of the recorder counts as one frame, and it is audible if a single sample passes
    // 0.02.
    audibleFrames += loudest > 0.02f;
    peak = std::max(peak, loudest);
  });
  for (int tick = 0; tick < 300; ++tick) Tick();
  // The recorder holds references to the locals above, so it must go before they do.
  SoundDevice::SetRecorder(nullptr);

  RecordProperty("mix", Format("peak {0}, {1} of {2} frames audible", peak, audibleFrames, frames));
  EXPECT_GT(audibleFrames, frames / 3);
  EXPECT_LT(peak, 1);
}

}  // namespace
}  // namespace TzGame
