/*
 * Runs a monster's AI tree in a real battle and reads its behaviour from what it leaves behind:
 * random draws, positions, facing, the current skill and log lines. Start fills the config tables
 * and sets the walls before it builds the battle and spawns the monster with task 1 as its root; a
 * test then swaps trees with ChangeAI and ticks on. Tasks name their children by ID, so one JSON
 * table can hold several trees side by side.
 */
#include "BattleCore/combat/ai/AICmpt.h"
#include "BattleCore/combat/skills/SkillCaster.h"
#include "GameProto/BattleCore/AITaskConfig.h"
#include "Support/BattleCore/BattleSpies.h"
#include "Support/BattleCore/GameActors.h"
#include "Support/QorFixLib/Numbers.h"

namespace BattleCore {
namespace {

// A monster at the origin, in a room whose walls stand at x = -4 and x = 4; it walks 0.1 in a tick.
class AI : public testing::Test {
 protected:
  // The task 1 is the root.
  void Start(std::string_view tasks) {
    driver.tables.PutJson<AITaskConfig>(tasks);
    // At 30 ticks a second, a speed of 3 comes to 3 / 30 = 0.1 a tick.
    driver.tables.PutJson<MonsterCfg>(R"([{"MonsterID": 1, "ModelID": 2, "Hp": 100, "HpCount": 1, "MoveSpeed": 3,
                                           "AITaskID": 1, "Skills": [0, 2001]}])");
    // Centred at x = 5 and 2 wide, the box has its near face at 5 - 1 = 4.
    driver.AddBox({5, 0}, {2, 100});
    driver.AddBox({-5, 0}, {2, 100});
    battle.emplace();
    monster = SpawnMonster(*battle, 1);
  }

  void ChangeAI(uint32_t id) { monster->GetCmpt<AICmpt>()->ChangeAI(id); }
  uint64_t Draws() const { return battle->Context().random.DrawCount(); }

  ActorEntity* SpawnEnemy(const TSVector& position) {
    return battle->Spawn(
        {.type = ActorEntityType::eGamePlayer, .side = ActorEntitySide::SideAtk, .position = position});
  }

  // The number of draws in each of the next ticks.
  std::string DrawsByTick(int ticks) {
    // One digit stands for one tick, which stays readable as long as no tick draws ten times or
    // more.
    std::string counts;
    for (int tick = 0; tick < ticks; ++tick) {
      const uint64_t before = Draws();
      battle->Tick();
      counts += std::to_string(Draws() - before);
    }
    return counts;
  }

  TestDriver driver;
  BattleLog log;
  std::optional<TestBattle> battle;
  MonsterEntity* monster = nullptr;
};

// The wait task 9 draws when it is entered and ends a tick later, which shows when a tree gets to it.
TEST_F(AI, BranchesTakeOneStepATick) {
  Start(R"([{"ID": 1, "Type": 15}, {"ID": 9, "Type": 3, "Param": [0, 0.001]},
            {"ID": 2, "Type": 101, "SubAIList": [1, 9]},
            {"ID": 3, "Type": 101, "Param": [1], "SubAIList": [1, 9]},
            {"ID": 4, "Type": 101, "Param": [1], "SubAIList": [8, 9, 0, 9]}, {"ID": 8, "Type": 77},
            {"ID": 5, "Type": 101, "Param": [1], "SubAIList": [5, 9, 404, 1]},
            {"ID": 6, "Type": 101, "Param": [1], "SubAIList": [7]}, {"ID": 7, "Type": 102, "SubAIList": [9, 1]},
            {"ID": 10, "Type": 101, "Param": [1], "SubAIList": [11]}, {"ID": 11, "Type": 102, "Param": [0, 1], "SubAIList": [1, 9]}])");
  // A loop needs one tick for each child and one to start over: the two children of task 3 draw
  // every third tick, the single child left in 4 and 5 every second. Had the second 9 in task 4 or
  // the last 1 in task 5 been kept, the rhythm would change. Under 10 the weights 0 and 1 rule out
  // the first child, and the choice costs a draw on top of the wait's own, hence the 2.
  const struct {
    const char* what;
    uint32_t root;
    const char* draws;
  } cases[] = {
      {"a sequence runs once", 2, "0100000"},
      {"a loop starts over in the tick after its last child", 3, "0100100"},
      {"an unknown type is left out, and a 0 ends the children", 4, "1010101"},
      {"a child that is its own ancestor is left out, and a missing one ends the children", 5, "1010101"},
      {"without weights the first child is chosen, without a draw", 6, "1001001"},
      {"the weight decides", 10, "2002002"},
  };
  for (const auto& [what, root, draws] : cases) {
    ChangeAI(root);
    EXPECT_EQ(DrawsByTick(7), draws) << what;
  }
  EXPECT_TRUE(log.Has("AI task 5 contains itself"));
}

