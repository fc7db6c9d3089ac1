/*
 * Runs the skill editor's scene in a client and checks its buttons, camera, stick and settings; a
 * last test starts the level editor's scene. Open hands scene and settings to EditorRun before
 * booting, and the helpers then feed pointer input and step frames at 60 per second, so results
 * depend on simulated time. Positions and angles are read from the live camera and the controlled
 * actor.
 */
#include "BattleCore/combat/skills/SkillCaster.h"
#include "BattleCore/kernel/actor/ActorEntity.h"
#include "Engine/Frame/Input.h"
#include "Engine/Render/DebugWindows.h"
#include "Engine/Render/WindowLoop.h"
#include "Engine/Scene/Scenes.h"
#include "Engine/Ui/Pointer.h"
#include "GameBase/services/DResources.h"
#include "GameLogic/battle/editor/SkillEditorCameraMgr.h"
#include "GameLogic/battle/editor/SkillEditorPreview.h"
#include "GameLogic/scene/actor/ActorManager.h"
#include "Support/Engine/LogCapture.h"
#include "Support/startup/RunningClient.h"
#include "startup/EditorRun.h"
#include "startup/GameMain.h"

namespace TzGame {
namespace {

// Also holds for an empty log.
auto OnlyProgress() { return testing::Each(testing::StartsWith("INFO")); }

class SkillEditor : public testing::Test {
 protected:
  void Open(const std::string& settings = "") {
    EditorRun::scene = "SceneSkillEditor";
    EditorRun::settings = settings;
    ASSERT_TRUE(client.Boot());
    Pass(1);
  }
  void Pass(double seconds) {
    for (int frame = 0; frame < seconds * 60; ++frame) client.StepFrame(1.0 / 60, /*waitMs=*/0);
  }
  void DragView(Vector2 way) {
    const Vector2 start{300, 900};
    Pointer::Press(0, start);
    Pointer::Move(0, start + way);
    Pointer::Release(0, start + way);
    // Gives the camera time to come to rest before its angles are read.
    Pass(.5);
  }
  void TurnWheel(float notches) {
    Pointer::TurnWheel({100, 100}, {0, notches});
    Pass(.1);
  }

  static GameActor& Caster() { return *Ref(ActorManager::Instance().CtrlActor()); }
  static uint32_t PlayingSkill() { return Caster().BindEntity->Caster->CurrSkillId(); }
  static Transform& Eye() { return Ref(SkillEditorCameraMgr::Instance().CurrCamera())->GetTransform(); }
  static Vector3 Angles() { return Eye().Rotation().EulerAngles(); }
  // Measured to a point 1.5 above the actor's feet, not to his position.
  static float Distance() { return (Eye().Position() - Caster().Position() - Vector3{0, 1.5f, 0}).Length(); }

  RunningClient client;
  LogCapture log;
};

TEST_F(SkillEditor, EachButtonPlaysItsSkillOnTheOneActor) {
  WindowLoop loop({.size = {300, 400}, .headless = true});
  Open("display=1002,next=1005");
  EXPECT_EQ(ActorManager::Instance().ActorCount(), 1u);
  EXPECT_EQ(PlayingSkill(), 0u);
  for (const auto& [height, skillId] : {std::pair{185.f, 1002u}, {135.f, 1005u}}) {
    // Two frames of hovering, one pressed and one released make up a click on the button at that
    // height.
    for (const bool isDown : {false, false, true, false}) {
      DebugWindows::ReportPointer({170, height}, isDown);
      loop.DrawFrame();
    }
    Pass(.1);
    EXPECT_EQ(PlayingSkill(), skillId);
    // Lets the first skill end before the second button is pressed.
    Pass(3);
  }
  EXPECT_GT(Caster().Position().Length(), 2) << "the second is a leap";
  // Checked after the leap, so the camera must have followed the actor.
  EXPECT_NEAR(Distance(), 15, .01);
  EXPECT_THAT(log.Problems(), OnlyProgress());
}

TEST_F(SkillEditor, TheCameraTurnsAndZoomsWithinItsLimitsAndStaysAboveTheGround) {
  Open();
  const float pitch = Angles().x;
  DragView({100, 100});
  EXPECT_NEAR(Angles().y, 40, .1);
  // 100 pixels turn the view by 40 degrees sideways and 24 in pitch, or 0.4 and 0.24 per pixel.
  // The next drag would add 96 degrees, but pitch stops at 60.
  EXPECT_NEAR(Angles().x, pitch - 24, .1);
  DragView({0, -400});
  EXPECT_NEAR(Angles().x, 60, .1);
  TurnWheel(-100);
  EXPECT_NEAR(Distance(), 30, .01);
  TurnWheel(100);
  EXPECT_NEAR(Distance(), 2.8, .01);

  TurnWheel(-4);
  // 400 pixels in all would lower the pitch by 96 degrees, from 60 to -36. The ground stops the
  // eye before that.
  for (int drag = 0; drag < 20; ++drag) DragView({0, 20});
  EXPECT_THAT(Eye().Position().y, testing::AllOf(testing::Gt(0), testing::Lt(.5f)));
  DragView({0, -100});
  // 24 degrees back lift the eye at once, so the pitch blocked by the ground was not stored up.
  EXPECT_GT(Eye().Position().y, 1);
}

TEST_F(SkillEditor, TheStickLeadsAwayFromTheCameraAndAWallStopsTheActor) {
  Open();
  // 225 pixels at 0.4 degrees each turn the view by 90, which makes "away from the camera" the x
  // axis.
  DragView({225, 0});
  Input::ReportTouch({0, {200, 260}});
  Pointer::Press(0, {200, 200});
  // Long enough to reach the wall; the actor then stays near x = 11.5 however long the stick is
  // held.
  Pass(8);
  EXPECT_NEAR(Angles().y, 90, .1) << "the stick does not turn it";
  EXPECT_NEAR(Caster().Position().x, 11.5, .5);
  EXPECT_NEAR(Caster().Position().z, 0, .1);
}

TEST_F(SkillEditor, AMonsterCanBeTheCaster) {
  Open("monster=21,colour=red");
  // A setting that is not known is reported and skipped, and the monster is still applied.
  EXPECT_TRUE(log.Has("can't set \"colour=red\""));
  EXPECT_EQ(Caster().GetActorConfigId(), 21u);
  SkillEditorPreview::OnSkillBtnClick(2021);
  Pass(.1);
  EXPECT_EQ(PlayingSkill(), 2021u);
}

TEST_F(SkillEditor, WithoutACasterAButtonOnlySaysSo) {
  // No actor comes of this id, so the click has nobody to cast the skill.
  Open("monster=404");
  SkillEditorPreview::OnSkillBtnClick(1002);
  EXPECT_TRUE(log.Has("find caster gameobject failed"));
}

TEST(LevelEditor, HasTheServicesButNoGameLogic) {
  RunningClient client;
  const LogCapture log;
  EditorRun::scene = "SceneLevelEditor";
  client.Launch();
  ASSERT_TRUE(client.RunUntil([] { return Scenes::CurrentName() == "SceneLevelEditor"; }));
  client.RunFor(1);
  // Loading an object under the scene's map shows that the resource service works, although the
  // game logic was not started.
  EXPECT_TRUE(DResources::AllocObject("Level/Rock", SceneObject::FindInScene("Map")));
  EXPECT_FALSE(ScriptApp::HasInstance());
  EXPECT_THAT(log.Problems(), OnlyProgress());
}

}  // namespace
}  // namespace TzGame
