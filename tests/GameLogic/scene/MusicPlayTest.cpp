/*
 * Plays a chapter through the user interface and listens which tune sounds at each point, from
 * home to battle and back.
 */
#include "Engine/Sound/SoundSource.h"
#include "GameBase/services/DResources.h"
#include "GameLogic/scene/audio/AudioSys.h"
#include "Support/startup/PlayedGame.h"

namespace TzGame {
namespace {

using Engine::SoundClip;
using Engine::SoundSource;

class MusicHeard : public PlayedVeteran {
 protected:
  // Finds a tune by its clip, whichever source plays it. The result is 0 both for a tune that is
  // absent and for one at volume 0, so waiting for more than 0 means waiting until it is heard.
  static float VolumeOf(const std::string& tune) {
    const auto clip = DResources::LoadResourceAsset<SoundClip>("Sound/" + tune);
    for (const SoundSource* each : AudioSys::Instance().GetAudioSourceRoot()->GetAllBelow<SoundSource>()) {
      if (each->clip == clip && each->IsPlaying()) return each->volume;
    }
    return 0;
  }
  void AwaitTune(const std::string& name) {
    Await(name, [&name] { return VolumeOf(name) > 0; });
  }
};

TEST_F(MusicHeard, AFightHasItsTuneFromItsFirstStageUntilItsResultIsClosed) {
  AwaitTune("music_home");
  Play("chapter 1");
  AwaitTune("music_battle");
  Play("stage 5; win; wait 2; gate; wait 2");
  EXPECT_GT(VolumeOf("music_battle"), 0) << "also before a boss and behind the result";
  Play("BattleResultUI/m_btnClose");
  AwaitTune("music_home");
}

}  // namespace
}  // namespace TzGame
