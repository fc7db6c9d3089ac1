#include <gmock/gmock.h>

#include "Engine/Physics/Collider.h"
#include "Engine/Render/Mesh.h"
#include "Engine/Scene/SceneObject.h"
#include "GameBase/agents/ActorAnimatorAgent.h"
#include "GameBase/agents/ActorBindTransformPool.h"
#include "GameBase/agents/ActorNameAgent.h"

namespace TzGame {
namespace {

TEST(ActorAnimatorAgent, AnAnimatorThatComesLaterGetsAllThatWasSet) {
  ActorAnimatorAgent agent;
  Animator& first = SceneObject::Create("old body").Add<Animator>();
  agent.AddAnimator(&first);
  agent.SetInteger(5, 1);
  EXPECT_EQ(first.GetInteger(5), 1);
  SceneObject::Destroy(&first.Object());
  agent.SetInteger(5, 2);
  agent.SetSpeed(3);

  Animator& second = SceneObject::Create("new body").Add<Animator>();
  second.SetBool(7, true);
  agent.ReBindAnimator(&second);
  EXPECT_EQ(second.GetInteger(5), 2);
  EXPECT_FALSE(second.GetBool(7));
  EXPECT_EQ(second.speed, 3);
  EXPECT_EQ(second.cullingMode, AnimatorCullingMode::CullUpdateTransforms);

  agent.AddAnimator(&second);
  agent.RmvAnimator(&second);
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
  ActorBindTransformPool::CreateBindTransform();
  agent->SetBindTransform(&SceneObject::Create("seat", &rider).GetTransform(), &saddle);
  saddle.SetPosition({0, 2, 0});
  ActorBindTransformPool::LateLoop();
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

}  // namespace
}  // namespace TzGame
