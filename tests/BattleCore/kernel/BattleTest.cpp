/*
 * Checks a battle as a whole: how host time becomes ticks, in what order a tick works, how it
 * bears errors, failed starts and its own destruction, and what its record and snapshot contain.
 * Tables and colliders go into the fixture's driver before the battle is built, as the start reads
 * them. Tests then either call Tick directly or, where pacing matters, set the driver's clock and
 * call UpdateStep. Lambdas in the level logic and the hooks observe or disturb the tick from
 * inside.
 */
#include <gmock/gmock.h>

#include "BattleCore/kernel/actor/ActorEntityLayer.h"
#include "BattleCore/kernel/battle/BattleCoreMgr.h"
#include "BattleCore/kernel/battle/FTimerMgr.h"
#include "BattleCore/levels/BattleLevel.h"
#include "BattleCore/levels/input/InputCmdDataSet.h"
#include "GameProto/BattleCore/LevelBaseConfig.h"
#include "Support/BattleCore/BattleSpies.h"
#include "Support/BattleCore/TestBattle.h"

namespace BattleCore {
namespace {

using testing::ElementsAre;

// A class inside a function can have no static member of its own.
struct Named {
  static constexpr const char* kName = "Cmpt";
};

class BattleTest : public testing::Test {
 protected:
  static ActorEntity* SpawnPlayer(TestBattle& battle, uint64_t roleId) {
    PlayerCreateParam player;
    player.roleId = roleId;
    return battle.Spawn({.type = ActorEntityType::eGamePlayer, .side = ActorEntitySide::SideAtk, .player = player});
  }

  // How many ticks run at each of these host times.
  std::vector<uint32_t> TicksAt(const TestBattle& battle, double start, std::initializer_list<double> times) {
    // Each entry is the growth of the frame id during one UpdateStep, so 0 means that the host
    // called too early or that the battle doesn't run.
    std::vector<uint32_t> ticks;
    for (const double time : times) {
      const uint32_t before = battle.Step().CurrFrameId();
      m_driver.time = start + time;
      battle.Step().UpdateStep();
      ticks.push_back(battle.Step().CurrFrameId() - before);
    }
    return ticks;
  }