TEST_F(AI, ATreeSurvivesBadChangesAndPausesButNotTheBattlesEnd) {
  Start(
      R"([{"ID": 1, "Type": 101, "Param": [1], "SubAIList": [2, 3]}, {"ID": 2, "Type": 3, "Param": [0, 0.001]}, {"ID": 3, "Type": 15}])");
  ChangeAI(0);
  ChangeAI(404);
  EXPECT_TRUE(log.Has("Invalid AI: 0") && log.Has("AI:404 配置不存在"));
  // Both refused changes leave the running tree alone, so it draws in ticks 1 and 4, once in
  // three.
  EXPECT_EQ(DrawsByTick(4), "1001");
  monster->GetCmpt<AICmpt>()->PauseAI();
  EXPECT_EQ(DrawsByTick(4), "0000");
  monster->GetCmpt<AICmpt>()->Resume();
  // The pause keeps the tree's place: after four counted ticks the rhythm 1001001 goes on with its
  // last three.
  EXPECT_EQ(DrawsByTick(3), "001");
  battle->Context().IsBattleFinish = true;
  EXPECT_EQ(DrawsByTick(6), "000000");
}

// The old tree goes on with its step after the change, so it must not be freed yet.
TEST_F(AI, ATreeMayBeReplacedFromWithinItsOwnStep) {
  Start(R"([{"ID": 1, "Type": 101, "Param": [1], "SubAIList": [2]}, {"ID": 2, "Type": 10, "Param": [90]},
            {"ID": 3, "Type": 101, "Param": [1], "SubAIList": [4]}, {"ID": 4, "Type": 3, "Param": [0, 0.001]}])");
  struct Changer {
    void OnWalkOrdered(const TSVector&, FP) { ai->ChangeAI(3); }
    AICmpt* ai;
  } changer{monster->GetCmpt<AICmpt>()};
  monster->Event.AddEventListener<ActorEntityEventType::CtrlMoveToPos, &Changer::OnWalkOrdered>(&changer);
  // The first tick belongs to the old tree, whose walk order triggers the swap; the new loop of
  // one wait then draws every second tick.
  EXPECT_EQ(DrawsByTick(5), "01010");
}

TEST_F(AI, RandomWalksTryAsOftenAsTheyMayAndKeepClearOfWalls) {
  Start(R"([{"ID": 1, "Type": 15},
            {"ID": 2, "Type": 1, "Param": [1, 2, -1, 4]}, {"ID": 3, "Type": 1, "Param": [1, 2, 0, 9]},
            {"ID": 4, "Type": 1, "Param": [1, 2, 0, 0]}, {"ID": 5, "Type": 1, "Param": [2, 2, 0, 4]},
            {"ID": 6, "Type": 1, "Param": [20, 21, 99, 4]}])");
  // A try costs two draws, or one when the least and the greatest distance are equal. So the nine
  // tries asked for in task 3 are cut to four, 4 * 2 = 8 draws, and the zero tries of task 4 are
  // raised to one.
  const struct {
    const char* what;
    uint32_t task;
    uint64_t draws;
    bool walks;
  } cases[] = {
      {"no free distance is asked for", 2, 2, true},
      {"a free distance of 0 never succeeds, in four tries at most", 3, 8, false},
      {"one try at least", 4, 2, false},
      {"a fixed distance gets one try", 5, 1, false},
      {"walls are in the way", 6, 8, false},
  };
  for (const auto& [what, task, draws, walks] : cases) {
    // A walk of at most 2 is over after 20 ticks, so the monster stands still again before the
    // next task is judged.
    battle->Tick(30);
    const uint64_t before = Draws();
    // A task that is itself the root acts within this call, so its draws and the new state can be
    // checked without a tick.
    ChangeAI(task);
    EXPECT_EQ(Draws() - before, draws) << what;
    EXPECT_EQ(monster->CurrState() == ActorStateID::Move, walks) << what;
  }
}

