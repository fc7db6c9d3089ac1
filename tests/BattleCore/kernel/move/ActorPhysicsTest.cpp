#include "BattleCore/kernel/move/ActorPhysics.h"

#include "Support/BattleCore/TestBattle.h"
#include "Support/QorFixLib/Numbers.h"

namespace BattleCore {
namespace {

constexpr auto kEnemies = ActorEntitySideFilter::EnemiesOf(ActorEntitySide::SideAtk);

// All queries start at the height `y` above the origin and point along z.
class ActorQuery : public testing::Test {
 protected:
  using Query = std::function<void()>;

  Query Ray(FP length, FP y = 1) {
    return [=, this] { physics.RaycastActor({0, y, 0}, {0, 0, 3}, length, found, kEnemies); };
  }
  Query Sweep(FP length) {
    return [=, this] { physics.SphereCastActor({0, 1, 0}, 1, {0, 0, 3}, length, found, kEnemies); };
  }
  Query Circle(FP y = 1) {
    return [=, this] { physics.SphereOverlapActor({0, y, 0}, 4, found, kEnemies); };
  }
  Query Sector(FP degrees) {
    return [=, this] { physics.RangeOverlapActor({0, 1, 0}, 4, {0, 0, 3}, degrees, found, kEnemies); };
  }
  Query Box(FP y = 1) {
    return [=, this] { physics.BoxOverlapActor({0, y, 0}, 4, 10, {0, 0, 3}, found, kEnemies); };
  }

  TestDriver driver;
  TestBattle battle;
  ActorPhysics& physics = battle.Actors().Physics();
  ActorPhysics::Actors found;
};

TEST_F(ActorQuery, TouchesACylinderOfRadiusOneHalfAndHeightTwo) {
  const struct {
    const char* what;
    Query query;
    TSVector actorAt;
    bool touches;
  } cases[] = {
      {"a ray grazes", Ray(5), {0.49_fp, 0, 3}, true},
      {"a ray passes by", Ray(5), {0.51_fp, 0, 3}, false},
      {"a ray just reaches", Ray(5), {0, 0, 5.49_fp}, true},
      {"a ray falls short", Ray(5), {0, 0, 5.51_fp}, false},
      {"behind a ray", Ray(5), {0, 0, -1}, false},
      {"a ray passes over", Ray(5, 3), {0, 0, 3}, false},
      {"a ray of no length reports everybody", Ray(0), {20, 0, 20}, true},
      {"a sweep's rectangle reaches behind its start", Sweep(10), {1.4_fp, 0, -5}, true},
      {"and leaves a gap before its end", Sweep(10), {0, 0, 7}, false},
      {"a sweep's end", Sweep(10), {0, 0, 11.49_fp}, true},
      {"a circle's rim", Circle(), {-4.49_fp, 0, 0}, true},
      {"beyond a circle", Circle(), {-4.51_fp, 0, 0}, false},
      {"a circle from above", Circle(9), {1, 0, 0}, true},
      {"an actor above a circle", Circle(), {1, 1.5_fp, 0}, false},
      {"within a sector", Sector(90), {1.9_fp, 0, 2}, true},
      {"a sector goes by the actor's centre", Sector(90), {2.1_fp, 0, 2}, false},
      {"on a sector's tip", Sector(1), {0, 0, -0.005_fp}, true},
      {"inside a box, off its edges", Box(), {1, 0, -4}, true},
      {"at a box's corner", Box(), {2.3_fp, 0, 5.3_fp}, true},
      {"beside a box", Box(), {2.51_fp, 0, 0}, false},
      {"a box passes over", Box(3), {0, 0, 0}, false},
  };
  ActorEntity* actor = battle.Spawn();
  for (const auto& c : cases) {
    actor->SetPosition(c.actorAt);
    c.query();
    EXPECT_EQ(!found.empty(), c.touches) << c.what;
  }
}

TEST_F(ActorQuery, ListsBySideThenByAgeAndLeavesOutFriendsTheDeadAndTheIntangible) {
  ActorEntity* ofLaterSide = battle.Spawn({.side = ActorEntitySide::SidePvp1});
  ActorEntity* older = battle.Spawn({.position = {0, 0, 3}});
  ActorEntity* nearer = battle.Spawn({.position = {0, 0, 1}});
  battle.Spawn({.side = ActorEntitySide::SideAtk});
  battle.Spawn()->ColliderEnable = false;
  battle.Hit(battle.Spawn(), 5000);
  Circle()();
  EXPECT_THAT(found, testing::ElementsAre(older, nearer, ofLaterSide));
}

}  // namespace
}  // namespace BattleCore
