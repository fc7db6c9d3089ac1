/*
 * Drives the battle camera by hand on two screen shapes. The manager is first given its camera
 * root, then enters battle, and then gets its actor and its width limit. From there the test moves
 * the actor, calls UpdateCamera and compares the camera with its place at rest.
 */
#include "Engine/Ui/Screen.h"
#include "GameBase/services/DResources.h"
#include "GameLogic/scene/camera/CameraMgr.h"
#include "GameLogic/scene/ui/UIActorModel.h"
#include "GameLogic/ui/UISys.h"
#include "Support/GameLogic/HeadlessGame.h"

namespace TzGame {
namespace {

using BattleCamera = HeadlessGame;

TEST_F(BattleCamera, ShowsTheSameWidthOnATallScreenFollowsItsActorAndShakes) {
  Screen::SetSize({1080, 2340});
  StartGame();
  CameraMgr cameras;
  cameras.Init(DResources::AllocObject("Level/CameraRoot", nullptr));
  const Transform& camera = cameras.GetCamera()->GetTransform();
  const Vector3 atRest = camera.LocalPosition();
  EXPECT_FALSE(cameras.GetCamera()->IsActiveAndEnabled());

  UIActorModel actor(SceneObject::Create("root"));
  actor.ModelTrans()->SetPosition({14, 0, 3});
  cameras.OnEnterBattle();
  cameras.SetControllActor(&actor);
  cameras.SetWidthLimit(10);
  RunFrame();
  for (int frame = 0; frame < 120; ++frame) cameras.UpdateCamera();
  UISys::sceneCamera = [&] { return cameras.GetCamera(); };
  // The actor at x 14 is past the limit, so the camera stops at 10. The point 6.186 further right
  // must then lie on the screen's edge, at half of 1080.
  EXPECT_LT((UISys::ConvertToUISpace(atRest + Vector3{10 + 6.186f, 0, 3}) - Vector3{540, 0, 0}).Length(), 1);

  // Wherever he goes, he stands at the same place in the picture.
  for (const float z : {-12.f, 0.f, 12.f}) {
    actor.ModelTrans()->SetPosition({14, 0, z});
    for (int frame = 0; frame < 120; ++frame) cameras.UpdateCamera();
    EXPECT_NEAR(camera.Position().z, z + atRest.z, 0.01);
  }

  cameras.OnPlayerDestroy(&actor);
  actor.ModelTrans()->SetPosition({});
  cameras.UpdateCamera();
  // The actor now stands at 0, so a camera that still followed him would have left 10.
  EXPECT_NEAR(camera.Position().x, 10, 1e-3);

  cameras.Shake(static_cast<CameraShakeType>(7));
  RunFor(.06);
  EXPECT_NE(camera.LocalPosition(), atRest);
  RunFor(2);
  EXPECT_LT((camera.LocalPosition() - atRest).Length(), 1e-3);

  // The phone unfolds.
  Screen::SetSize({1536, 2048});
  RunFrame();
  cameras.UpdateCamera();
  // orthographicSize is half the height, so times width by height it is half the width: about
  // 8.248 * 0.75 = 6.186, as on the tall screen.
  EXPECT_NEAR(cameras.GetCamera()->orthographicSize * 1536 / 2048, 6.186f, 1e-3);
  actor.Destroy();
}

}  // namespace
}  // namespace TzGame
