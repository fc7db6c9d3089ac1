#include "Engine/Sound/SoundSource.h"
#include "GameBase/services/DResources.h"
#include "GameLogic/scene/audio/AudioSys.h"
#include "Support/startup/PlayedGame.h"

namespace TzGame {
namespace {

using Engine::SoundClip;
using Engine::SoundSource;

template <Begin kBegin>
class MusicHeardFrom : public PlayedFrom<kBegin> {
 protected:
  void AwaitTune(const std::string& name) {
    const auto clip = DResources::LoadResourceAsset<SoundClip>("Sound/" + name);
    const auto isHeard = [&clip] {
      const auto sources = AudioSys::Instance().GetAudioSourceRoot()->template GetAllBelow<SoundSource>();
      return std::ranges::any_of(
          sources, [&clip](SoundSource* each) { return each->clip == clip && each->IsPlaying() && each->volume > 0; });
    };
    this->Await(name, isHeard);
  }
};

using NewcomersMusic = MusicHeardFrom<Begin::Newcomer>;
using VeteransMusic = MusicHeardFrom<Begin::Veteran>;

TEST_F(VeteransMusic, ABossBringsHisOwnTuneAndAVictoryTheNext) {
  AwaitTune("music_home");
  Play("chapter 1");
  AwaitTune("music_battle");
  Play("stage 5");
  AwaitTune("music_boss");
  Play("win");
  AwaitTune("music_battle");
  Play("gate");
  AwaitTune("music_victory");
  Play("BattleResultUI/m_btnClose");
}

TEST_F(NewcomersMusic, WhoFallsHearsOfHisDefeatAndThenOfHome) {
  Play("chapter 1; stage 5; die");
  Await("BattleResultUI", 20);  // the offer of a relive runs out
  AwaitTune("music_defeat");
  Play("LevelUpUI/m_btnClose BattleResultUI/m_btnClose");
  AwaitTune("music_home");
}

}  // namespace
}  // namespace TzGame
