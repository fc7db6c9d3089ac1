/*
 * Two camera helpers are run by hand in a small physics scene, and the tests read where they leave
 * the camera. The first moves a camera after an actor using just the two transforms. The
 * OrbitCamera tests hand drags and obstacles to an agent, then call FollowUpdate, which applies
 * them and returns the distance it settled on.
 */
#include "Engine/Frame/Frame.h"
#include "Engine/Scene/SceneObject.h"
#include "GameBase/camera/CameraFollowAgent.h"
#include "GameBase/camera/CameraSmooth.h"

namespace TzGame {
namespace {

TEST(CameraSmooth, TrailsByHalfAUnitAtMostAndKeepsWithinTheWidth) {
  Transform& camera = SceneObject::Create("camera").GetTransform();
  Transform& actor = SceneObject::Create("actor").GetTransform();
  camera.SetPosition({2, 7, 0});
  actor.SetPosition({10, 0, 3});
  CameraSmooth smooth;
  Frame::Step();
  smooth.SmootFollowCamera(&camera, &actor, 0);
  // A width of 0 clamps x from the actor's 10 to 0, y keeps the camera's own 7, and z may lag by
  // at most 0.5, so 3 becomes 2.5.
  EXPECT_EQ(camera.Position(), (Vector3{0, 7, 2.5f}));
  for (int frame = 0; frame < 90; ++frame) smooth.SmootFollowCamera(&camera, &actor, 4);
  EXPECT_LT((camera.Position() - Vector3{4, 7, 3}).Length(), 1e-3);
}

class OrbitCamera : public testing::Test {
 protected:
  OrbitCamera() {
    m_agent.SetCamera(&m_camera.GetTransform(), &m_camera);
    m_agent.m_desiredDistance = 8;
    m_agent.m_distanceMin = 1;
    m_agent.m_distanceMax = 10;
    m_agent.m_camDistanceSpeed = 1;
    m_agent.m_mouseYMin = -80;
    m_agent.m_mouseYMax = 80;
    m_agent.m_cameraColliderLayer = Layers::kAll;
    Frame::Step();
  }

  static SceneObject& AddObstacle(Vector3 centre, Vector3 size) {
    SceneObject& obstacle = SceneObject::Create("obstacle");
    obstacle.GetTransform().SetPosition(centre);
    obstacle.Add<BoxCollider>().size = size;
    return obstacle;
  }

  Camera& m_camera = SceneObject::Create("camera").Add<Camera>();
  CameraFollowAgent m_agent;
};

TEST_F(OrbitCamera, JumpsBeforeAnObstacleAndEasesBack) {
  SceneObject& wall = AddObstacle({0, 0, -3.5f}, {.1f, .1f, 1});
  // The wall is 1 deep around z -3.5, so its near face is at -3; the camera ends 0.6 short of it
  // within a single call.
  EXPECT_NEAR(m_agent.FollowUpdate(), 2.4f, 1e-3);
  wall.SetTag("Foliage");
  m_agent.AddColliderIgnorTag("Foliage");
  EXPECT_THAT(m_agent.FollowUpdate(), testing::AllOf(testing::Gt(2.401f), testing::Lt(3)));

  // The top of this box is at -0.65 + 0.5 = -0.15, below the line of sight. The result is
  // therefore the open-view distance, 0.3 less than the desired 8.
  AddObstacle({0, -.65f, -3.5f}, {5, 1, 1});
  m_agent.ResetFollow();
  EXPECT_NEAR(m_agent.FollowUpdate(), 7.7f, 1e-3) << "the lower corners alone do not pull it in";
}

TEST_F(OrbitCamera, OnTheGroundItOnlyRisesAndItsAnglesWrap) {
  m_agent.m_camBottomDistance = 2;
  AddObstacle({0, -2, 0}, {50, 1, 50});
  m_agent.FollowUpdate();
  // The ground's top at -1.5 is nearer than the bottom distance of 2, so a drag of 30 leaves the
  // height at 0. It is not kept as a debt either: -30 then lifts the camera by the full 7.7 *
  // sin(30°) = 3.85.
  for (const auto& [drag, height] : {std::pair(30.f, 0.f), {-30.f, 7.7f / 2}}) {
    m_agent.HandleInput(0, drag, 0, /*smooth=*/false);
    m_agent.FollowUpdate();
    EXPECT_NEAR(m_camera.GetTransform().Position().y, height, 1e-3);
  }
  const auto turnTo = [this](float yaw) {
    m_agent.HandleInput(yaw, 0, 0, /*smooth=*/true);
    m_agent.FollowUpdate();
    return m_camera.GetTransform().Position();
  };
  m_agent.m_mouseSmoothingFactor = 1;
  turnTo(90);
  m_agent.OnPressUp();
  const Vector3 stopped = turnTo(0);
  EXPECT_LT((turnTo(0) - stopped).Length(), 0.2f) << "it does not go on to where the drag pointed";

  // A whole turn stays 360 instead of becoming 0, and 720 is reduced to 360 as well.
  for (const auto& [angle, normal] : {std::pair(370.f, 10.f), {-725.f, -5.f}, {360.f, 360.f}, {720.f, 360.f}}) {
    EXPECT_EQ(CameraFollowAgent::NormalAngle(angle), normal);
  }
}

}  // namespace
}  // namespace TzGame
