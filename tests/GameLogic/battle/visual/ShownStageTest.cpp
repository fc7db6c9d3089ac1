// Real stages with all that a player sees of them: map items, drops and the HUD beside the actors and their skills.
#include <gmock/gmock.h>

#include "BattleCore/kernel/battle/Battle.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/levels/input/BattleSimulateInput.h"
#include "BattleCore/levels/input/InputCmdDataSet.h"
#include "BattleCore/verify/BattleHelper.h"
#include "BattleCore/verify/HeadlessBattle.h"
#include "Engine/Frame/Clock.h"
#include "GameBase/scene/EntityTransformBinder.h"
#include "GameLogic/battle/flow/BattleCoreSys.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/battle/visual/DamageTips.h"
#include "GameLogic/scene/actor/ActorManager.h"
#include "GameLogic/scene/audio/AudioSys.h"
#include "GameLogic/scene/effect/EffectSys.h"
#include "GameProto/net/CSBattleLevelPlayData.h"
#include "GameProto/net/CSLevelFinStageClientData.h"
#include "QorProtoBase/PbReadBuf.h"
#include "Support/startup/PlayedGame.h"
#include "Support/startup/play/StagePlay.h"
#include "battlerunner/TickState.h"
#include "standin/play/Hooks.h"
#include "standin/services/level/ChapterRun.h"

namespace TzGame {
namespace {

class ShownStage : public PlayedVeteran {
 protected:
  using Ticks = std::vector<BattleRunner::TickState>;

  // The bosses live long enough to show what they do.
  void SetUp() override {
    PlayedVeteran::SetUp();
    // Set after the base has started the server, since the hook works on the data that the server
    // gives out for a battle. A twentieth of the damage and no pets make the fights longer.
    StandIn::OnBattleData(Server(), [](const StandIn::Player&, net::CSBattleLevelPlayData& hero) {
      hero.AttrData.Damage /= 20;
      hero.BaseData.PetData.clear();
    });
  }

  void LeaveForHome() {
    BattleSys::Instance().LeaveBattle();
    Wait(6);
    if (IsShown("TargetGiftUI")) Play("body/m_btnClose; wait 1");  // an offer after a win counts down
  }

  // Everything that a battle could leave behind, as one value that can be compared whole. Inactive
  // transforms below the battle root count too, so an object that was merely hidden there and not
  // removed also makes a difference.
  static auto Census() {
    return std::tuple(GameTimerMgr::Instance().LiveSources(), ActorManager::Instance().ActorCount(),
                      EffectSys::Instance().EffectCount(), EntityTransformBinderPool::MovingCount(),
                      DamgeTipsCtrl::Instance().GetTipsNum(), AudioSys::Instance().GameMgr().PlayingCount(),
                      BattleSys::Instance().BattleRoot()->GetAllBelow<Transform>(Search::IncludeInactive).size());
  }

  // With a skill of each kind that is seen.
  void Enter(int chapterId, int stage) {
    StagePlay::StartChapter(*this, chapterId);
    // The chapter has to be started first, as the skills are written into its run. They are there
    // before the jump, so the hero has them in the stage that is tested.
    Act([](StandIn::Player& player) { player.Kept<StandIn::ChapterRun>().hero.skills = {3, 7, 11, 12, 13, 14, 32}; });
    StagePlay::JumpToStage(*this, stage);
  }

  // By the tick's number, from 1. Those that had run before stay empty.
  Ticks FightAndNoteTicks() {
    BattleCore::Battle& battle = *BattleCoreSys::Instance().CurrentBattle();
    // One empty entry stands for each tick that has already run, which makes index and tick number
    // agree. If 4 had run, the first noted state is that of tick 5, at index 4.
    Ticks ticks(battle.CurrFrameId());
    battle.Step()->SetLateStepAction([&](uint32_t) {
      if (!battle.Context().IsBattleFinish) ticks.push_back(BattleRunner::CaptureState(battle.Context()));
    });
    StagePlay::WinStage(*this);
    // The action refers to locals of this function, so it must be taken off before they go out of
    // scope.
    battle.Step()->SetLateStepAction({});
    return ticks;
  }

  // Reads the start parameters and commands from the current battle, so it must run before the
  // battle is left. The commands pass through their serialized form and then drive a headless
  // battle that starts from the same parameters.
  static void ExpectSameUnseen(const Ticks& seen) {
    net::CSLevelFinStageClientData record;
    int moveTicks = 0;
    ASSERT_TRUE(BattleCoreSys::Instance().FillCSLevelStartParam(record.StartParam, record.InputData,
                                                                record.PlayerRunCheckData, moveTicks));
    BattleCore::InputCmdDataSet commands;
    PbReadBuf bytes({record.InputData.Data.data(), record.InputData.Data.size()});
    ASSERT_TRUE(commands.FromSerilizeData(bytes));
    BattleCore::BattleSimulateInput input;
    input.BindRelayData(commands);
    BattleCore::HeadlessBattle unseen(record.StartParam);
    ASSERT_TRUE(unseen.Start(BattleCore::BattleHelper::CreateBattleParam(record.StartParam), input));

    // Without a fair number of ticks the loop below would prove little.
    ASSERT_GT(seen.size(), 50u);
    for (const BattleRunner::TickState& tick : seen) {
      unseen.Tick();
      // The headless battle has ticked even for an empty entry. Skipping that tick as well would
      // put the two out of step.
      if (tick.empty()) continue;
      ASSERT_EQ(BattleRunner::FirstDifference(tick, BattleRunner::CaptureState(unseen.Context())), std::nullopt)
          << "tick " << unseen.Core().CurrFrameId();
    }
  }
};

TEST_F(ShownStage, RunsTickForTickAsItDoesUnseenAndLeavesNothingBehind) {
  Wait(6);
  const auto atHome = Census();
  // Spikes and waves; water and a wheel; the two great bosses.
  for (const auto& [chapterId, stage] : {std::pair{1, 3}, {2, 6}, {2, 7}, {3, 9}}) {
    SCOPED_TRACE(Format("chapter {0}, stage {1}", chapterId, stage));
    Enter(chapterId, stage);
    ExpectSameUnseen(FightAndNoteTicks());
    LeaveForHome();
    // Each round is held against the same first census, so leftovers of an earlier stage cannot
    // become the new normal.
    EXPECT_EQ(Census(), atHome);
  }
}

TEST_F(ShownStage, LeftInTheThickOfAFightOrUnderAPausingWindowItLeavesNothingEither) {
  Wait(6);
  const auto atHome = Census();
  Enter(3, 9);
  StagePlay::Fight(*this, 5);
  BattleSys::Instance().LeaveBattle();
  // Entered right after the forced leave, with no wait between, so the remains of the first fight
  // meet the start of the next chapter. It is then left while the skill window holds the game
  // paused, and time must run again afterwards.
  Play("chapter 1 3; await HellLevelLearnSkillUI");
  LeaveForHome();
  EXPECT_EQ(Clock::Scale(), 1);
  EXPECT_FALSE(IsShown("HellLevelLearnSkillUI"));
  EXPECT_EQ(Census(), atHome);
}

}  // namespace
}  // namespace TzGame
