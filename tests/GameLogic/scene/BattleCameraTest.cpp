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
  EXPECT_LT((UISys::ConvertToUISpace(atRest + Vector3{10 + 6.186f, 0, 3}) - Vector3{540, 0, 0}).Length(), 1);

  // At the entrance of a room it shows more of what lies ahead, and at its gate of what lies behind: on this screen by
  // 2.95 metres more than on the design's.
  struct {
    float z, metresAhead;
    CameraMgr::Foes foes = CameraMgr::Foes::Ahead;
  } const views[] = {{-12, 6.75f},
                     {0, 2.78f},
                     {12, -9.15f},
                     {-12, 7.95f, CameraMgr::Foes::AllAround},
                     {0, 0, CameraMgr::Foes::AllAround},
                     {12, -9.15f, CameraMgr::Foes::AllAround}};
  for (const auto& [z, metresAhead, foes] : views) {
    cameras.SetRoomDepth(24, foes);
    actor.ModelTrans()->SetPosition({14, 0, z});
    for (int frame = 0; frame < 120; ++frame) cameras.UpdateCamera();
    EXPECT_NEAR(camera.Position().z - atRest.z, z + metresAhead, 0.01);
  }
  // On a still taller one both of a room's ends are always in sight.
  Screen::SetSize({720, 1915});
  RunFrame();
  for (const float z : {-12.f, 12.f}) {
    actor.ModelTrans()->SetPosition({14, 0, z});
    for (int frame = 0; frame < 120; ++frame) cameras.UpdateCamera();
    EXPECT_NEAR(camera.Position().z - atRest.z, -0.6, 0.01);
  }
  cameras.SetRoomDepth(0);

  cameras.OnPlayerDestroy(&actor);
  actor.ModelTrans()->SetPosition({});
  cameras.UpdateCamera();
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
  EXPECT_NEAR(cameras.GetCamera()->orthographicSize * 1536 / 2048, 6.186f, 1e-3);
  actor.Destroy();
}

}  // namespace
}  // namespace TzGame
