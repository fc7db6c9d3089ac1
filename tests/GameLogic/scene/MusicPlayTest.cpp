#include "BattleCore/combat/buffs/BuffManger.h"
#include "BattleCore/kernel/actor/ActorEntity.h"
#include "Engine/Sound/SoundSource.h"
#include "GameBase/services/DResources.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/events/IBattleUI.h"
#include "GameLogic/scene/audio/AudioConfigMgr.h"
#include "GameLogic/scene/audio/AudioSys.h"
#include "GameProto/ResDef/ChapterType.h"
#include "GameProto/net/CSFinChapterRes.h"
#include "Support/startup/PlayedGame.h"

namespace TzGame {
namespace {

using Engine::SoundClip;
using Engine::SoundSource;

template <Begin kBegin>
class MusicHeardFrom : public PlayedFrom<kBegin> {
 protected:
  static float VolumeOf(const std::string& tune) {
    const auto clip = DResources::LoadResourceAsset<SoundClip>("Sound/" + tune);
    for (const SoundSource* each : AudioSys::Instance().GetAudioSourceRoot()->GetAllBelow<SoundSource>()) {
      if (each->clip == clip && each->IsPlaying()) return each->volume;
    }
    return 0;
  }
  void AwaitTune(const std::string& name) {
    this->Await(name, [&name] { return VolumeOf(name) > 0; });
  }
};

using NewcomersMusic = MusicHeardFrom<Begin::Newcomer>;
using VeteransMusic = MusicHeardFrom<Begin::Veteran>;

TEST_F(VeteransMusic, ABossBringsHisOwnTuneWhichStandsBackBehindHisEndUntilTheVictory) {
  AwaitTune("music_home");
  Play("chapter 1");
  AwaitTune("music_battle");
  Play("stage 5");
  AwaitTune("music_boss");
  Play("win; wait 2");
  EXPECT_LT(VolumeOf("music_boss"), AudioConfigMgr::Instance().GetSoundItemCfg(4)->m_listList[0]->Volume / 2);
  Play("gate");
  AwaitTune("music_victory");
  Play("BattleResultUI/m_btnClose");
}

TEST_F(VeteransMusic, ABossIsHeardWhenHisWardComesAndWhenItBreaks) {
  constexpr int kWard = 144;
  Play("chapter 1; stage 5");
  BattleCore::ActorEntity& hero = *BattleSys::Instance().GetMainPlayerEntity();
  Await("a target", [&hero] { return alive(hero.Target()); });
  hero.Target()->BuffMgr->AddBuff(kWard, &hero);
  AwaitTune("ward");
  AwaitTune("ward_break");
}

TEST_F(VeteransMusic, ARoleThatGrowsStrongerAndAFoundMatchAreHeard) {
  Play("m_btnEquip 坐骑 m_btnUpLv");
  AwaitTune("power");
  Play("back; wait 1; m_btnJiangHu m_itemWLMZ m_btnMatch");
  AwaitTune("match_found");
}

TEST_F(VeteransMusic, AResultWithoutAVerdictEndsTheTuneOfTheFightToo) {
  for (const auto& [score, tune] : {std::pair{4260, "music_victory"}, {0, "music_defeat"}}) {
    IBattleUI::ShowModeResultUI(ResDef::ChapterType::CHAPTER_TYPE_MIJING,
                                net::CSFinChapterRes{.PlayerStatDataList = {{.RoleID = 7}}, .MiJingScore = score});
    AwaitTune(tune);
    Play("MiJingResultUI/m_btnClose");
  }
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
