/*
 * Checks ray and circle casts against a 2D world of shapes, together with the tree that finds
 * candidates and the step that merges boxes into walls. Shapes stand on the ground plane, while a
 * cast also carries a height that comes back in the hit point. The cast tests build a world, cast
 * through a layer mask and compare distance, normal and object name. Results that depend on the
 * order of visits or on rounding are pinned as well, since the server decides them the same way.
 */
#include "QorFixLib/Physics2D/PhyWorld.h"

#include "QorFixLib/Physics2D/PhyBoxSimplify.h"
#include "QorFixLib/Physics2D/Shape.h"
#include "Support/QorFixLib/Numbers.h"
#include "Support/QorFixLib/ObstacleField.h"

namespace BattleCore::Physics2D {
namespace {

using testing::ElementsAre;

constexpr int32_t kWallLayer = 3;
// Casts take a mask with one bit per layer, so layer 3 becomes 8.
constexpr int32_t kWalls = 1 << kWallLayer;
constexpr TSVector2 kEast = TSVector2::right;

const Shape kBox = Shape::Polygon(CreateRectangle({2, 2}));
// The same square as kBox with its corners in the opposite order; the ray test expects the same
// hit and the same outward normal.
const Shape kClockwiseBox = Shape::Polygon({{-1, -1}, {-1, 1}, {1, 1}, {1, -1}});
const Shape kPost = Shape::Circle(1);
const Shape kFence = Shape::Edge({0, -1}, {0, 1});
// Placed at (5, 0), its first edge stands at x = 7, its middle edge at x = 5, and its loose end at
// (4, 1).
const Shape kZigzag = Shape::Chain({{2, -3}, {2, -1}, {0, -1}, {0, 1}, {-1, 1}});

// What a cast should report, on the ground plane; the normal points from the shape towards the
// caster.
struct Hit {
  FP distance;
  TSVector2 normal;
};

// A cast eastwards over ten units at one shape that stands at (5, 0).
struct CastCase {
  const char* what;
  const Shape& shape;
  TSVector2 start;
  std::optional<Hit> hit;
  TSVector2 forward = kEast;
};

// Runs each case in a world of its own, as a ray when no radius is given and as a circle
// otherwise.
void ExpectCasts(std::optional<FP> radius, std::initializer_list<CastCase> cases) {
  for (const CastCase& c : cases) {
    SCOPED_TRACE(c.what);
    PhyWorld world(0);
    world.AddShape("wall", {5, 0}, c.forward, c.shape, kWallLayer);
    PhyHitInfo hit;
    const bool hits = radius ? world.CircleCast(c.start, 1, *radius, kEast, 10, kWalls, hit)
                             : world.Raycast(c.start, 1, kEast, 10, kWalls, hit);
    EXPECT_EQ(hits, c.hit.has_value());
    // Stops after a mismatch too, since one side would then have no hit to compare.
    if (!hits || !c.hit) continue;
    EXPECT_THAT(hit.distance, IsNear(c.hit->distance, 0.003_fp));
    EXPECT_THAT(hit.normal, IsNear(FromGround(c.hit->normal), FP::EN2));
    const TSVector2 center = c.start + kEast * hit.distance;
    // The hit point lies on the circle's rim, one radius from its centre against the normal, and
    // at the cast's height of 1. For a ray the radius is 0 and the centre is the point itself.
    EXPECT_THAT(hit.point, IsNear(FromGround(center - c.hit->normal * radius.value_or(0), 1), 0.02_fp));
  }
}

TEST(PhyWorld, RaysHitEveryKindOfShape) {
  // The box turned by 45 degrees has its corner at x = 5 - 1.414 = 3.586. Half a unit off the axis
  // its side lies 0.5 further on, at 4.086.
  const FP diagonal = FP::Sqrt(FP::Half);
  ExpectCasts(std::nullopt,
              {
                  {"box", kBox, {0, 0}, Hit{4, {-1, 0}}},
                  {"clockwise box", kClockwiseBox, {0, 0}, Hit{4, {-1, 0}}},
                  {"turned box", kBox, {0, FP::Half}, Hit{4.086_fp, {-diagonal, diagonal}}, {diagonal, diagonal}},
                  {"beside a box", kBox, {0, 1.05_fp}, std::nullopt},
                  {"inside a box", kBox, {5, 0}, std::nullopt},
                  {"circle", kPost, {0, 0.6_fp}, Hit{4.2_fp, {-0.8_fp, 0.6_fp}}},
                  {"inside a circle", kPost, {5, 0}, std::nullopt},
                  {"edge", kFence, {0, 0}, Hit{5, {-1, 0}}},
                  {"edge from behind", kFence, {0, 0}, Hit{5, {-1, 0}}, TSVector2::left},
                  {"past an edge's end", kFence, {0, 1.05_fp}, std::nullopt},
                  {"too short", kFence, {-5.05_fp, 0}, std::nullopt},
                  {"a chain's middle edge", kZigzag, {0, 0}, Hit{5, {-1, 0}}},
                  {"a chain's first edge", kZigzag, {0, -2}, Hit{7, {-1, 0}}},
              });
}

// A circle stops 0.015 deep in a shape's skin, which is 0.01 thick for all but round ones.
TEST(PhyWorld, CirclesHitEveryKindOfShape) {
  // For the flat face at x = 4, a centre at 3.5 would just touch, and the allowed depth adds 0.015
  // - 0.01 to give 3.505. At the corner the centre ends 0.5 + 0.01 - 0.015 = 0.495 away: 0.297
  // sideways leaves 0.396 along the cast, hence 3.604. A circle that starts in contact is hit at
  // distance 0 when it moves inwards, and not at all when it moves away.
  ExpectCasts(FP::Half, {
                            {"box", kBox, {0, 0}, Hit{3.505_fp, {-1, 0}}},
                            {"a box's corner", kBox, {0, 1.297_fp}, Hit{3.604_fp, {-0.8_fp, 0.6_fp}}},
                            {"beside a box", kBox, {0, 1.51_fp}, std::nullopt},
                            {"already touching", kBox, {3.52_fp, 0}, Hit{0, {-1, 0}}},
                            {"leaving a touched box", kBox, {6.4_fp, 0}, std::nullopt},
                            {"circle", kPost, {0, 0.891_fp}, Hit{3.812_fp, {-0.8_fp, 0.6_fp}}},
                            {"edge", kFence, {0, 0}, Hit{4.505_fp, {-1, 0}}},
                            {"edge from behind", kFence, {0, 0}, Hit{4.505_fp, {-1, 0}}, TSVector2::left},
                            {"an edge's end", kFence, {0, -1.297_fp}, Hit{4.604_fp, {-0.8_fp, -0.6_fp}}},
                            {"a chain's middle edge", kZigzag, {0, 0}, Hit{4.505_fp, {-1, 0}}},
                            {"a chain's loose end", kZigzag, {0, 1}, Hit{3.505_fp, {-1, 0}}},
                        });
}

TEST(PhyWorld, EquallyNearShapesAreDecidedByTheOrderOfVisits) {
  // The later of two is visited first. A ray keeps the last hit; a circle the first, unless that was on no face.
  const struct {
    const Shape& shape;
    const char* byRay;
    const char* byCircle;
  } cases[] = {{kFence, "earlier", "later"}, {kPost, "earlier", "earlier"}};
  for (const auto& [shape, byRay, byCircle] : cases) {
    PhyWorld world(0);
    // Both shapes stand on the same spot, so nothing but the order of adding them can decide the
    // winner.
    world.AddShape("earlier", {5, 0}, kEast, shape, kWallLayer);
    world.AddShape("later", {5, 0}, kEast, shape, kWallLayer);
    PhyHitInfo hit;
    ASSERT_TRUE(world.Raycast({0, 0}, 0, kEast, 8, kWalls, hit));
    EXPECT_EQ(hit.go->name, byRay);
    ASSERT_TRUE(world.CircleCast({0, 0}, 0, FP::Half, kEast, 8, kWalls, hit));
    EXPECT_EQ(hit.go->name, byCircle);
  }
}

TEST(PhyWorld, OneCastCollectsEveryColliderOnItsWay) {
  PhyWorld world(0);
  // Each fence is named after its x, which is also its distance from the origin. The one at 12
  // lies beyond the cast's length of 10.
  for (const int x : {8, 3, 5, 12}) world.AddShape(std::to_string(x), {x, 0}, kEast, kFence, kWallLayer);
  world.AddShape("other layer", {4, 0}, kEast, kFence, kWallLayer + 1);
  std::vector<PhyHitInfo> hits;
  ASSERT_TRUE(world.RaycastAll({0, 0}, 1, kEast, 10, kWalls, hits));
  std::vector<std::string> names;
  for (const PhyHitInfo& hit : hits) {
    names.push_back(hit.go->name);
    // AsInt rounds down, so a distance even one step short of the fence would give the number
    // below and fail.
    EXPECT_EQ(std::to_string(hit.distance.AsInt()), hit.go->name);
  }
  EXPECT_THAT(names, testing::UnorderedElementsAre("3", "5", "8"));
  // A cast that misses must also clear the list, which still holds the three hits from before.
  EXPECT_FALSE(world.RaycastAll({0, 9}, 1, kEast, 10, kWalls, hits));
  EXPECT_TRUE(hits.empty());
}

TEST(PhyWorld, CastsFollowMasksMovesAndRemovals) {
  PhyWorld world(0);
  // The box is 1 deep along its forward direction and 4 wide across it, so it reaches from y = -2
  // to 2 and blocks the ray at y = 1. Layer 31 is the sign bit of the mask, which -1 includes.
  PhyObject* shield = world.AddBoxCollider("shield", {3, 0}, kEast, {1, 4}, 31);
  // The ray at y = 1 just touches the top of this circle, and that counts as a hit.
  world.AddCircleCollider("post", {8, 0}, kEast, 1, kWallLayer);
  const auto nearest = [&](int32_t mask) {
    PhyHitInfo hit;
    return world.Raycast({0, 1}, 0, kEast, 10, mask, hit) ? hit.go->name : "nothing";
  };
  EXPECT_EQ(nearest(-1), "shield");
  EXPECT_EQ(nearest(kWalls), "post");
  // Turned upwards, the box spans only y = -0.5 to 0.5, and the ray passes over it.
  shield->SetForward(TSVector2::up);
  EXPECT_EQ(nearest(-1), "post");
  shield->SetPosition({5, 1});
  EXPECT_EQ(nearest(-1), "shield");
  world.RemoveObject(shield);
  // Removing an object twice is allowed, and its pointer stays usable: moving it afterwards must
  // not bring it back into the world.
  world.RemoveObject(shield);
  shield->SetPosition({4, 1});
  EXPECT_EQ(nearest(-1), "post");
  world.Destroy();
  EXPECT_EQ(nearest(-1), "nothing");
  // A destroyed world is empty but can be filled again.
  world.AddBoxCollider("new", {3, 0}, kEast, {1, 4}, kWallLayer);
  EXPECT_EQ(nearest(-1), "new");
}

TEST(PhyWorld, AFallingRayHitsTheFloorUnlessAWallIsAsNear) {
  PhyWorld world(0);
  world.AddShape("wall", {4, 0}, kEast, kFence, kWallLayer);
  // The ray sinks half a unit for each unit east, so from height h it meets the floor at x = 2h.
  const TSVector falling{1, -FP::Half, 0};
  // Height 1 lands at x = 2, before the wall at 4. Height 2 reaches both at x = 4 and the wall
  // wins the tie. Height 3 meets the wall first, and a start below the floor reports the ground.
  const std::pair<FP, const char*> cases[] = {{1, "ground"}, {2, "wall"}, {3, "wall"}, {-1, "ground"}};
  for (const auto& [height, name] : cases) {
    PhyHitInfo hit;
    ASSERT_TRUE(world.Raycast({0, height, 0}, falling, 8, kWalls, hit));
    EXPECT_EQ(hit.go->name, name) << height.ToString();
  }
  PhyHitInfo hit;
  EXPECT_FALSE(world.Raycast({0, 2, 0}, TSVector::down, 1, 0, hit));
  // The floor is hit even with an empty mask, provided that the ray is long enough to reach it.
  EXPECT_TRUE(world.Raycast({0, 2, 0}, TSVector::down, 5, 0, hit));
  EXPECT_EQ(hit.point, TSVector::zero);
}

TEST(PhyWorld, TheQuickCastsSideRaysLieOneUnitOffWhateverTheRadius) {
  PhyWorld world(0);
  // The middle ray runs along y = 0 and misses this post, which spans 0.75 to 1.25. The side ray
  // at y = 1 meets it at 3 - 0.25 = 2.75, although the radius is just 0.1.
  world.AddCircleCollider("post", {3, 1}, kEast, 0.25_fp, kWallLayer);
  FP distance = 7;
  EXPECT_TRUE(world.CircleCastQuick({0, 1, 0}, FP::EN1, TSVector::right, distance, 5, kWalls));
  EXPECT_THAT(distance, IsNear(2.75_fp));
  EXPECT_FALSE(world.CircleCastQuick({0, 1, 0}, FP::EN1, TSVector::left, distance, 5, kWalls));
  // A miss overwrites the distance with 0, so the return value alone tells it from a hit at the
  // start.
  EXPECT_EQ(distance, 0);
}

// The post touches the border of its box in the tree, and the box above that one rounds to one raw step narrower.
TEST(PhyWorld, AShortRayIsPrunedByTheTreeLikeALongOne) {
  PhyWorld world(0);
  world.AddShape("moved", {0, 0}, kEast, kPost, kWallLayer)->SetPosition({FP::EN1, 0});
  // The ray runs along x = 1.1, exactly the post's right edge, and touches it at y = 0.
  const auto grazes = [&](FP length) {
    PhyHitInfo hit;
    return world.Raycast({1 + FP::EN1, -0.25_fp}, 0, TSVector2::up, length, kWalls, hit);
  };
  EXPECT_TRUE(grazes(FP::Half));
  // With one post its own box is the root of the tree. The neighbour adds a box above it, and the
  // ray falls just outside that one, so the post is not tested at either length.
  world.AddShape("neighbour", {-5 - FP::Precision, 0}, kEast, kPost, kWallLayer);
  EXPECT_FALSE(grazes(2));
  EXPECT_FALSE(grazes(FP::Half));
}

// Not so for chains: a circle that meets one right at a joint can slip through, on the server as well.
TEST(PhyWorld, ACircleIsStoppedNoLaterThanTheRayThroughItsCentre) {
  ObstacleField field(7, 200);
  const int32_t mask = ~(1 << ObstacleField::kChainLayer);
  int compared = 0;
  for (int i = 0; i < 2'000; ++i) {
    const auto [position, direction] = field.NextStart();
    PhyHitInfo ray, circle;
    if (!field.world.Raycast(position, 0, direction, 10, mask, ray) || ray.distance < 3) continue;
    ++compared;
    ASSERT_TRUE(field.world.CircleCast(position, 0, FP::Half, direction, 10, mask, circle)) << i;
    // The rim runs half a unit ahead of the centre, far more than the 0.015 it may sink in, so the
    // circle has to stop first.
    EXPECT_LT(circle.distance, ray.distance) << i;
  }
  // Many starts are skipped because the ray misses or hits too near, so this makes sure that
  // enough of them were compared.
  EXPECT_GT(compared, 300);
}

TEST(DynamicTree, KeepsTheServersShape) {
  DynamicTree tree;
  const auto boxAt = [](FP x) { return AABB{{x, 0}, {x + 1, 1}}; };
  const auto visits = [&] {
    std::vector<int> order;
    // Both callbacks answer true, so no branch is pruned and the walk does not stop early; the
    // child number serves as a label for the leaf.
    tree.Walk([](const AABB&) { return true; }, [&](Proxy proxy) { return order.push_back(proxy.child), true; });
    return order;
  };
  tree.AddProxy(boxAt(0), {nullptr, 0});
  const int second = tree.AddProxy(boxAt(1), {nullptr, 1});
  // Pairing with the root would be cheapest, but the descent goes on, because the second child beats the first.
  tree.AddProxy(boxAt(50), {nullptr, 2});
  EXPECT_THAT(visits(), ElementsAre(2, 1, 0));
  // Here it stops, and the rotation that follows hands leaf 0 over to the new pair.
  tree.AddProxy(boxAt(-500), {nullptr, 3});
  EXPECT_THAT(visits(), ElementsAre(2, 1, 3, 0));

  // The tree stores a box somewhat wider than the one given. A shift of 0.05 stays inside it, so
  // the proxy is not reinserted and the tree keeps its shape.
  EXPECT_FALSE(tree.MoveProxy(second, boxAt(1.05_fp)));
  // This move leaves the stored box, so the leaf is taken out and inserted again next to its new
  // neighbour at 50.
  EXPECT_TRUE(tree.MoveProxy(second, boxAt(51)));
  EXPECT_THAT(visits(), ElementsAre(1, 2, 3, 0));
}

TEST(PhyBoxSimplify, RemovesSharedWallsAndJoinsTheRest) {
  const struct {
    const char* what;
    TSVector2 secondCenter;
    int32_t secondLayer;
    bool secondCanMerge;
    // Two 2 by 2 boxes side by side lose the wall between them, and their long sides join into
    // walls of 4, leaving end walls of 2. If the second must stay whole, the first still gives up
    // the shared wall and keeps three of length 2. Walls that overlap only in part are left alone.
    std::vector<int> wallLengths;  // 0 stands for a whole box.
  } cases[] = {
      {"side by side", {2, 0}, 1, true, {2, 2, 4, 4}},
      {"on different layers", {2, 0}, 2, true, {0, 0}},
      {"one stays whole", {2, 0}, 1, false, {0, 2, 2, 2}},
      {"shifted along the wall", {2, 1}, 1, true, {0, 0}},
  };
  for (const auto& c : cases) {
    PhyBoxSimplify boxes;
    boxes.AddBox("first", {0, 0}, kEast, {2, 2}, 1, /*canMerge=*/true);
    boxes.AddBox("second", c.secondCenter, kEast, {2, 2}, c.secondLayer, c.secondCanMerge);
    std::vector<int> lengths;
    PhyWorld world(0);
    for (const MergeShape& shape : boxes.Simplify()) {
      lengths.push_back(shape.m_loop ? 0 : (shape.m_vertex[1] - shape.m_vertex[0]).magnitude().AsInt());
      world.AddMergeShape(shape);
    }
    EXPECT_THAT(lengths, testing::UnorderedElementsAreArray(c.wallLengths)) << c.what;
    PhyHitInfo hit;
    // Whatever was merged, the outer wall at x = -1 has to remain, exactly 4 units from the start
    // at -5.
    EXPECT_TRUE(world.Raycast({-5, 0}, 0, kEast, 8, -1, hit) && hit.distance == 4) << c.what;
  }
}

}  // namespace
}  // namespace BattleCore::Physics2D