TEST_F(AI, StraightWalksStopOffTheWallAndAReboundGoesOnFromThere) {
  Start(R"([{"ID": 1, "Type": 14, "Param": [180, 2]}, {"ID": 2, "Type": 9, "Param": [-90, -200]},
            {"ID": 3, "Type": 101, "SubAIList": [4, 5]}, {"ID": 4, "Type": 10, "Param": [45]}, {"ID": 5, "Type": 15},
            {"ID": 6, "Type": 101, "Param": [1], "SubAIList": [4]}])");
  battle->Tick(60);
  EXPECT_THAT(monster->Position(), IsNear(TSVector(0, 0, -2)));
  ChangeAI(2);
  battle->Tick(60);
  EXPECT_THAT(monster->Position(), IsNear(TSVector(-3.5_fp, 0, -2)));

  ChangeAI(6);
  std::vector<TSVector> stops;
  // A stop is recorded for each idle tick, so the test counts on a single one between two walks. A
  // leg is about 10.3 long, or 103 ticks, and 400 leave room for two.
  for (int tick = 0; tick < 400 && stops.size() < 2; ++tick) {
    battle->Tick();
    if (monster->CurrState() == ActorStateID::Idle) stops.push_back(monster->Position());
  }
  // From (-3.5, -2) at 45 degrees the wall x = 4 is met 7.5 further along both axes, at z = 5.5,
  // and the monster stops 0.5 short of it in x. The rebound covers another 7.5 to the wall x = -4,
  // which gives z = 13.
  EXPECT_THAT(stops, testing::ElementsAre(IsNear(TSVector(3.5_fp, 0, 5.5_fp), FP::EN2),
                                          IsNear(TSVector(-3.5_fp, 0, 13), FP::EN2)));
}

TEST_F(AI, AFollowerTakesTheNearestEnemyAndLooksItsPlaceUpEverySecond) {
  Start(R"([{"ID": 1, "Type": 101, "SubAIList": [2, 3]}, {"ID": 2, "Type": 12}, {"ID": 3, "Type": 4, "Param": [1]}])");
  SpawnEnemy({0, 0, 11});
  // It is as near as the enemy at z = -10; the one spawned earlier wins the tie.
  ActorEntity* first = SpawnEnemy({0, 0, 10});
  SpawnEnemy({0, 0, -10});
  battle->Tick(5);
  EXPECT_EQ(monster->Target(), first);

  first->SetPosition({0, 0, -3});
  battle->Tick(25);
  // The enemy is already behind the monster, which still heads for the old place because the
  // second is not over.
  EXPECT_GT(monster->Position().z, 3);
  battle->Tick(90);
  // The follower stops about 1 from its target at z = -3, its parameter, and the last step of 0.1
  // may carry it slightly past -2.
  EXPECT_THAT(monster->Position().z, IsNear(-2.06_fp, 0.07_fp));
}

TEST_F(AI, AttacksPlayTheNumberedSkillAndWaitsFaceTheTarget) {
  Start(R"([{"ID": 1, "Type": 15}, {"ID": 2, "Type": 2, "Param": [2]}, {"ID": 3, "Type": 2, "Param": [0]},
            {"ID": 4, "Type": 5, "Param": [2, 1, 2, -1, 1]}, {"ID": 5, "Type": 6, "Param": [2, 90, 10, 3, 4]},
            {"ID": 6, "Type": 6, "Param": [2, 90, 10, 5, 4]}, {"ID": 7, "Type": 3, "Param": [1, 1, 1]}])");
  monster->SetTarget(SpawnEnemy({0, 0, -30}));
  // Attack numbers count from 1, so 2 means the second entry of Skills, 2001, and 0 plays nothing.
  // Tasks 5 and 6 differ just in their fourth parameter, 3 against 5, and the latter gives no
  // attack.
  for (const auto& [task, skill] : {std::pair{2u, 2001u}, {3u, 0u}, {4u, 2001u}, {5u, 2001u}, {6u, 0u}}) {
    ChangeAI(task);
    EXPECT_EQ(monster->Caster->CurrSkillId(), skill) << task;
    // The skill has to be over before the next task, or the cases that expect 0 would still see
    // the previous one.
    battle->Tick(120);
  }
  EXPECT_THAT(monster->Forward(), IsNear(TSVector::right));
  ChangeAI(7);
  battle->Tick();
  // The last attack left the monster facing right; one tick of the wait turns it to the enemy at z
  // = -30.
  EXPECT_THAT(monster->Forward(), IsNear(TSVector::back));
}

}  // namespace
}  // namespace BattleCore
