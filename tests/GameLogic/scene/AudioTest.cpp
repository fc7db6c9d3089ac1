/*
 * Plays sounds through the audio manager in a headless game and looks at the sound sources below
 * its root. Most checks compare the volumes of the playing sources, so a sound is known by the
 * volume of its row. Rows of a test's own go into the tables before the game starts. A clip that
 * is not preloaded arrives some frames after the play call, so those tests run frames before they
 * look.
 */
#include "Engine/Frame/Clock.h"
#include "Engine/Sound/SoundDevice.h"
#include "Engine/Sound/SoundSource.h"
#include "Engine/Ui/Handles.h"
#include "Engine/Ui/Inspection.h"
#include "GameBase/services/DResources.h"
#include "GameBase/ui/UIButtonSound.h"
#include "GameLogic/app/save/ClientSaveData.h"
#include "GameLogic/app/save/SaveRecords.h"
#include "GameLogic/scene/audio/AudioConfigMgr.h"
#include "GameLogic/scene/audio/AudioSys.h"
#include "GameLogic/ui/UIManager.h"
#include "GameLogic/ui/UISys.h"
#include "GameProto/Table.h"
#include "Support/Engine/InlineTemplates.h"
#include "Support/GameLogic/HeadlessGame.h"

namespace TzGame {
namespace {

using testing::ElementsAre;
using testing::FloatNear;

class Audio : public HeadlessGame {
 protected:
  static AudioMgr& Mgr() { return AudioSys::Instance().GameMgr(); }
  static uint32_t PlayUi(int id) { return Mgr().PlayUISoundEffect(static_cast<SysEffectSoundID>(id)); }
  // Hears the music or the effects, never both: the login screen plays its tune.
  std::vector<SoundSource*> Sources() const {
    std::vector<SoundSource*> sources = AudioSys::Instance().GetAudioSourceRoot()->GetAllBelow<SoundSource>();
    // Drops what does not match the wanted kind: with m_hearsMusic false, the groups below "Bgm"
    // go, with true, all others go.
    std::erase_if(sources, [this](SoundSource* each) { return each->group->path.starts_with("Bgm") != m_hearsMusic; });
    return sources;
  }
  // Only sources that play count; a muted one has 0.
  std::vector<float> Volumes() const {
    std::vector<float> volumes;
    for (const SoundSource* source : Sources()) {
      if (source->IsPlaying()) volumes.push_back(source->mute ? 0 : source->volume);
    }
    return volumes;
  }

  // The volume tells the rows apart.
  void StartWithOwnRows() {
    // Rows 2 and 3 share a clip and differ only in volume. The two rows with id 4 make one
    // sequence. They must be in the table before StartGame.
    tables.PutJson<ResDef::SoundBaseConfig>(R"([
      {"SoundID": 1, "SoundName": "Sound/gate", "Volume": 1},
      {"SoundID": 2, "SoundName": "Sound/hum", "Volume": 0.5, "PlayerMode": 3},
      {"SoundID": 3, "SoundName": "Sound/hum", "Volume": 0.25, "PlayerMode": 3},
      {"SoundID": 4, "SoundName": "Sound/swing", "Volume": 0.25, "PlayerMode": 1},
      {"SoundID": 4, "SoundName": "Sound/swing", "Volume": 0.75, "EndPauseTime": 0.5},
      {"SoundID": 5, "SoundName": "Sound/none", "Volume": 1}])");
    StartGame();
    // With these clips at hand a play call has its source at once. "Sound/none" stays out, since
    // one test needs its load to fail.
    for (const char* path : {"Sound/gate", "Sound/hum", "Sound/swing"}) DResources::PreloadResourceAsset(path);
    RunFor(0.2);
  }

