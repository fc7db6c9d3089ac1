/*
 * Builds small trees of objects and checks when their components are called, how copies and new
 * parents treat references and places, and what survives a change of scene. Probe writes each call
 * into one global text, which TakeCalls returns and empties, so order and number of calls are
 * compared as a string. Its onCall hook lets a test destroy, create or throw in the midst of a
 * call. Frame::Step drives starts, updates and late updates, while activation and destruction are
 * heard at once.
 */
#include <gmock/gmock.h>

#include "Engine/Frame/Frame.h"
#include "Engine/Scene/Fields.h"
#include "Engine/Scene/SceneObject.h"
#include "Engine/Scene/Scenes.h"
#include "QorProtoBase/GameError.h"
#include "Support/Engine/LogCapture.h"

namespace Engine {
namespace {

std::string g_calls;

// Empties the text as well, so the next check sees just what came after this one. Tests share it:
// one that compares the whole of it must begin with it empty.
std::string TakeCalls() { return std::exchange(g_calls, ""); }

struct Probe : Component {
  void Note(const char* call) {
    g_calls += Object().Name() + "." + call + " ";
    // Comes last, because the hook may destroy this very component. On an active object the hook
    // is set after Add has already called created and enabled, so it misses those two.
    if (onCall) onCall(call);
  }
  void OnCreated() override { Note("created"); }
  void OnEnabled() override { Note("enabled"); }
  void OnStart() override { Note("start"); }
  void OnUpdate() override { Note("update"); }
  void OnLateUpdate() override { Note("late"); }
  void OnDisabled() override { Note("disabled"); }
  void OnDestroyed() override { Note("destroyed"); }

  std::function<void(std::string_view)> onCall;
};

// Keeps the speed it had when it was created, which tells whether a copy gets its fields before or
// after it wakes.
struct Follower : Component {
  void ListFields(Fields& fields) override {
    fields("speed", speed);
    fields("target", target);
    fields("home", home);
  }
  void OnCreated() override { speedAtCreation = speed; }