  TestDriver m_driver;
};

TEST_F(BattleTest, PacesAlikeHoweverLongTheHostHasRun) {
  // The first call ticks at once, and further ticks fall due every thirtieth of a second. At 0.2
  // seconds seven are due, at 0/30 to 6/30; three have run, so four follow. A clock that goes back
  // to 0.1 runs none. The later start is two weeks in, where a float could only tell times an
  // eighth of a second apart.
  for (const double start : {0.0, 14 * 24 * 3600.0}) {
    TestBattle battle;
    EXPECT_THAT(TicksAt(battle, start, {0, 0.02, 0.04, 0.07, 0.2, 0.2, 0.1}), ElementsAre(1, 0, 1, 1, 4, 0, 0))
        << start;
    // Battle time is the number of ticks times one fixed-point step, so it comes out the same for
    // both starts.
    EXPECT_EQ(battle.Context().time, FP::FromRaw(7 * 0x8888889));
  }
}

TEST_F(BattleTest, TicksOfAHundredthOfASecondAreNotPaced) {
  TestBattle battle({.fps = 100});
  // Here every call runs exactly one tick, whether the clock stands still or jumps by five
  // seconds.
  EXPECT_THAT(TicksAt(battle, 0, {0, 0, 5}), ElementsAre(1, 1, 1));
}

TEST_F(BattleTest, ATickRunsInputTimersActorsLogicAndTheLateHookInThatOrder) {
  // Static, because the member functions of a local class can't use the automatic variables of the
  // function around it.
  static std::string order;
  struct Input : BattleInput {
    void CollectInput(uint32_t) override { order += "collect "; }
    void OnEndFrame(uint32_t) override { order += "end "; }
  } input;
  struct Cmpt : ActorEntityCmpt, Named {
    void FixedUpdate() override { order += "actor "; }
  };
  TestBattle battle({.input = &input});
  battle.Step().SetLateStepAction([](uint32_t) { order += "late"; });
  battle.Logic().onUpdate = [] { order += "logic "; };
  battle.Spawn()->AddCmpt<Cmpt>();
  // With a delay of 0 the timer is already due in the first tick.
  battle.Context().timerMgr->CreateOnceTimer("", 0, [] { order += "timer "; });
  battle.Tick();
  EXPECT_EQ(order, "collect timer actor logic end late");
}

TEST_F(BattleTest, AnErrorInATickFaultsTheBattleWhichGoesOn) {
  BattleLog log;
  TestBattle battle;
  battle.Logic().onUpdate = [] { FP::Sqrt(-1); };
  // The logic fails in both ticks. The fault is remembered, but the frame id still reaches 2.
  battle.Tick(2);
  EXPECT_TRUE(battle.Context().IsFaulted());
  EXPECT_TRUE(log.Has("Negative value passed to Sqrt"));
  EXPECT_EQ(battle.Core().CurrFrameId(), 2u);
}

TEST_F(BattleTest, ALevelThatCannotStartNeverTicks) {
  struct FailingLogic : PlainLevelLogic {
    using PlainLevelLogic::PlainLevelLogic;
    bool OnStart() override { return false; }
  };
  // Two ways to fail: this battle has the game rules but start parameters that name no level type,
  // and the next one has a logic whose OnStart refuses.
  TestBattle unknownType({.start = {}, .gameRules = true});
  TestBattle failing({.prepare = [](BattleContext& context) {
    // The kind has to be registered in prepare, before the battle creates its level logic.
    context.kinds.RegisterLevelLogic<FailingLogic>(LevelLogicType::NormalLevelType);
  }});
  for (const TestBattle* battle : {&unknownType, &failing}) {
    EXPECT_FALSE(battle->Core().IsStartBattle());
    EXPECT_THAT(TicksAt(*battle, 0, {0, 1}), ElementsAre(0, 0));
  }
}

TEST_F(BattleTest, TakesItsModeFromTheStartParametersAndRunsWithoutColliders) {
  BattleLog log;
  m_driver.tables.PutJson<LevelBaseConfig>(R"([{"LevelID": 5, "Difficult": 3}])");
  // The map's colliders can't be read. This is logged, and the battle starts all the same.
  m_driver.colliders["Level_9"] = std::nullopt;
  StartLevelParam start{.LevelType = LevelLogicType::GuardBlitzLevelType, .m_levelID = 5, .m_mapID = 9};
  // This difficulty is separate from the 3 in the level's table row; the context passes it on
  // unchanged as 2.
  start.m_guardBlitzParam = {.Difficult = 2};
  TestBattle battle({.start = start});

  const BattleContext& context = battle.Context();
  EXPECT_TRUE(context.IsHellLevel && context.IsGuardBlitzBattle && !context.IsPvpBattle);
  EXPECT_EQ(context.m_guardBlitzStartParam->Difficult, 2);
  EXPECT_EQ(context.m_worldBossParam, nullptr);
  EXPECT_TRUE(battle.Core().IsStartBattle());
  EXPECT_TRUE(log.Has("读取场景阻挡数量失败:9"));
}

TEST_F(BattleTest, OpeningTheGateRemovesItAndNoOtherWall) {
  // A box two units deep around z = 3 shows its near face at 2, and the wall around 7 shows it at
  // 6. These are the distances expected below.
  m_driver.AddBox({0, 3}, {2, 2}, "Collider_Boundary", "GateClose_L");
  m_driver.AddBox({0, 7}, {2, 2});
  m_driver.AddBox({0, 100'000}, {2, 2});  // too far out to compute with
  TestBattle battle;
  const auto wallAhead = [&](FP reach) {
    TSVector point, normal;
    const int32_t mask = ActorEntityLayer::GetAllSceneColliderLayerMask();
    // Returns the rounded z of the hit point, or -1 if nothing is within reach.
    return battle.Core().Raycast({0, 0}, 1, {0, 1}, reach, mask, point, normal) ? FP::Round(point.z).AsInt() : -1;
  };
  EXPECT_EQ(wallAhead(10), 2);
  battle.Context().battleLevel->OpenGate();
  // Opening a gate that is already open must change nothing, least of all take the next wall away.
  battle.Context().battleLevel->OpenGate();
  EXPECT_EQ(wallAhead(10), 6);
  // With the gate gone, the next face at 6 lies beyond a reach of 5.
  EXPECT_EQ(wallAhead(5), -1);
}

TEST_F(BattleTest, TheRecordAndTheSnapshotEndWithTheTickThatDecidesTheBattle) {
  TestBattle battle({.start = {.LevelType = LevelLogicType::NormalLevelType, .m_needRecordInputSet = true}});
  ActorEntity* player = SpawnPlayer(battle, 77);
  battle.Logic().onUpdate = [&] {
    player->Data->SetHP(player->Data->HP() - 1);
    // The frame id is already 3 while the logic of the third tick runs, so that tick still belongs
    // to the record.
    if (battle.Step().CurrFrameId() == 3) battle.Context().IsBattleFinish = true;
  };
  battle.Tick();
  EXPECT_EQ(battle.Core().GetCurrSnap().m_playerData[0].m_HP, 999);
  battle.Tick(9);
  // The logic ran in all ten ticks and took the health from 1000 to 990, while the snapshot stays
  // at the 997 of tick 3 and the record at 3 frames.
  EXPECT_EQ(player->Data->HP(), 990);
  EXPECT_EQ(battle.Core().GetCurrSnap().m_playerData[0].m_HP, 997);
  EXPECT_EQ(battle.Core().InputSet().TotalRunFrameCount, 3u);
}

TEST_F(BattleTest, TheSnapshotHoldsSixPlayersAndCountsOnlyLivingDefendingMonsters) {
  TestBattle battle;
  for (uint64_t roleId = 1; roleId <= 8; ++roleId) SpawnPlayer(battle, roleId);
  ActorData& first = *battle.Actors().GetPlayerEntityList()[0]->Data;
  first.BianShenEntrys[0].m_bianShenType = 4;
  // The 0 is an empty place and doesn't get into the snapshot.
  first.m_learnBianShenSkillIdList = {0, 12};
  battle.Spawn();
  // This monster dies at once. Like the attacking monster and the pet after it, it is not counted,
  // which leaves the one spawned before.
  battle.Hit(battle.Spawn(), 5000);
  battle.Spawn({.side = ActorEntitySide::SideAtk});
  battle.Spawn({.type = ActorEntityType::ePet});

  // No tick has run: until the battle is decided, the snapshot shows the state at the time of the
  // call.
  const BattleRuntimeCheckSnap& snap = battle.Core().GetCurrSnap();
  EXPECT_EQ(snap.m_playerCount, 6);
  EXPECT_EQ(snap.m_playerData[5].m_roleID, 6u);
  EXPECT_EQ(snap.m_monsterCount, 1);
  EXPECT_EQ(snap.m_playerData[0].BianShenExtraDataCount, 1);
  EXPECT_THAT(snap.m_playerData[0].LearnBianShenSkillIdList, ElementsAre(12));
}

TEST_F(BattleTest, APvpSnapshotHasTheScoreInPlaceOfTransformations) {
  TestBattle battle({.start = {.LevelType = LevelLogicType::PVPLevelType}});
  SpawnPlayer(battle, 77);
  BattlePvpPlayerInfo& info =
      battle.Logic().GetBattleLogicData().m_battlePvpLevelData.emplace().PlayerBattleInfos.emplace_back();
  // The score is matched to the player by role id, so this must equal the id given to SpawnPlayer.
  info.RoleId = 77;
  info.BattleRecore = {.KillCnt = 3, .DiedCnt = 1, .LastKillTime = Fix("12.5"), .AssistKillCnt = 2};

  const BattlePlayRuntimeData& record = battle.Core().GetCurrSnap().m_playerData[0];
  EXPECT_TRUE(record.HavePvpExtraData && !record.HaveBianShenExtraData);
  // The time of the last kill is stored in thousandths, 12.5 as 12500.
  EXPECT_EQ(record.m_pvpExtraData, (BattlePlayRuntimePvpExtraData{
                                       .KillCnt = 3, .DiedCnt = 1, .Level = 1, .LastKillTime = 12500, .AssistCnt = 2}));
}

TEST_F(BattleTest, TheHostMayLeaveTheBattleOnAnEventOfTheLevel) {
  struct LeavingVisual final : IEntityVisual {
    void OnEntityEvent(EntityVisualEvent, const EntityVisualEventParam&) override {
      BattleCoreMgr::DestroyBattle(*battle);
    }

    Battle* battle = nullptr;
  } visual;
  TestBattle battle;
  visual.battle = &battle.Core();
  battle.Logic().visual = &visual;
  // A merged event is held back and delivered in the next tick, ahead of the logic. The visual
  // then destroys the battle in the middle of that tick, and the rest of it must not run.
  battle.Logic().SendVisualEvent(EntityVisualEvent::LEVEL_MONSTER_GOTO_END_POS, VisualDelivery::Merged);
  battle.Logic().onUpdate = [] { ADD_FAILURE() << "the logic ran on a destroyed battle"; };
  battle.Step().SetLateStepAction([](uint32_t) { ADD_FAILURE() << "the late hook ran on a destroyed battle"; });
  battle.Tick(2);
  // The first tick had already counted itself when the battle went; the second doesn't start.
  EXPECT_EQ(battle.Core().CurrFrameId(), 1u);
}

TEST_F(BattleTest, DestroyingFreesEveryVisualAndLeavesTheActorsReadable) {
  TestBattle battle({.prepare = RecordVisuals});
  ActorEntity* actor = battle.Spawn();
  // These references are read after the battle is destroyed, so the recordings have to outlive it.
  const RecordingVisual& actorVisual = VisualOf(*actor);
  const RecordingVisual& levelVisual = VisualOf(battle.Logic());
  BattleCoreMgr::DestroyBattle(battle.Core());
  EXPECT_TRUE(actorVisual.freed && levelVisual.freed);
  EXPECT_FALSE(alive(actor));
  // The actor no longer counts as alive, but its data can still be read by whoever kept the
  // pointer.
  EXPECT_EQ(actor->Data->HP(), 1000);
  EXPECT_THAT(TicksAt(battle, 0, {0}), ElementsAre(0));
}

}  // namespace
}  // namespace BattleCore
