/*
 * Exercises small helpers that sit between game logic and scene objects: a store of animator
 * values, two pools that place transforms in their LateLoop, a mesh builder and a wall check for
 * walking. The pools are static and do nothing until LateLoop is called, so the tests change a
 * transform first, run the loop and then read the result. The other helpers act at once.
 */
#include <gmock/gmock.h>

#include "Engine/Physics/Collider.h"
#include "Engine/Render/Mesh.h"
#include "GameBase/agents/ActorAnimatorAgent.h"
#include "GameBase/agents/ActorBindTransformPool.h"
#include "GameBase/agents/ActorNameAgent.h"
#include "GameBase/agents/CFanMesh.h"
#include "GameBase/agents/InputMoveCtrlAgent.h"

namespace TzGame {
namespace {

TEST(ActorAnimatorAgent, AnAnimatorThatComesLaterGetsAllThatWasSet) {
  ActorAnimatorAgent agent;
  Animator& first = SceneObject::Create("old body").Add<Animator>();
  agent.AddAnimator(&first);
  agent.SetInteger(5, 1);
  EXPECT_EQ(first.GetInteger(5), 1);
  SceneObject::Destroy(&first.Object());
  // No living animator is left at this point, so the agent itself has to remember the 2 and the
  // speed for the next one.
  agent.SetInteger(5, 2);
  agent.SetSpeed(3);

  Animator& second = SceneObject::Create("new body").Add<Animator>();
  // This value was set behind the agent's back. Rebinding resets it, because an animator must end
  // up with the agent's values alone.
  second.SetBool(7, true);
  agent.ReBindAnimator(&second);
  EXPECT_EQ(second.GetInteger(5), 2);
  EXPECT_FALSE(second.GetBool(7));
  EXPECT_EQ(second.speed, 3);
  EXPECT_EQ(second.cullingMode, AnimatorCullingMode::CullUpdateTransforms);

  agent.AddAnimator(&second);
  agent.RmvAnimator(&second);
  // A removed animator no longer receives values, so it keeps 2 while the agent stores 4.
  // ClearAllValue then drops that 4, and the next rebind gives 0.
  agent.SetInteger(5, 4);
  EXPECT_EQ(second.GetInteger(5), 2);
  agent.ClearAllValue();
  agent.ReBindAnimator(&second);
  EXPECT_EQ(second.GetInteger(5), 0);
}

TEST(ActorBindTransformPool, ARiderFollowsTheSaddleUntilHisAgentIsDestroyed) {
  SceneObject& rider = SceneObject::Create("rider");
  Transform& saddle = SceneObject::Create("saddle").GetTransform();
  const Ref<ActorBindTransformAgent> agent = ActorBindTransformPool::CreateBindTransform();
  // This second agent is never bound. LateLoop has to pass over it, and it is the one still
  // counted at the end.
  ActorBindTransformPool::CreateBindTransform();
  // The seat is a child of the rider and lies at his origin, yet the rider is what moves: he is
  // shifted so that his seat meets the saddle.
  agent->SetBindTransform(&SceneObject::Create("seat", &rider).GetTransform(), &saddle);
  saddle.SetPosition({0, 2, 0});
  ActorBindTransformPool::LateLoop();
  // Destroying the same agent twice must count once, otherwise the unbound agent would be lost
  // from BindCount too.
  for (int time = 0; time < 2; ++time) ActorBindTransformPool::DestroyBindTranform(agent);
  saddle.SetPosition({});
  ActorBindTransformPool::LateLoop();
  EXPECT_EQ(rider.GetTransform().Position(), (Vector3{0, 2, 0}));
  EXPECT_EQ(ActorBindTransformPool::BindCount(), 1);
}

TEST(ActorNameAgent, APlateIsPlacedWhileItIsVisibleAndLeavesThePoolWhenDestroyed) {
  Transform& plate = SceneObject::Create("plate").GetTransform();
  Transform& head = SceneObject::Create("head").GetTransform();
  head.SetPosition({1, 2, 3});
  Camera& camera = SceneObject::Create("camera").Add<Camera>();
  camera.orthographicSize = 1000;
  ActorNameAgentPool::SetCurrCamera(&camera);
  ActorNameAgent agent;
  // An Init without transforms is accepted, and the second Init must not enter the agent in the
  // pool again, as the count of 1 shows.
  agent.Init(nullptr, nullptr);
  agent.Init(&plate, &head);
  ActorNameAgentPool::LateLoop();
  EXPECT_EQ(plate.Position(), Vector3());
  agent.SetVisible(true);
  ActorNameAgentPool::LateLoop();
  EXPECT_EQ(plate.Position(), head.Position());
  EXPECT_EQ(plate.LocalScale(), (Vector3{0.16f, 0.16f, 1}));
  EXPECT_EQ(ActorNameAgentPool::AgentCount(), 1);
  agent.Destroy();
  ActorNameAgentPool::LateLoop();
  EXPECT_EQ(ActorNameAgentPool::AgentCount(), 0);
}

TEST(CFanMesh, StripsAndQuadsAreBuiltInTheObjectsOwnSpace) {
  SceneObject& object = SceneObject::Create("fan");
  object.GetTransform().SetPosition({10, 0, 0});
  // Points are given in world space. With the object at x 10, the section at x 12 gets local x 2.
  // Within a section the second point is stored first, with v 0, and u runs from 0 to 1 across the
  // sections.
  const FanSection sections[] = {{{10, 0, 1}, {10, 0, 0}}, {{12, 0, 1}, {12, 0, 0}}};
  MeshFilter& filter = object.Add<MeshFilter>();
  EXPECT_FALSE(CFanMesh::BuildFan(object, sections));
  filter.SetSharedMesh(std::make_shared<Mesh>());
  ASSERT_TRUE(CFanMesh::BuildFan(object, sections));
  // One section spans no surface. The refused call must leave the mesh built above untouched,
  // since the checks below read it.
  EXPECT_FALSE(CFanMesh::BuildFan(object, std::span(sections, 1)));
  const Mesh& mesh = *filter.SharedMesh();
  EXPECT_EQ(mesh.vertices, (std::vector<Vector3>{{0, 0, 0}, {0, 0, 1}, {2, 0, 0}, {2, 0, 1}}));
  EXPECT_EQ(mesh.uv, (std::vector<Vector2>{{0, 0}, {0, 1}, {1, 0}, {1, 1}}));
  EXPECT_EQ(mesh.triangles, (std::vector{0, 1, 2, 2, 1, 3}));

  // The same Mesh is refilled, so the reference taken earlier sees the new quad. The last two
  // corners are stored before the first two.
  ASSERT_TRUE(CFanMesh::BuildRect(object, {{10, 0, 1}, {11, 0, 1}, {10, 0, 0}, {11, 0, 0}}));
  EXPECT_EQ(mesh.vertices, (std::vector<Vector3>{{0, 0, 0}, {1, 0, 0}, {0, 0, 1}, {1, 0, 1}}));
  EXPECT_EQ(mesh.triangles, (std::vector{0, 1, 2, 1, 3, 2}));
}

TEST(InputMoveCtrlAgent, TheHeroSlidesAlongTheBorderAndStopsWhenHeWalksStraightIntoIt) {
  SceneObject& border = SceneObject::Create("border");
  border.SetLayer(Layers::IndexOf("Collider_Boundary"));
  border.GetTransform().SetPosition({0, 0, 0.6f});
  // The box is 1 deep around z 0.6, so its near face lies at z 0.1. Straight on, nothing of the
  // step remains and the result is empty. For (-3, 4) the share along the face is 3/5 = 0.6, and a
  // parallel walk keeps 1. From z -0.2 the face is 0.3 away, which is out of reach.
  border.Add<BoxCollider>().size = {10, 2, 1};
  EXPECT_EQ(InputMoveCtrlAgent::CheckColliderWall({}, {0, 1}), std::nullopt);
  EXPECT_THAT(InputMoveCtrlAgent::CheckColliderWall({}, {-3, 4}), testing::Optional(testing::FloatNear(0.6f, 0.01f)));
  EXPECT_EQ(InputMoveCtrlAgent::CheckColliderWall({}, {1, 0}), 1);
  EXPECT_EQ(InputMoveCtrlAgent::CheckColliderWall({0, 0, -0.2f}, {0, 1}), 1);
}

}  // namespace
}  // namespace TzGame