  float speed = 0;
  float speedAtCreation = 0;
  Ref<Transform> target;
  Ref<SceneObject> home;
};

void ExpectNear(Vector3 actual, Vector3 expected) {
  EXPECT_LT((actual - expected).Length(), 1e-3f) << actual.x << ", " << actual.y << ", " << actual.z;
}

TEST(Scene, ComponentsHearOfTheirLifeInOrder) {
  SceneObject& a = SceneObject::Create("a");
  a.SetActive(false);
  // The child's probe is added before the parent's, so the order seen below comes from the tree
  // and not from the order of adding.
  SceneObject::Create("b", &a).Add<Probe>();
  a.Add<Probe>();
  Frame::Step();
  EXPECT_EQ(TakeCalls(), "");

  a.SetActive(true);
  EXPECT_EQ(TakeCalls(), "a.created a.enabled b.created b.enabled ");
  Frame::Step();
  // All starts come before the first update, and all updates before the first late one.
  EXPECT_EQ(TakeCalls(), "a.start b.start a.update b.update a.late b.late ");
  a.Get<Probe>()->SetEnabled(false);
  Frame::Step();
  EXPECT_EQ(TakeCalls(), "a.disabled b.update b.late ");
  SceneObject::Destroy(&a);
  // The first was disabled already and doesn't hear of it again; its child was still enabled and
  // does.
  EXPECT_EQ(TakeCalls(), "a.destroyed b.disabled b.destroyed ");
}

TEST(Scene, AComponentMayDestroyItsAncestorsAndFailWithoutHarm) {
  const LogCapture log;
  const Ref<SceneObject> parent = SceneObject::Create("parent");
  const Ref<Probe> child = SceneObject::Create("child", parent).Add<Probe>();
  SceneObject::Create("other").Add<Probe>();
  // One update sets off a chain: the child destroys itself, in the midst of that its parent, and
  // then throws. The error must end up in the log, each end be heard once, and the other object
  // still have its turn.
  child->onCall = [&](std::string_view call) {
    if (call == "update") SceneObject::Destroy(&child->Object());
    if (call == "destroyed") SceneObject::Destroy(parent);
    if (call == "update") throw GameError("broken update");
  };
  Frame::Step();
  EXPECT_FALSE(parent);
  EXPECT_FALSE(child);
  EXPECT_THAT(TakeCalls(), testing::EndsWith("child.update child.disabled child.destroyed other.update other.late "));
  EXPECT_TRUE(log.Has("broken update"));
}

TEST(Scene, AllOfATreeHearsOfItsEndWhenACallbackDestroysTheAncestor) {
  SceneObject& parent = SceneObject::Create("parent");
  SceneObject& child = SceneObject::Create("child", &parent);
  child.Add<Probe>().onCall = [&parent](std::string_view call) {
    // The parent's tree holds the child whose end is under way, and the object below it. Both ends
    // reach that one, but it may hear of its own just once.
    if (call == "destroyed") SceneObject::Destroy(&parent);
  };
  SceneObject::Create("below", &child).Add<Probe>();
  // Drops the calls from creation, as the whole text is compared below.
  TakeCalls();
  SceneObject::Destroy(&child);
  EXPECT_EQ(TakeCalls(), "child.disabled child.destroyed below.disabled below.destroyed ");
}

TEST(Scene, WhatAnUpdateMakesHasItsLateUpdateInTheSameFrame) {
  SceneObject::Create("maker").Add<Probe>().onCall = [](std::string_view call) {
    if (call == "update") SceneObject::Create("new").Add<Probe>();
  };
  Frame::Step();
  // The new component is awake at once but gets no update in this frame. Its start comes right
  // before its first late update.
  EXPECT_THAT(TakeCalls(), testing::EndsWith("maker.update new.created new.enabled maker.late new.start new.late "));
}

TEST(Scene, ACopyPointsIntoItselfAndWakesWithItsFields) {
  SceneObject& outside = SceneObject::Create("outside");
  SceneObject& original = SceneObject::CreateTemplate("pet");
  Follower& follower = SceneObject::Create("mind", &original).Add<Follower>();
  SceneObject::Create("tail (1)", &original).SetActive(false);
  follower.home = outside;
  ASSERT_TRUE(follower.SetField("speed", "2.5"));
  // The path starts at the component's object: up to the pet, then down to the sibling.
  ASSERT_TRUE(follower.SetField("target", "../tail (1)"));
  // Neither an unreadable value nor an unknown name is taken, and both are answered with false.
  EXPECT_FALSE(follower.SetField("speed", "fast"));
  EXPECT_FALSE(follower.SetField("sped", "1"));

  const SceneObject& copy = original.Copy();
  const Follower& copied = *copy.GetBelow<Follower>();
  EXPECT_EQ(copied.speedAtCreation, 2.5f);
  EXPECT_EQ(follower.speedAtCreation, 0);
  // A reference within the copied tree now points at the copy's own part, while one to the outside
  // stays as it was.
  EXPECT_EQ(copied.target.Get(), &copy.Find("tail (1)")->GetTransform());
  EXPECT_EQ(copied.home.Get(), &outside);
  // Both have the same name, but a template isn't part of the scene and can't be found there.
  EXPECT_EQ(SceneObject::FindInScene("pet"), &copy);
}

TEST(Scene, ANewParentKeepsTheWorldOrTheLocalPlace) {
  SceneObject& parent = SceneObject::Create("parent");
  parent.GetTransform().SetLocalPosition({10, 0, 0});
  parent.GetTransform().SetLocalRotation(Quaternion::Euler({0, 90, 0}));
  parent.GetTransform().SetLocalScale({2, 2, 2});
  SceneObject& child = SceneObject::Create("child");
  child.GetTransform().SetLocalPosition({0, 0, 1});

  child.SetParent(&parent, Keep::Local);
  // One metre ahead is doubled by the scale and turned to the right by the 90 degrees, so 10 + 2 =
  // 12.
  ExpectNear(child.GetTransform().Position(), {12, 0, 0});
  child.SetParent(nullptr, Keep::World);
  // Leaving and coming back while the world place is kept must give the old local place again,
  // scale and turn included.
  child.SetParent(&parent, Keep::World);
  ExpectNear(child.GetTransform().LocalPosition(), {0, 0, 1});
  ExpectNear(child.GetTransform().Forward(), Vector3::Right());
  ExpectNear(child.GetTransform().WorldScale(), {2, 2, 2});
  // A parent below its own child would make a ring, so this is refused.
  EXPECT_THROW(parent.SetParent(&child), GameError);
}

TEST(Scene, RotationsTurnByRollThenPitchThenYaw) {
  ExpectNear(Quaternion::Euler({90, 0, 0}) * Vector3::Forward(), -Vector3::Up());
  // Roll takes right to up, pitch takes up to forward and yaw takes forward to right again. The
  // opposite order would end at the left.
  ExpectNear(Quaternion::Euler({90, 90, 90}) * Vector3::Right(), Vector3::Right());
  const Quaternion turn = Quaternion::Euler({20, 250, 40});
  // Angles come back between 0 and 360: 250, not -110.
  ExpectNear(Quaternion::LookRotation(turn * Vector3::Forward(), turn * Vector3::Up()).EulerAngles(), {20, 250, 40});
}

TEST(Scene, LoadingAnotherSceneWaitsForTheNextFrameAndSparesKeptObjects) {
  const Ref<SceneObject> passing = SceneObject::Create("passing");
  const Ref<SceneObject> kept = SceneObject::Create("kept");
  kept->KeepAcrossScenes();
  SceneObject& sceneTemplate = SceneObject::CreateTemplate("Main");
  SceneObject::Create("camera", &sceneTemplate);
  Scenes::Provide("Main", [&] { Scenes::PopulateFrom(sceneTemplate); });

  EXPECT_EQ(Scenes::Load("Unknown"), nullptr);
  const auto load = Scenes::Load("Main");
  // Loading has been asked for, but the old scene stays whole until the next frame begins.
  EXPECT_TRUE(passing);
  Frame::Step();
  EXPECT_TRUE(load->isDone);
  EXPECT_FALSE(passing);
  EXPECT_TRUE(kept);
  // The template's children become roots of the scene, so its own name isn't part of the path.
  EXPECT_EQ(SceneObject::FindInScene("camera")->Path(), "camera");
}

}  // namespace
}  // namespace Engine
