/*
 * Checks casts and trigger events on a few shapes placed by hand. The cast test sets up a turned
 * wall behind a trigger sphere and compares hit distances that can be worked out on paper. The
 * trigger test moves a sphere through a box, one frame step per position, and reads the events
 * back as a story.
 */
#include "Engine/Physics/Physics.h"

#include <gtest/gtest.h>

#include "Engine/Frame/Frame.h"
#include "Engine/Scene/SceneObject.h"

namespace Engine {
namespace {

// Makes a new object for each shape and returns the collider, through which the test can still
// change the object.
template <class Shape>
Shape& Place(Vector3 position) {
  SceneObject& object = SceneObject::Create("shape");
  object.GetTransform().SetPosition(position);
  return object.Add<Shape>();
}

TEST(Physics, CastsFindTheNearestColliderThatTheyMayMeet) {
  BoxCollider& wall = Place<BoxCollider>({0, 0, 10});
  // Thin along x, but the turn of 90 degrees makes it thin along z, so its front lies at 10 - 1 =
  // 9. A cast that ignored the turn would meet it elsewhere.
  wall.size = {2, 20, 20};
  wall.GetTransform().SetRotation(Quaternion::Euler({0, 90, 0}));
  wall.Object().SetLayer(3);
  Place<SphereCollider>({0, 0, 5}).isTrigger = true;

  const Vector3 ahead = Vector3::Forward();
  const struct {
    const char* name;
    std::optional<CastHit> hit;
    float distance;  // below 0: a miss
  } cases[] = {
      {"the trigger first", Physics::RayCast({}, ahead * 7, 100), 4.5f},
      {"triggers ignored", Physics::RayCast({}, ahead, 100, Layers::kAll, Triggers::Ignore), 9},
      {"by layer", Physics::RayCast({}, ahead, 100, Layers::Mask(3)), 9},
      {"a sphere stops earlier", Physics::SphereCast({}, 1, ahead, 100), 3.5f},
      {"a sphere grazes what a ray passes", Physics::SphereCast({0.9f, 0, 0}, 1, ahead, 100), 3.8f},
      {"from inside the trigger", Physics::RayCast({0, 0, 5}, ahead, 100), 4},
      {"a line that ends short", Physics::LineCast({}, {0, 0, 4}), -1},
      {"backwards", Physics::RayCast({}, -ahead, 100), -1},
  };
  for (const auto& [name, hit, distance] : cases) EXPECT_NEAR(hit ? hit->distance : -1, distance, 1e-3) << name;
  // The slanting ray reaches the front at x = -3. The normal must be turned with the wall: without
  // the turn, a side facing -x would be hit.
  EXPECT_NEAR(Physics::RayCast({-12, 0, 0}, {1, 0, 1}, 100)->normal.z, -1, 1e-2);
}

struct Doorman : Component {
  void OnTriggerEnter(Collider&) override { story += "enter "; }
  void OnTriggerStay(Collider&) override { story += "stay "; }
  void OnTriggerExit(Collider&) override { story += "exit "; }
  std::string story;
};

TEST(Physics, ATriggerTellsWhoEntersStaysAndLeaves) {
  Place<BoxCollider>({}).isTrigger = true;
  SphereCollider& visitor = Place<SphereCollider>({});
  const Doorman& doorman = visitor.Object().Add<Doorman>();
  // Box and sphere each reach .5 from their centre, so they overlap while x is between -1 and 1.
  // The five steps are therefore outside, enter, stay, exit and outside, and the last adds no
  // word.
  for (const float x : {-2.0f, -0.9f, 0.0f, 1.1f, 2.0f}) {
    visitor.GetTransform().SetPosition({x, 0, 0});
    Frame::Step();
  }
  EXPECT_EQ(doorman.story, "enter stay exit ");
}

}  // namespace
}  // namespace Engine