  bool m_hearsMusic = false;
};

TEST_F(Audio, EverySoundOfTheTablesHasItsClipAndOnlyTheLoopsOfTheCodeLoop) {
  StartGame();
  for (int id = 200; id <= 288; ++id) {
    // Leaves 200, 201 and 235 to 288 without 284 to be checked.
    if ((id > 201 && id < 235) || id == 284) continue;
    const SoundItemConfig* sound = AudioConfigMgr::Instance().GetSoundItemCfg(id);
    ASSERT_TRUE(sound) << id;
    EXPECT_EQ(sound->IsLoop(),
              id == 237 || id == 242 || id == 253 || id == 257 || id == 259 || id == 261 || id == 274 || id == 276)
        << id;
  }
  for (const auto& row : Table<ResDef::SoundBaseConfig>()) {
    EXPECT_TRUE(DResources::LoadResourceAsset<SoundClip>(row.SoundName)) << row.SoundName;
  }
  for (int type = 1; type <= 8; ++type) {
    EXPECT_TRUE(AudioSys::Instance().MixMgr().GetGroup(static_cast<GameAudioMixType>(type)));
  }
}

TEST_F(Audio, AButtonClicksThroughItsGroupAndLeavesNothingBehind) {
  StartGame();
  SceneObject::Create("button").Add<UIButtonSound>().OnPointer(PointerAction::Click, {});
  // The click is short, so the wait ends at the first frame that has a source. Ten frames bound it
  // if none comes.
  for (int frame = 0; frame < 10 && Sources().empty(); ++frame) RunFrame();
  ASSERT_EQ(Sources().size(), 1u);
  EXPECT_EQ(Sources()[0]->group->path, "UI/Button");
  RunFor(0.3);
  EXPECT_EQ(Mgr().PlayingCount(), 0u);
  EXPECT_THAT(Sources(), ElementsAre());
}

TEST_F(Audio, EachTapIsHeardOnceUnlessItsTemplateSaysOtherwise) {
  StartGame();
  UISys::Mgr().CloseWindow("MainLoginUI");
  SceneObject& window = OpenTemplate(
      "window W\n  m_btnA tl 9x9\n  m_dbtnB tc 9x9\n  m_toggleC tr 9x9\n  cell cl 9x9\n"
      "  m_btnQuiet cr 9x9 +UIButtonSound m_clickSound=0");
  // Unlike the other nodes, the cell gets its click handler in code, and must sound all the same.
  ObjectHandle(window.Find("cell")).click([] {});
  for (const auto& [node, count] :
       {std::pair{"m_btnA", 1u}, {"m_dbtnB", 1}, {"m_toggleC", 1}, {"cell", 1}, {"m_btnQuiet", 0}}) {
    // The last click must have ended, or its sound would be counted again: the cell would give 2
    // after the toggle's 1.
    RunFor(0.3);
    EXPECT_EQ(Tap(window, node), "");
    EXPECT_EQ(Mgr().PlayingCount(), count) << node;
  }
}

TEST_F(Audio, ASequenceTakesItsRowsInTurnWithTheirPausesUntilItIsStopped) {
  StartWithOwnRows();
  const uint32_t playId = PlayUi(4);
  std::vector<std::vector<float>> heard;
  for (int frame = 0; frame < 72; ++frame) {
    RunFrame();
    // Only changes are kept, so the list does not depend on how many frames each row lasts. The
    // gap is the second row's pause of 0.5, after which the first row starts again.
    if (heard.empty() || heard.back() != Volumes()) heard.push_back(Volumes());
  }
  EXPECT_EQ(heard, (std::vector<std::vector<float>>{{0.25f}, {0.75f}, {}, {0.25f}}));
  // The second stop of the same id must neither fail nor disturb the fade. Half of 0.25 is left
  // after 0.05 s, so the whole fade takes about 0.1 s.
  for (int time = 0; time < 2; ++time) Mgr().StopAudioClip(playId);
  RunFor(0.05);
  EXPECT_THAT(Volumes(), ElementsAre(FloatNear(0.125f, 0.05f))) << "it fades, as a sudden end would click";
  RunFor(0.1);
  EXPECT_THAT(Sources(), ElementsAre());
}

TEST_F(Audio, WhatCannotPlayIsReportedAndAClipThatComesAfterItsStopIsDropped) {
  StartGame();
  // No frame runs between play and stop, so the clip can only arrive once its sound has been
  // stopped.
  Mgr().StopAudioClip(Mgr().PlayUISoundEffect(SysEffectSoundID::SysSoundPopWindowLoop));
  EXPECT_EQ(PlayUi(999), 0u);
  // 257 is one of the loops listed in the first test. A world sound refuses loops and returns 0,
  // as for an unknown id.
  EXPECT_EQ(Mgr().PlayWorldSoundEffect(GameAudioMixType::Skill, 257, {}), 0u);
  RunFor(0.2);
  EXPECT_THAT(Sources(), ElementsAre());
  EXPECT_EQ(log->Count("PlayWorldSoundEffect failed, soundType: 999"), 1);
  EXPECT_EQ(log->Count("PlayOneShot failed, audio is loop audio: 257"), 1);
}

TEST_F(Audio, AMissingClipEndsItsSound) {
  AllowMissing("sound: Sound/none");
  StartWithOwnRows();
  PlayUi(5);
  RunFor(0.2);
  // The failed load must also take the sound off the manager's count, or it would count as playing
  // for good.
  EXPECT_EQ(log->Count("load audio clip failed: Sound/none"), 1);
  EXPECT_EQ(Mgr().PlayingCount(), 0u);
}

TEST_F(Audio, TheSavedVolumeReachesAGroupThatIsMadeLaterAndAWorldSoundFollowsItsCause) {
  StartWithOwnRows();
  ClientSaveData::Instance().GetSaveData<SystemSaveData>().settingParams[SystemSaveData::kSoundVolume] = 25;
  // Reads the saved value before a sound has been played. Row 1 has volume 1 and is heard at 0.5
  // below, so a saved 25 acts as a factor of one half.
  Mgr().InitVolume();
  SceneObject& bullet = SceneObject::Create("bullet");
  bullet.GetTransform().SetPosition({3, 0, 0});
  Mgr().PlayWorldSoundEffect(GameAudioMixType::Skill, 1, {}, &bullet.GetTransform());
  RunFor(0.1);
  // The sound outlives its cause and must stay at the last place, {3, 0, 0}, instead of going with
  // the bullet.
  SceneObject::Destroy(&bullet);
  RunFrame();
  EXPECT_EQ(Sources().at(0)->GetTransform().Position(), (Vector3{3, 0, 0}));

  // This switch mutes the UI sound only, while the next one mutes the skill sound too. Muted
  // sources play on, so they stay in the list as 0.
  Mgr().SetSoundEffectState(false);
  PlayUi(2);
  RunFor(0.1);
  EXPECT_THAT(Volumes(), ElementsAre(0.5f, 0));
  Mgr().StopOrStartAllUIEffect(true);
  EXPECT_THAT(Volumes(), ElementsAre(0, 0));
}

TEST_F(Audio, OneTuneFadesIntoTheNextWithinASecondAndBothObeyTheSwitch) {
  StartWithOwnRows();
  m_hearsMusic = true;
  // The factor of 2 turns row 2 into 0.5 * 2 = 1 and row 3 into 0.25 * 2 = 0.5.
  Mgr().SetAllBgmVolume(2);
  Mgr().PlayUiBgm(2);
  RunFor(2.5);
  // Asking for the tune that already plays must not fade or start a second source.
  Mgr().PlayUiBgm(2);
  RunFor(0.1);
  EXPECT_THAT(Volumes(), ElementsAre(1));
  Mgr().PlayUiBgm(3);
  // Half of the second has passed: the old tune has gone from 1 to 0.5, the new one from 0 to
  // 0.25.
  RunFor(0.5);
  EXPECT_THAT(Volumes(), ElementsAre(FloatNear(0.5f, 0.03f), FloatNear(0.25f, 0.03f)));
  Mgr().StopOrStartAllBgm(true);
  EXPECT_THAT(Volumes(), ElementsAre(0, 0));
  Mgr().StopOrStartAllBgm(false);
  Clock::SetScale(0);
  // With the 0.5 s from before this makes 1.1 s, enough for the change to end although the game's
  // clock stands still.
  RunFor(0.6);
  EXPECT_THAT(Volumes(), ElementsAre(0.5f)) << "a pause does not hold the change up";
}

TEST_F(Audio, EachSoundOfACrowdPlaysAtItsRowsVolume) {
  StartWithOwnRows();
  for (int blow = 0; blow < 20; ++blow) Mgr().PlayWorldSoundEffect(GameAudioMixType::Skill, 1, {});
  for (int tick = 0; tick < 3; ++tick) PlayUi(1);
  // 20 + 3 sources: none is dropped or made quieter because the same clip already plays.
  EXPECT_THAT(Volumes(), testing::AllOf(testing::SizeIs(23), testing::Each(1)));
}

// The worst that a fight can ask: full volume, and a blow that hits twenty foes at the far end of the map at once.
TEST_F(Audio, ACrowdedFightIsNeitherSilentNorClipped) {
  StartGame();
  Mgr().SetAllBgmVolume(2);
  Mgr().SetAllUIEffectVolume(2);
  float peak = 0;
  SoundDevice::SetRecorder([&peak](std::span<const float> samples) {
    for (const float sample : samples) peak = std::max(peak, std::abs(sample));
  });
  Mgr().PlayUiBgm(3);
  RunFor(0.5);
  // The exchange also sets the peak back to 0, so each check covers only the samples since the one
  // before.
  EXPECT_GT(std::exchange(peak, 0), 0.1f);
  for (int skillMaterial = 1; skillMaterial <= 5; ++skillMaterial) {
    const int hit = AudioConfigMgr::Instance().GetHitSoundId(skillMaterial, 1);
    for (int foe = 0; foe < 20; ++foe) Mgr().PlayWorldSoundEffect(GameAudioMixType::Skill, hit, {5, 0, 24});
    RunFor(0.3);
    EXPECT_GT(peak, 0.5f);
    EXPECT_LT(std::exchange(peak, 0), 1);
  }
  EXPECT_THAT(log->Problems(), ElementsAre());
}

}  // namespace
}  // namespace TzGame
